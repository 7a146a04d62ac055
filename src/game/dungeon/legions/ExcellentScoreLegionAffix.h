#pragma once

#include "game/dungeon/legions/LegionAffix.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// The settings of an ExcellentScoreLegionAffixLeaf.
struct FExcellentScoreProviderData {
    /// The fraction by which the required score increases. 0.25 means 25% more.
    float scale = 0;
    static void Describe(RecordBuilder<FExcellentScoreProviderData>& record);
};

/// An affix that increases the score which is required for an excellent fight.
class ExcellentScoreLegionAffixLeaf : public LegionAffixLeaf {
    ZORVAN_CLASS(ExcellentScoreLegionAffixLeaf, LegionAffixLeaf)
public:
    const FExcellentScoreProviderData* defineData = nullptr;

    using LegionAffixLeaf::Affect;
    void Construct() override;
    void Affect(CombatArenaLeaf* arena, FProbe* probe) override;

private:
    FloatAttributeLeaf* attributeLeaf = New<FloatAttributeLeaf>();
};

/// Creates an affix that increases the score for an excellent fight. In its description, {percent} is replaced by the
/// increase.
class ExcellentScoreLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(ExcellentScoreLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FExcellentScoreProviderData provider;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game
