// Whether the game gives back what it takes: the memory in use after 50 more scene loads and 10 minutes of fight, over
// that after the first round of each. Limit: 1.02, and not one leaf more.

#include <cstdio>
#include <filesystem>

#include <unistd.h>

#include "engine/core/Log.h"
#include "engine/core/Memory.h"
#include "engine/host/Driver.h"
#include "engine/storage/Folders.h"
#include "game/shell/CommonGameMode.h"
#include "journey/SimplePlayer.h"

using namespace Zorvan;
using namespace Zorvan::Game;

namespace {

void Tour(int rounds) {
    for (int round = 0; round < rounds; ++round)
        for (const char* scene : {"title", "home", "dungeon", "home", "practice"}) {
            Driver::Load(scene);
            Driver::Play(4, 30);
        }
}

void Fight(float minutes) {
    Driver::Load("practice");
    SimplePlayer player;
    for (float time = 0; time < minutes * 60; time += Traveller::FrameLength) player.PlayFrame();
}

struct Use {
    double bytes;
    std::size_t leaves;
};

Use MeasureAtHome() {
    Driver::Load("home");
    Driver::Play(4, 30);
    return {static_cast<double>(Memory::GetUsed()), PlainHeap::GetCount()};
}

} // namespace

int main() {
    const std::filesystem::path saves = std::filesystem::temp_directory_path() / Concat("zorvan-memory-", getpid());
    Folders::SetPersistent(saves.string());
    Log::SetPrintLevel(LogLevel::Warning);
    // The same stage each time: another one would load other rooms, which stay.
    CommonGameModeBranch::SetSeedSource([] { return 1; });
    Driver::Open();

    Tour(1);
    Fight(1);
    const Use first = MeasureAtHome();
    Tour(10);
    Fight(10);
    const Use last = MeasureAtHome();
    std::printf("memory ratio %.3f leaves %zu then %zu\n", last.bytes / first.bytes, first.leaves, last.leaves);

    Driver::Close();
    std::filesystem::remove_all(saves);
    return last.bytes > first.bytes * 1.02 || last.leaves > first.leaves || Log::GetErrorCount() > 0;
}
