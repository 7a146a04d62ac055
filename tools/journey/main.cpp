// Plays the real game without hands and without a window, faster than real time, with saves of its own.

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <iostream>
#include <limits>
#include <map>

#include <unistd.h>

#include "engine/core/Log.h"
#include "engine/host/Driver.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Folders.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "game/shell/CommonGameMode.h"
#include "journey/Growth.h"
#include "journey/Journey.h"
#include "journey/RandomPlayer.h"

using namespace Zorvan;
using namespace Zorvan::Game;

namespace {

constexpr const char* Usage = R"(Without options: title, first battle, home, a dungeon level, home, restart.
  --runs N         plays N dungeon runs instead, and prints what became of them
  --level A.B      of this level, counted from 1.1
  --beginner       with slow eyes and without dashing
  --any-card       takes the first card of an offer instead of the best
  --hero N         the runs are played by this hero, counted from 1
  --steps N        who has climbed so many steps of the ladder
  --grow           spends the experience and wears the best equipment before each run
  --climb          goes on to the next level after each win, and stops when the last is won
  --details        also prints each run's bosses and cards, and what is at home after it
  --random N       plays at random through all scenes for N minutes of the game
  --seed N         another game
  --film FOLDER    saves a picture every so many frames: --every N, of 30 a second
  --frames A-B     films only from frame A to frame B
)";

struct Options {
    int runs = 0, mainLevel = 0, subLevel = 0, randomMinutes = 0, seed = 1, every = 90, hero = 1, steps = 0;
    bool takesAnyCard = false, grows = false, climbs = false, tellsDetails = false;
    SimplePlayer::Skill skill = SimplePlayer::Good;
    std::string film;
    int firstFilmed = 0, lastFilmed = std::numeric_limits<int>::max();
};

Options ReadOptions(int count, char** arguments) {
    Options options;
    const std::map<std::string, int*> numbers = {{"--runs", &options.runs}, {"--random", &options.randomMinutes},
                                                 {"--seed", &options.seed}, {"--every", &options.every},
                                                 {"--hero", &options.hero}, {"--steps", &options.steps}};
    const std::map<std::string, bool*> switches = {{"--any-card", &options.takesAnyCard},
                                                   {"--grow", &options.grows},
                                                   {"--climb", &options.climbs},
                                                   {"--details", &options.tellsDetails}};
    for (int i = 1; i < count; ++i) {
        const std::string option = arguments[i];
        const char* value = i + 1 < count ? arguments[i + 1] : "";
        if (option == "--beginner") {
            options.skill = SimplePlayer::Beginner;
        } else if (switches.contains(option)) {
            *switches.at(option) = true;
        } else if (numbers.contains(option) && (*numbers.at(option) = std::atoi(value)) > 0) {
            ++i;
        } else if (option == "--level" && std::sscanf(value, "%d.%d", &options.mainLevel, &options.subLevel) == 2 &&
                   --options.mainLevel >= 0 && --options.subLevel >= 0) {
            ++i;
        } else if (option == "--frames" &&
                   std::sscanf(value, "%d-%d", &options.firstFilmed, &options.lastFilmed) == 2) {
            ++i;
        } else if (option == "--film" && *value) {
            options.film = arguments[++i];
        } else {
            std::cerr << Usage;
            std::exit(option == "--help" ? 0 : 2);
        }
    }
    options.skill.comparesCards = !options.takesAnyCard;
    return options;
}

int stations = 0;

void Reach(const std::string& station) { std::cout << ++stations << ". " << station << std::endl; }

std::string Tell(const RunResult& run) {
    return Concat(run.isWon ? "won" : "lost to " + run.killedBy, " at ", run.arena, " after ", run.fights, " fights, ",
                  run.offers, " offers, ", run.cards.size(), " cards and ", std::round(run.minutes * 10) / 10,
                  " minutes");
}

std::string TellDetails(const RunResult& run) {
    std::string text = Concat("   health lost ", std::lround(run.healthLost * 100), "%; bosses");
    for (const BossFight& boss : run.bosses)
        text += Concat(" ", std::lround(boss.seconds), "s/", std::lround(boss.healthLost * 100), "%");
    text += "; cards";
    for (const std::string& card : run.cards) text += " " + card;
    return text;
}

/// What the player has at home, as the save files hold it.
std::string ReadProgress() {
    const CultivateStateLeaf& state = *CultivateStateLeaf::Get();
    const DungeonLevelStateLeaf& levels = *state.GetDungeonLevelState();
    std::string progress = Concat("best level ", levels.bestMainLevelValue + 1, ".", levels.bestSubLevelValue + 1);
    const CultivateItemInventoryLeaf& bags = *CultivateItemInventoryLeaf::Get();
    return Concat(progress, ", ", bags.GetWeaponBag()->itemList.size(), " weapons, ",
                  bags.GetArmorBag()->itemList.size(), " pieces of armor, ", bags.GetCraftBag()->GetExp(),
                  " experience, ", bags.GetCraftBag()->GetFate(), " fate");
}

void BeginAsNewPlayer(Journey& journey, const Options& options) {
    journey.Start();
    Reach("title");
    journey.QuickStart();
    if (!Journey::IsInDungeon()) throw Stuck("a new player does not begin in the first battle");
    Reach("first battle");
    Reach("first battle " + Tell(journey.PlayRun(options.skill)));
    journey.GoHome();
    Reach("home: " + ReadProgress());
}

void TravelOnce(Journey& journey, const Options& options) {
    BeginAsNewPlayer(journey, options);
    journey.EnterDungeon(options.mainLevel, options.subLevel);
    Reach("dungeon");
    Reach("dungeon " + Tell(journey.PlayRun(options.skill)));
    journey.GoHome();
    const std::string progress = ReadProgress();
    Reach("home again: " + progress);
    Driver::Close();
    journey.Start();
    journey.QuickStart();
    if (!Journey::IsAtHome() || ReadProgress() != progress)
        throw Stuck("after a restart the player has " + ReadProgress());
    Reach("restarted, and all is still there");
}

void PlayRuns(Journey& journey, const Options& options) {
    BeginAsNewPlayer(journey, options);
    int wins = 0, fights = 0;
    float minutesOfWins = 0;
    double slowestFrame = 0;
    std::map<std::string, int> killers;
    Growth::ChooseHero(options.hero - 1);
    Growth::SetSteps(options.steps);
    // The dungeon has as many depths and trials as the ladder has levels and steps.
    const int depths = RoleCultivationLevelData::Get()->GetMainLevelMax(),
              trials = RoleCultivationLevelData::Get()->GetSubLevelMax();
    int runs = 0, level = options.mainLevel * trials + options.subLevel;
    for (; runs < options.runs && level < depths * trials; ++runs) {
        if (options.grows) {
            Growth::Cultivate();
            Growth::WearBest();
        }
        journey.EnterDungeon(level / trials, level % trials);
        const RunResult run = journey.PlayRun(options.skill);
        journey.GoHome();
        Reach(Concat("run of ", level / trials + 1, ".", level % trials + 1, " at step ", Growth::GetSteps(), " ",
                     Tell(run), "; ", PlainHeap::GetCount(), " leaves at home"));
        if (options.tellsDetails) std::cout << TellDetails(run) << "; " << ReadProgress() << std::endl;
        level += options.climbs && run.isWon;
        wins += run.isWon;
        fights += run.fights;
        slowestFrame = std::max(slowestFrame, run.slowestFrame);
        if (run.isWon) minutesOfWins += run.minutes;
        if (!run.isWon) ++killers[run.killedBy];
    }
    std::printf("%s %d.%d: %d of %d won, %.1f minutes a win, %.1f fights a run, slowest frame %.0f ms, killed by:",
                options.climbs ? "from level" : "level", options.mainLevel + 1, options.subLevel + 1, wins, runs,
                minutesOfWins / std::max(wins, 1), static_cast<double>(fights) / std::max(runs, 1), slowestFrame);
    for (const auto& [killer, count] : killers) std::printf(" %s %d", killer.c_str(), count);
    std::printf("\n");
}

void PlayAtRandom(Journey& journey, const Options& options) {
    RandomPlayer player(static_cast<unsigned>(options.seed));
    journey.Start();
    std::string scene;
    for (float time = 0; time < options.randomMinutes * 60.0f; time += SimplePlayer::FrameLength) {
        player.PlayFrame();
        if (journey.afterFrame) journey.afterFrame();
        if (Scenes::IsQuitting()) {
            Driver::Close();
            journey.Start();
        }
        if (std::exchange(scene, Scenes::GetActive().GetName()) != Scenes::GetActive().GetName())
            Reach(Concat(scene, " after ", std::lround(time), " s, ", PlainHeap::GetCount(), " leaves"));
    }
}

} // namespace

int main(int count, char** arguments) {
    const Options options = ReadOptions(count, arguments);
    const std::filesystem::path saves = std::filesystem::temp_directory_path() / Concat("zorvan-journey-", getpid());
    Folders::SetPersistent(saves.string());
    Log::SetPrintLevel(LogLevel::Warning);
    CommonGameModeBranch::SetSeedSource([seed = options.seed * 1000]() mutable { return ++seed; });

    Journey journey;
    if (!options.film.empty()) {
        std::filesystem::create_directories(options.film);
        journey.afterFrame = [&options, frame = 0]() mutable {
            if (++frame % options.every == 0 && frame >= options.firstFilmed && frame <= options.lastFilmed)
                Driver::SavePicture(Concat(options.film, "/", 1000000 + frame, ".png"));
        };
    }
    try {
        if (options.randomMinutes > 0)
            PlayAtRandom(journey, options);
        else if (options.runs > 0)
            PlayRuns(journey, options);
        else
            TravelOnce(journey, options);
    } catch (const std::exception& error) {
        Log::Error("stuck: ", error.what());
        if (!options.film.empty()) Driver::SavePicture(options.film + "/stuck.png");
    }
    Driver::Close();
    std::filesystem::remove_all(saves);
    std::cout << "journey " << stations << " stations, " << Log::GetErrorCount() << " errors" << std::endl;
    return Log::GetErrorCount() > 0;
}
