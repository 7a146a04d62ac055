#pragma once

#include "game/dungeon/legions/StageAffix.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

class CombatArenaLeaf;
class EnemyPawnChunk;

/// Makes a fight harder. It is prepared when the room becomes visible, affects the arena when the fight begins and each
/// enemy when it appears, and ends with the time of the fight.
class LegionAffixLeaf : public StageAffixLeaf {
    ZORVAN_CLASS(LegionAffixLeaf, StageAffixLeaf)
public:
    virtual void Prepare(CombatArenaLeaf* arena, FProbe* probe) {}
    virtual void Affect(CombatArenaLeaf* arena, FProbe* probe) {}
    virtual void Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    virtual void Defect(CombatArenaLeaf* arena, FProbe* probe) {}
};

/// The base of the sources of legion affixes. It describes no property itself.
class LegionAffixSourceBranch : public AffixSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(LegionAffixSourceBranch, AffixSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game
