/*
 * Chooses the ammo template for an affix from its rank. Attributes arrive through AddPortElement,
 * and GetAmmoClass reads their sum again on each call, so the choice follows the rank as
 * attributes are added.
 */
#include "tree/ammo/AmmoReplace.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FAmmoReplaceData, ammoClass, rankAmmoClasses);
ZORVAN_DESCRIBE(AmmoReplaceAffixSourceBranch) {
    ZORVAN_OPTIONAL(affix);
    type.Main("affix");
}

AmmoAbility* AmmoReplaceAffixLeaf::GetAmmoClass() const {
    const auto& ranks = affixData.rankAmmoClasses;
    if (ranks.empty()) return affixData.ammoClass;
    // With three templates, a rank of 2.7 gives index 1. Ranks 0.5 and 4 give -1 and 3, which are
    // out of range and fall back to ammoClass.
    const float index = std::floor(rankAttributeLeaf->GetValue()) - 1;
    // The range is checked as a float because casting a negative float to size_t is undefined.
    const bool hasRank = index >= 0 && index < static_cast<float>(ranks.size());
    return hasRank ? ranks[static_cast<std::size_t>(index)] : affixData.ammoClass;
}

void AmmoReplaceAffixLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    if (auto* attribute = Cast<AttributeLeaf>(element)) rankAttributeLeaf->AddAttribute(attribute, probe);
}

AffixLeaf* AmmoReplaceAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<AmmoReplaceAffixLeaf>(asking);
    leaf->affixData = affix;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
