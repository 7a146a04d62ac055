#pragma once

#include "game/dungeon/legions/LegionAffix.h"
#include "game/spells/HealthMaxProvider.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// An affix that gives the enemies of a fight more health.
class HealthMaxLegionAffixLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(HealthMaxLegionAffixLeaf, LegionAffixLeaf)
public:
    const FHealthMaxProviderData* defineData = nullptr;

    using LegionAffixLeaf::Affect;
    void Construct() override;
    void Affect(EnemyPawnChunk* enemyPawn, FProbe* probe) override;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>();
};

/// Creates an affix that gives enemies more health. In its description, {healthMax} is replaced by the increase.
class HealthMaxLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(HealthMaxLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FHealthMaxProviderData provider;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game
