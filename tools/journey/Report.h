#pragma once

#include <map>
#include <string>
#include <vector>

#include "journey/Level.h"
#include "journey/RunRecord.h"

namespace Zorvan::Game {

/// What a card has done in two kinds of fight.
struct CardTrial {
    FightResult boss, crowd;
};

/// Sums up many runs, as tables in Markdown. docs/balance.md explains their columns.
class Report {
public:
    /// A run of a hero who stood on this step of the ladder.
    void Add(Level level, int step, RunResult run);

    /// A row for each level: how far the player got, and what killed it.
    std::string TellLevels() const;
    /// A row for each position of a run: what its fight cost.
    std::string TellFights() const;
    /// What won and lost runs brought home, and how much a run resembled the one before.
    std::string TellYield() const;
    /// A row for each card, the strongest first: the damage of a second with it, against that without it.
    static std::string TellCards(const CardTrial& plain, const std::map<std::string, CardTrial>& trials);

private:
    struct Entry : RunResult {
        Level level;
        int step = 0;
    };
    std::vector<Entry> runs;
};

} // namespace Zorvan::Game
