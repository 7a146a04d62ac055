#pragma once

#include <string>
#include <vector>

#include "engine/scene/Node.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;
class FAmmoTargetProbeContext;
class HeroBranch;

/// One fight of a run, won or lost.
struct FightResult {
    /// Its position, as the game names it: "1-3".
    std::string arena;
    std::string room{};
    bool isBoss = false;
    float seconds = 0, damageDealt = 0;
    /// In units of the hero's full health.
    float healthLost = 0;
    /// In the purse when it ended.
    int stones = 0;
};

/// What has become of a run.
struct RunResult {
    bool isWon = false;
    std::vector<FightResult> fights{};
    /// Every card that was taken: heals, stones and each further rank of a rune too.
    std::vector<std::string> cards{};
    /// Of the game's own time.
    float minutes = 0;
    /// Whose hit was the last; empty for a win.
    std::string killedBy{};
    /// What it has added to the bags at home.
    int experience = 0, fate = 0, equipment = 0;

    float GetHealthLost() const;
    /// One line: how it ended, where and when.
    std::string Tell() const;
    /// One line: its fights and its cards.
    std::string TellDetails() const;
};

/// Watches the run that is being played. It needs the hero to be in the dungeon.
class RunRecorder {
public:
    RunRecorder();
    RunRecorder(const RunRecorder&) = delete;
    ~RunRecorder();

    /// Must be called after each frame, with its length.
    void Watch(float seconds);
    /// Returns the run so far; it counts as won while the hero lives.
    RunResult GetResult() const;

private:
    const Ptr<HeroBranch> hero;
    /// What was in the bags when the run began. All else in it is unset.
    const RunResult before;
    const DungeonArenaLeaf* arena = nullptr;
    RunResult result;
    std::string lastHurtBy;

    void NoteHit(FAmmoTargetProbeContext* hit);
};

} // namespace Zorvan::Game
