/*
 * Raises the score needed for an excellent fight by handing a scale to the arena's scoreboard. The
 * source component owns the settings, and the leaf it creates copies the scale into an attribute,
 * which Affect registers when the fight begins.
 */
#include "game/dungeon/legions/ExcellentScoreLegionAffix.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/dungeon/arenas/CombatArena.h"
#include "game/items/descriptions/HeroItemDescriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FExcellentScoreProviderData, scale);
ZORVAN_DESCRIBE(ExcellentScoreLegionAffixSourceBranch) {
    ZORVAN_OPTIONAL(provider);
    type.Main("provider");
}

void ExcellentScoreLegionAffixLeaf::Construct() {
    LegionAffixLeaf::Construct();
    attributeLeaf->SetValue(defineData->scale);
}

void ExcellentScoreLegionAffixLeaf::Affect(CombatArenaLeaf* arena, FProbe* probe) {
    arena->GetBattleScoreboard()->AddExcellentScale(attributeLeaf, probe);
}

AffixLeaf* ExcellentScoreLegionAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<ExcellentScoreLegionAffixLeaf>(asking);
    // Construct reads the scale through defineData, so the pointer has to be set first.
    leaf->defineData = &provider;
    leaf->Construct();
    return leaf;
}

std::string ExcellentScoreLegionAffixSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                                    FProbe*) {
    // Answers only to "percent". A scale of 0.25 is shown as a percentage, in the color for
    // property values.
    if (propertyName != "percent") return std::string(NoProperty);
    return HeroItemDescriptorLeaf::ToPropertyColorText(NumberExtention::ToPercentString(provider.scale));
}

} // namespace Zorvan::Game
