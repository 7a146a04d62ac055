#include "engine/core/Random.h"

#include <thread>

#include "engine/core/Assert.h"

namespace Zorvan {

namespace {

Random::State state = {0x9E3779B9u, 0x243F6A88u, 0xB7E15162u, 0x2545F491u};

[[maybe_unused]] const std::thread::id mainThread = std::this_thread::get_id();

/// Returns the next number of a 128-bit xorshift generator.
std::uint32_t Next() {
    // If other threads took random numbers, too, a saved run would continue differently each time.
    ZORVAN_ASSERT(std::this_thread::get_id() == mainThread);
    std::uint32_t t = state[0] ^ (state[0] << 11);
    state[0] = state[1];
    state[1] = state[2];
    state[2] = state[3];
    state[3] = state[3] ^ (state[3] >> 19) ^ t ^ (t >> 8);
    return state[3];
}

/// Returns a number from 0 to 1, both included.
float NextUnit() { return static_cast<float>(Next() >> 9) / 8388607.0f; }

} // namespace

void Random::Seed(std::int32_t seed) {
    // Mixes the bits of the seed, so that neighbouring seeds give very different numbers.
    std::uint64_t mixed = static_cast<std::uint32_t>(seed);
    for (std::uint32_t& word : state) {
        mixed += 0x9E3779B97F4A7C15ull;
        std::uint64_t z = mixed;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9ull;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EBull;
        word = static_cast<std::uint32_t>((z ^ (z >> 31)) >> 16);
    }
    if ((state[0] | state[1] | state[2] | state[3]) == 0) state[0] = 1;
}

Random::State Random::GetState() { return state; }
void Random::SetState(const State& value) {
    ZORVAN_ASSERT(value != State{}); // a state of zeros would give only zeros
    state = value;
}

int Random::Range(int low, int high) {
    if (high <= low) return low;
    const std::uint64_t span = static_cast<std::uint64_t>(static_cast<std::int64_t>(high) - low);
    return static_cast<int>(low + static_cast<std::int64_t>((Next() * span) >> 32));
}

float Random::Range(float low, float high) {
    if (!(high > low)) return low;
    return low + (high - low) * NextUnit();
}

Vec2 Random::InUnitDisc() {
    const float radius = std::sqrt(NextUnit());
    const float angle = NextUnit() * 6.2831853f;
    return Vec2(std::cos(angle), std::sin(angle)) * radius;
}

Vec3 Random::InUnitBall() {
    const float radius = std::cbrt(NextUnit());
    const float z = NextUnit() * 2 - 1;
    const float angle = NextUnit() * 6.2831853f;
    const float ring = std::sqrt(1 - z * z);
    return Vec3(std::cos(angle) * ring, std::sin(angle) * ring, z) * radius;
}

} // namespace Zorvan
