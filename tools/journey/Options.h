#pragma once

#include <limits>
#include <optional>
#include <span>
#include <string>

#include "journey/Level.h"
#include "journey/SimplePlayer.h"

namespace Zorvan::Game {

/// What the command line of `journey` asks for.
struct JourneyOptions {
    static const char* const Usage;

    int runs = 0, careers = 0, randomMinutes = 0;
    Level level;
    std::optional<Level> lastLevel;
    /// The hero is counted from 1.
    int hero = 1, steps = 0;
    SimplePlayer::Skill skill = SimplePlayer::Good;
    bool isOnline = false, isImmortal = false, triesCards = false, tellsDetails = false, tellsTimes = false,
         wantsHelp = false;
    int seed = 1, rate = 30;
    bool draws = false;
    std::string film;
    int every = 90, firstFilmed = 0, lastFilmed = std::numeric_limits<int>::max();

    /// Reads the arguments after the program's name. Throws std::invalid_argument, which names what it cannot read.
    static JourneyOptions Read(std::span<const std::string> arguments);
};

} // namespace Zorvan::Game
