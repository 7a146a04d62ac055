#include "journey/Options.h"

#include <map>
#include <sstream>
#include <stdexcept>

#include "journey/CommandLine.h"

namespace Zorvan::Game {

const char* const JourneyOptions::Usage = R"(Without options: title, first battle, home, a dungeon level, home, restart.
  --online         registers at a server of its own instead, and plays to home and through a restart
  --runs N         plays N dungeon runs instead, and prints what became of them
  --level A.B      of this level, counted from 1.1
  --to A.B         and the same runs at every level up to this one
  --careers N      plays N new players instead, who grow at home and go on to the next level after each win
  --cards          plays single fights in the place of the runs, with each wand and rune alone, and compares them
  --player NAME    good, middling or beginner
  --hero N         the runs are played by this hero, counted from 1
  --steps N        who has climbed so many steps of the ladder
  --immortal       and gets up again whenever it falls
  --details        also prints each run's fights and cards, and what is at home after it
  --random N       plays at random through all scenes for N minutes of the game, then a tenth of that in practice
  --seed N         another game
  --rate N         frames a second, instead of 30
  --draw           draws every frame, unseen
  --times          also prints the slowest frames, how long each scene took to load, and the memory in use
  --film FOLDER    saves a picture every so many frames: --every N
  --frames A-B     films only from frame A to frame B
)";

namespace {

bool ReadPair(const std::string& text, char separator, int& first, int& second) {
    std::istringstream stream(text);
    return stream >> first && stream.get() == separator && stream >> second && stream.eof();
}

bool ReadLevel(const std::string& text, Level& level) {
    return ReadPair(text, '.', level.main, level.sub) && level.main-- > 0 && level.sub-- > 0;
}

bool ReadSkill(const std::string& name, SimplePlayer::Skill& skill) {
    const std::map<std::string, SimplePlayer::Skill> skills = {
        {"good", SimplePlayer::Good}, {"middling", SimplePlayer::Middling}, {"beginner", SimplePlayer::Beginner}};
    if (skills.contains(name)) skill = skills.at(name);
    return skills.contains(name);
}

} // namespace

JourneyOptions JourneyOptions::Read(std::span<const std::string> arguments) {
    JourneyOptions options;
    const CommandLine::Switches switches = {{"--online", &options.isOnline},  {"--immortal", &options.isImmortal},
                                            {"--cards", &options.triesCards}, {"--details", &options.tellsDetails},
                                            {"--times", &options.tellsTimes}, {"--draw", &options.draws},
                                            {"--help", &options.wantsHelp}};
    const CommandLine::Readers readers = {
        {"--runs", CommandLine::Number(options.runs)},
        {"--careers", CommandLine::Number(options.careers)},
        {"--random", CommandLine::Number(options.randomMinutes)},
        {"--hero", CommandLine::Number(options.hero)},
        {"--steps", CommandLine::Number(options.steps, 0)},
        {"--seed", CommandLine::Number(options.seed)},
        {"--rate", CommandLine::Number(options.rate)},
        {"--every", CommandLine::Number(options.every)},
        {"--level", [&](const auto& text) { return ReadLevel(text, options.level); }},
        {"--to", [&](const auto& text) { return ReadLevel(text, options.lastLevel.emplace()); }},
        {"--player", [&](const auto& text) { return ReadSkill(text, options.skill); }},
        {"--film", CommandLine::Text(options.film)},
        {"--frames", [&](const auto& text) { return ReadPair(text, '-', options.firstFilmed, options.lastFilmed); }}};

    CommandLine::Read(arguments, switches, readers);
    if (options.lastLevel && *options.lastLevel < options.level)
        throw std::invalid_argument("--to lies before --level");
    if (options.lastFilmed < options.firstFilmed) throw std::invalid_argument("--frames end before they begin");
    if (options.isOnline + (options.runs > 0) + (options.careers > 0) + (options.randomMinutes > 0) > 1)
        throw std::invalid_argument("only one of --online, --runs, --careers and --random can be played");
    if (options.triesCards && options.runs == 0) throw std::invalid_argument("--cards needs --runs");
    // Or it would take other ways wherever it is hurt more, and no two levels could be compared.
    options.skill.mindsHealth = !options.isImmortal && !options.triesCards;
    return options;
}

} // namespace Zorvan::Game
