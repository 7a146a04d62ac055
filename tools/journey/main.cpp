// Plays the real game without hands and without a window, faster than real time, with saves of its own.

#include <filesystem>
#include <iostream>

#include "engine/core/Log.h"
#include "engine/host/Driver.h"
#include "engine/render/Graphics.h"
#include "engine/render/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Folders.h"
#include "journey/CommandLine.h"
#include "journey/Growth.h"
#include "journey/Journey.h"
#include "journey/Logbook.h"
#include "journey/Meter.h"
#include "journey/OnlineStory.h"
#include "journey/RandomPlayer.h"
#include "journey/Series.h"

using namespace Zorvan;
using namespace Zorvan::Game;

namespace {

// Leaves the journey at home with the first battle behind it. The quick start must lead into a
// dungeon, which is taken as the sign of a new player.
void BeginAsNewPlayer(Journey& journey, const JourneyOptions& options) {
    journey.Start();
    Logbook::Note("title");
    journey.QuickStart();
    if (!Journey::IsInDungeon()) throw Stuck("a new player does not begin in the first battle");
    Logbook::Note("first battle");
    Logbook::Note("first battle " + journey.PlayRun(options.skill).Tell());
    journey.GoHome();
    Logbook::Note("home: " + Growth::Tell());
}

/// Plays a level to its end. A lost run is tried again with what it has brought home.
void TravelOnce(Journey& journey, const JourneyOptions& options) {
    BeginAsNewPlayer(journey, options);
    JourneyOptions oneLevel = options;
    // With the same first and last level the career is over after this one.
    oneLevel.lastLevel = options.level;
    if (!Series(journey, oneLevel, Logbook::Note).PlayCareer()) throw Stuck("the level is not won");
    // Taken before the game closes, to compare it with what the restarted game tells.
    const std::string progress = Growth::Tell();
    Logbook::Note("home again: " + progress);
    Driver::Close();
    journey.Start();
    journey.QuickStart();
    if (!Journey::IsAtHome() || Growth::Tell() != progress)
        throw Stuck("after a restart the player has " + Growth::Tell());
    Logbook::Note("restarted, and all is still there");
}

void PlayRuns(Journey& journey, const JourneyOptions& options) {
    BeginAsNewPlayer(journey, options);
    Series series(journey, options, Logbook::Note);
    if (options.triesCards) {
        const std::string table = series.TryCards();
        std::cout << "\n" << table << "\n";
        return;
    }
    series.PlayLevels();
    const Report& report = series.GetReport();
    std::cout << "\n" << report.TellLevels() << "\n";
    // The tables of fights and yield are left out as soon as a last level is set.
    if (!options.lastLevel) std::cout << report.TellFights() << "\n" << report.TellYield() << "\n";
}

void PlayCareers(Journey& journey, const JourneyOptions& options) {
    // One series serves all careers, so its report at the end covers them together.
    Series series(journey, options, Logbook::Note);
    for (int career = 0; career < options.careers; ++career) {
        BeginAsNewPlayer(journey, options);
        Logbook::Note(series.PlayCareer() ? "career completed" : "career given up");
        // The game closes before its folder is deleted. With the saves left in place, the next
        // career would not begin as a new player, and BeginAsNewPlayer could throw.
        Driver::Close();
        std::filesystem::remove_all(Folders::GetPersistent());
    }
    std::cout << "\n" << series.GetReport().TellLevels() << "\n" << series.GetReport().TellYield() << "\n";
}

void PlayAtRandom(Journey& journey, const Meter& meter, const JourneyOptions& options) {
    RandomPlayer player(journey, static_cast<unsigned>(options.seed));
    journey.Start();
    for (std::string place; meter.GetMinutesPlayed() < options.randomMinutes;) {
        // The share of the time that is over, from 0 towards 1: after 15 of 60 minutes it is 0.25.
        player.PlayRound(meter.GetMinutesPlayed() / options.randomMinutes);
        // The exchange stores the new place and hands back the old one, so a note is made only on
        // a change, and it names the new place.
        if (std::exchange(place, Journey::TellPlace()) != Journey::TellPlace())
            Logbook::Note(Concat(place, " after ", FormatNumber(meter.GetMinutesPlayed(), "F1"), " minutes"));
    }
    Driver::Close();
    journey.StartPractice();
    Logbook::Note("the practice ground");
    // A tenth of the time on top: 60 minutes are followed by 6 of practice, all played with a
    // share of 1.
    for (const double end = meter.GetMinutesPlayed() + options.randomMinutes / 10.0; meter.GetMinutesPlayed() < end;)
        player.PlayRound(1);
    if (options.tellsDetails)
        for (const auto& [control, count] : player.GetPresses()) std::cout << count << " x " << control << "\n";
    std::cout << "pressed " << player.GetPresses().size() << " different controls\n";
}

/// Draws each frame until the next restart or filmed picture.
void DrawFromNowOn() {
    using Zorvan::Window;
    if (!Window::IsOpen()) Window::Open({.size = Window::GetSize(), .isOffscreen = true});
    Graphics::SetDrawing(true);
}

int Play(const JourneyOptions& options) {
    Logbook::Open(options.seed);
    // A rate of 60 makes frames of 1/60 of a second. All travellers share this, so it is set
    // before the first step.
    Traveller::FrameLength = 1.0f / static_cast<float>(options.rate);
    if (!options.film.empty()) std::filesystem::create_directories(options.film);

    Journey journey;
    Meter meter;
    journey.afterFrame = [&, frame = 0]() mutable {
        meter.NoteFrame();
        if (options.draws) DrawFromNowOn();
        if (options.film.empty()) return;
        // The count goes up first, so frames outside the range are counted too. With every 30th
        // frame from 100 to 200, the frames 120, 150 and 180 are saved. The added million keeps
        // the names equally long, so they sort in order: 1000120.png.
        if (++frame % options.every == 0 && frame >= options.firstFilmed && frame <= options.lastFilmed)
            Driver::SavePicture(Concat(options.film, "/", 1000000 + frame, ".png"));
        meter.SkipTime();
    };
    try {
        // The first mode that is set wins: with both careers and runs, only the careers are
        // played.
        if (options.isOnline)
            OnlineStory(journey).Play();
        else if (options.randomMinutes > 0)
            PlayAtRandom(journey, meter, options);
        else if (options.careers > 0)
            PlayCareers(journey, options);
        else if (options.runs > 0)
            PlayRuns(journey, options);
        else
            TravelOnce(journey, options);
    } catch (const std::exception& error) {
        // An error ends the play but not the program, so the measurements below are still told.
        Log::Error("stuck: ", error.what());
        if (!options.film.empty()) Driver::SavePicture(options.film + "/stuck.png");
    }
    if (options.tellsTimes) meter.TellTimes(std::cout);
    if (options.tellsTimes || options.randomMinutes > 0) {
        meter.TellMemory(std::cout);
        if (meter.IsMemoryGrowing()) Log::Error("the memory in use grows from run to run");
    }
    return Logbook::Close();
}

} // namespace

int main(int count, char** arguments) { return CommandLine::Run(count, arguments, Play); }
