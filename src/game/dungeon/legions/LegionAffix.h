#pragma once

#include "game/dungeon/legions/StageAffix.h"
#include "tree/base/Describable.h"

namespace Zorvan::Game {

class CombatArenaLeaf;
class EnemyPawnChunk;

/// Base class for affixes that make a fight harder. Prepare is called when the room becomes visible. Affect is called
/// for the arena when the fight begins, and for each enemy when it appears. Defect is called when the time of the fight
/// is over.
class LegionAffixLeaf : public StageAffixLeaf {
    ZORVAN_CLASS(LegionAffixLeaf, StageAffixLeaf)
public:
    virtual void Prepare(CombatArenaLeaf* arena, FProbe* probe) {}
    virtual void Affect(CombatArenaLeaf* arena, FProbe* probe) {}
    virtual void Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) {}
    virtual void Defect(CombatArenaLeaf* arena, FProbe* probe) {}
};

/// Base class for components that create legion affixes. DescribeProperty returns NoProperty unless a subclass
/// overrides it.
class LegionAffixSourceBranch : public AffixSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(LegionAffixSourceBranch, AffixSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game
