#include <chrono>
#include <random>

#include <gtest/gtest.h>

#include "engine/crypto/Gzip.h"
#include "fuzz/PacketReader.h"

namespace Quorlimend {
namespace {

using Zorvan::Bytes;

/// Changes, doubles, drops and adds a few bytes.
Bytes Mutate(Bytes input, std::mt19937& random) {
    for (int changes = 1 + static_cast<int>(random() % 8); changes > 0; --changes) {
        const auto place = input.begin() + static_cast<std::ptrdiff_t>(random() % (input.size() + 1));
        switch (random() % 4) {
        case 0:
            if (place != input.end()) *place = static_cast<std::uint8_t>(random());
            break;
        case 1: input.insert(place, static_cast<std::uint8_t>(random() % 2 * 255)); break;
        case 2: input.erase(place, input.end()); break;
        case 3: input.insert(input.end(), 1 + random() % 20, static_cast<std::uint8_t>(random())); break;
        }
    }
    return input;
}

// A few thousand inputs by default; ZORVAN_FUZZ_SECONDS makes it a real hunt. A fault ends the program.
TEST(PacketReader, SurvivesWhateverComes) {
    const Bytes choices{5, 1, 5, 3, 2, 6, 4, 0, 7, 5, 5, 5};
    const Bytes packet{0x87, 14, 0, 0, 0, 0, 0, 3, 0, 's', 'd', 'k', 1, 0, 0, 0, 0, 0, 0, 0, 4, 0, 'a', 'b', 'c', 'd'};
    std::vector<Bytes> seeds{choices, choices};
    seeds[0].insert(seeds[0].end(), packet.begin(), packet.end());
    const Bytes packed = Zorvan::Gzip(packet), flag{0, 0, 0, 0x80};
    seeds[1].insert(seeds[1].end(), flag.begin(), flag.end());
    seeds[1].insert(seeds[1].end(), packed.begin(), packed.end());

    using Clock = std::chrono::steady_clock;
    const char* const seconds = std::getenv("ZORVAN_FUZZ_SECONDS");
    const auto end = Clock::now() + std::chrono::duration<double>(seconds ? std::atof(seconds) : 0);
    std::mt19937 random(1);
    for (int runs = 0; runs < 3000 || Clock::now() < end; ++runs) {
        const Bytes input = Mutate(seeds[random() % seeds.size()], random);
        Fuzz::ReadReply(input);
        // What still gets somewhere after many changes leads further than the first packets do.
        if (random() % 64 == 0 && seeds.size() < 1000) seeds.push_back(input);
    }
}

} // namespace
} // namespace Quorlimend
