#pragma once

#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// Prevents shots that would begin behind a wall. It allows a shot only if neither a wall nor a block lies between the
/// middle of the room and the place where the shot begins. If the probe names no place, the shot is allowed.
class RoomBlockDetectorLeaf : public SpellConditionLeaf {
    ZORVAN_CLASS(RoomBlockDetectorLeaf, SpellConditionLeaf)
public:
    bool CanUse(FProbe* probe = nullptr) override;
};

/// Creates a condition that prevents shots behind walls.
class RoomBlockDetectorSourceBranch : public SpellConditionSourceBranch {
    ZORVAN_CLASS(RoomBlockDetectorSourceBranch, SpellConditionSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
