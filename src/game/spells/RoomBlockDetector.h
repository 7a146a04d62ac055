#pragma once

#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// An emit condition: it allows a shot only where no wall or block stands between the middle of the room and the place
/// of the shot. A probe that tells no such place is allowed.
class RoomBlockDetectorLeaf : public SpellConditionLeaf {
    ZORVAN_CLASS(RoomBlockDetectorLeaf, SpellConditionLeaf)
public:
    bool CanUse(FProbe* probe = nullptr) override;
};

/// Makes such conditions.
class RoomBlockDetectorSourceBranch : public SpellConditionSourceBranch {
    ZORVAN_CLASS(RoomBlockDetectorSourceBranch, SpellConditionSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
};

} // namespace Zorvan::Game
