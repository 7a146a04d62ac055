#pragma once

#include "game/dungeon/legions/LegionAffix.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

/// How much harder it is to fight excellently.
struct FExcellentScoreProviderData {
    /// 0.25 demands a score that is a quarter higher.
    float scale = 0;
    static void Describe(RecordBuilder<FExcellentScoreProviderData>& record);
};

/// Raises the score that an excellent fight needs.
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

/// Creates an affix that raises the score of an excellent fight. Its description contains {percent}.
class ExcellentScoreLegionAffixSourceBranch : public LegionAffixSourceBranch {
    ZORVAN_CLASS(ExcellentScoreLegionAffixSourceBranch, LegionAffixSourceBranch)
public:
    FExcellentScoreProviderData provider;

    AffixLeaf* CreateAffix(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
};

} // namespace Zorvan::Game
