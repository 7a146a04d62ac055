// Plays the earlier game without hands and without a window, faster than real time, with saves of its own.

#include <filesystem>

#include "earlier_journey/RandomRunner.h"
#include "earlier_journey/Story.h"
#include "earlier_journey/Voyage.h"
#include "engine/core/Log.h"
#include "engine/host/Driver.h"
#include "engine/ui/Control.h"
#include "journey/CommandLine.h"
#include "journey/Hands.h"
#include "journey/Logbook.h"

namespace Zorvan::Game::Earlier {

namespace {

// CommandLine::Run needs exactly this shape: a default constructor, Read, Usage and wantsHelp.
struct VoyageOptions {
    static constexpr const char* Usage =
        R"(Without options: registration, first battle, welcome, a run past all bosses, errands at home, a lost run, restart.
  --random N         plays at random instead, for N minutes of the game
  --seed N           another game
  --pictures FOLDER  saves a picture at each station, under its number
)";

    // Zero minutes means the story. The command line cannot ask for 0, since Number takes nothing
    // below 1 unless told otherwise.
    int randomMinutes = 0, seed = 1;
    std::string pictures;
    bool wantsHelp = false;

    static VoyageOptions Read(std::span<const std::string> arguments) {
        VoyageOptions options;
        CommandLine::Read(arguments, {{"--help", &options.wantsHelp}},
                          {{"--random", CommandLine::Number(options.randomMinutes)},
                           {"--seed", CommandLine::Number(options.seed)},
                           {"--pictures", CommandLine::Text(options.pictures)}});
        return options;
    }
};

// Plays rounds until enough game time has passed. The limit is looked at between rounds, so the
// last one may run past it.
void PlayAtRandom(Voyage& voyage, const VoyageOptions& options) {
    double minutes = 0;
    // Time is counted by frames and not by the clock, so the length of a run does not depend on
    // the machine. It is set before Start, so the frames of the start count too.
    voyage.afterFrame = [&minutes] { minutes += Traveller::FrameLength / 60; };
    RandomRunner player(voyage, static_cast<unsigned>(options.seed));
    voyage.Start();
    for (std::string place; minutes < options.randomMinutes;) {
        player.PlayRound();
        // The exchange stores the new place and hands back the old one, so going from "room 1-2"
        // to "room 1-3" notes "room 1-3". The text is empty at first, so a named place is noted
        // after the first round as well.
        if (std::exchange(place, Voyage::TellPlace()) != Voyage::TellPlace())
            voyage.Reach(Concat(place, " after ", FormatNumber(minutes, "F1"), " minutes"));
    }
    std::cout << "pressed " << player.GetPresses().size() << " different controls\n";
}

// The logbook opens before anything can note a station. A journey that gets stuck is caught here
// and still ends through Logbook::Close, which gives the exit code.
int PlayVoyage(const VoyageOptions& options) {
    Logbook::Open(options.seed);
    Voyage voyage;
    voyage.pictureFolder = options.pictures;
    if (!options.pictures.empty()) std::filesystem::create_directories(options.pictures);
    try {
        if (options.randomMinutes > 0)
            PlayAtRandom(voyage, options);
        else
            Story(voyage).Play();
    } catch (const std::exception& error) {
        Log::Error("stuck: ", error.what());
        // The paths of the controls that could be pressed show on which screen the journey
        // stopped.
        for (const Control* control : Hands::FindPressable())
            std::cout << "could press " << control->GetNode().GetPath() << "\n";
        if (!options.pictures.empty()) Driver::SavePicture(options.pictures + "/stuck.png");
    }
    return Logbook::Close();
}

} // namespace

} // namespace Zorvan::Game::Earlier

int main(int count, char** arguments) {
    // Run takes the type of the options from the parameter of PlayVoyage.
    return Zorvan::Game::CommandLine::Run(count, arguments, Zorvan::Game::Earlier::PlayVoyage);
}
