#include "journey/Logbook.h"

#include <chrono>
#include <filesystem>
#include <iostream>
#include <thread>

#include <unistd.h>

#include "engine/core/Log.h"
#include "engine/host/Driver.h"
#include "engine/storage/Folders.h"
#include "game/shell/CommonGameMode.h"

namespace Zorvan::Game {

namespace {

int stationCount = 0;

std::filesystem::path GetScratchSaves() {
    return std::filesystem::temp_directory_path() / Concat("zorvan-journey-", getpid());
}

} // namespace

void Logbook::Open(int seed) {
    std::filesystem::remove_all(GetScratchSaves()); // of a killed run whose process had the same number
    Folders::SetPersistent(GetScratchSaves().string());
    Log::SetPrintLevel(LogLevel::Warning);
    CommonGameModeBranch::SetSeedSource([next = seed * 1000]() mutable { return ++next; });
}

int Logbook::Note(const std::string& station) {
    std::cout << ++stationCount << ". " << station << std::endl;
    return stationCount;
}

int Logbook::Close() {
    Driver::Close();
    // A download that is still under way may write another file in the meantime.
    std::error_code problem;
    for (int tries = 0; tries < 20; ++tries) {
        std::filesystem::remove_all(GetScratchSaves(), problem);
        if (!problem) break;
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    std::cout << "journey " << stationCount << " stations, " << Log::GetErrorCount() << " errors" << std::endl;
    return Log::GetErrorCount() > 0;
}

} // namespace Zorvan::Game
