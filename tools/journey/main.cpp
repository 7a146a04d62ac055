// Plays the real game without hands and without a window, faster than real time, with saves of its own.

#include <cstdio>
#include <filesystem>
#include <iostream>

#include <unistd.h>

#include "engine/core/Log.h"
#include "engine/host/Driver.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Folders.h"
#include "game/shell/CommonGameMode.h"
#include "journey/Growth.h"
#include "journey/Journey.h"
#include "journey/Meter.h"
#include "journey/RandomPlayer.h"
#include "journey/Series.h"

using namespace Zorvan;
using namespace Zorvan::Game;

namespace {

int stations = 0;

void Reach(const std::string& station) { std::cout << ++stations << ". " << station << std::endl; }

void BeginAsNewPlayer(Journey& journey, const JourneyOptions& options) {
    journey.Start();
    Reach("title");
    journey.QuickStart();
    if (!Journey::IsInDungeon()) throw Stuck("a new player does not begin in the first battle");
    Reach("first battle");
    Reach("first battle " + journey.PlayRun(options.skill).Tell());
    journey.GoHome();
    Reach("home: " + Growth::Tell());
}

/// A lost run is tried again with what it has brought home, so that every journey sees the end of the level.
void TravelOnce(Journey& journey, const JourneyOptions& options) {
    BeginAsNewPlayer(journey, options);
    JourneyOptions oneLevel = options;
    oneLevel.lastLevel = options.level;
    if (!Series(journey, oneLevel, Reach).PlayCareer()) throw Stuck("the level is not won");
    const std::string progress = Growth::Tell();
    Reach("home again: " + progress);
    Driver::Close();
    journey.Start();
    journey.QuickStart();
    if (!Journey::IsAtHome() || Growth::Tell() != progress)
        throw Stuck("after a restart the player has " + Growth::Tell());
    Reach("restarted, and all is still there");
}

void PlayRuns(Journey& journey, const JourneyOptions& options) {
    BeginAsNewPlayer(journey, options);
    Series series(journey, options, Reach);
    if (options.triesCards) {
        const std::string table = series.TryCards();
        std::cout << "\n" << table << "\n";
        return;
    }
    series.PlayLevels();
    const Report& report = series.GetReport();
    std::cout << "\n" << report.TellLevels() << "\n";
    if (!options.lastLevel) std::cout << report.TellFights() << "\n" << report.TellYield() << "\n";
}

void PlayCareers(Journey& journey, const JourneyOptions& options) {
    Series series(journey, options, Reach);
    for (int career = 0; career < options.careers; ++career) {
        BeginAsNewPlayer(journey, options);
        Reach(series.PlayCareer() ? "career completed" : "career given up");
        Driver::Close();
        std::filesystem::remove_all(Folders::GetPersistent());
    }
    std::cout << "\n" << series.GetReport().TellLevels() << "\n" << series.GetReport().TellYield() << "\n";
}

void PlayAtRandom(Journey& journey, const Meter& meter, const JourneyOptions& options) {
    RandomPlayer player(journey, static_cast<unsigned>(options.seed));
    journey.Start();
    for (std::string place; meter.GetMinutesPlayed() < options.randomMinutes;) {
        player.PlayRound(meter.GetMinutesPlayed() / options.randomMinutes);
        if (std::exchange(place, Journey::TellPlace()) != Journey::TellPlace())
            Reach(Concat(place, " after ", FormatNumber(meter.GetMinutesPlayed(), "F1"), " minutes"));
    }
    Driver::Close();
    journey.StartPractice();
    Reach("the practice ground");
    for (const double end = meter.GetMinutesPlayed() + options.randomMinutes / 10.0; meter.GetMinutesPlayed() < end;)
        player.PlayRound(1);
    if (options.tellsDetails)
        for (const auto& [control, count] : player.GetPresses()) std::cout << count << " x " << control << "\n";
    std::cout << "pressed " << player.GetPresses().size() << " different controls\n";
}

/// Until the next restart or filmed picture.
void DrawFromNowOn() {
    using Zorvan::Window;
    if (!Window::IsOpen()) Window::Open({.size = Window::GetSize(), .isOffscreen = true});
    Graphics::SetDrawing(true);
}

} // namespace

int main(int count, char** arguments) {
    JourneyOptions options;
    try {
        options = JourneyOptions::Read(std::vector<std::string>(arguments + 1, arguments + count));
    } catch (const std::invalid_argument& error) {
        std::cerr << error.what() << "\n\n" << JourneyOptions::Usage;
        return 2;
    }
    if (options.wantsHelp) {
        std::cout << JourneyOptions::Usage;
        return 0;
    }
    const std::filesystem::path saves = std::filesystem::temp_directory_path() / Concat("zorvan-journey-", getpid());
    Folders::SetPersistent(saves.string());
    Log::SetPrintLevel(LogLevel::Warning);
    CommonGameModeBranch::SetSeedSource([seed = options.seed * 1000]() mutable { return ++seed; });

    SimplePlayer::FrameLength = 1.0f / static_cast<float>(options.rate);
    if (!options.film.empty()) std::filesystem::create_directories(options.film);

    Journey journey;
    Meter meter;
    journey.afterFrame = [&, frame = 0]() mutable {
        meter.NoteFrame();
        if (options.draws) DrawFromNowOn();
        if (options.film.empty()) return;
        if (++frame % options.every == 0 && frame >= options.firstFilmed && frame <= options.lastFilmed)
            Driver::SavePicture(Concat(options.film, "/", 1000000 + frame, ".png"));
        meter.SkipTime();
    };
    try {
        if (options.randomMinutes > 0)
            PlayAtRandom(journey, meter, options);
        else if (options.careers > 0)
            PlayCareers(journey, options);
        else if (options.runs > 0)
            PlayRuns(journey, options);
        else
            TravelOnce(journey, options);
    } catch (const std::exception& error) {
        Log::Error("stuck: ", error.what());
        if (!options.film.empty()) Driver::SavePicture(options.film + "/stuck.png");
    }
    if (options.tellsTimes) meter.TellTimes(std::cout);
    if (options.tellsTimes || options.randomMinutes > 0) {
        meter.TellMemory(std::cout);
        if (meter.IsMemoryGrowing()) Log::Error("the memory in use grows from run to run");
    }
    Driver::Close();
    std::filesystem::remove_all(saves);
    std::cout << "journey " << stations << " stations, " << Log::GetErrorCount() << " errors" << std::endl;
    return Log::GetErrorCount() > 0;
}
