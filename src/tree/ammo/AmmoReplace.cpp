#include "tree/ammo/AmmoReplace.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

void FAmmoReplaceData::Describe(RecordBuilder<FAmmoReplaceData>& record) {
    record.Field("ammoClass", &FAmmoReplaceData::ammoClass);
    record.Field("rankAmmoClasses", &FAmmoReplaceData::rankAmmoClasses);
}
ZORVAN_DESCRIBE(AmmoReplaceAffixLeaf) {}
ZORVAN_DESCRIBE(AmmoReplaceAffixSourceBranch) { type.Field("affix", &AmmoReplaceAffixSourceBranch::affix); }

AmmoAbility* AmmoReplaceAffixLeaf::GetAmmoClass() const {
    const auto& ranks = affixData.rankAmmoClasses;
    if (ranks.empty()) return affixData.ammoClass;
    const float index = std::floor(rankAttributeLeaf->GetValue()) - 1;
    const bool hasRank = index >= 0 && index < static_cast<float>(ranks.size());
    return hasRank ? ranks[static_cast<std::size_t>(index)] : affixData.ammoClass;
}

void AmmoReplaceAffixLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    if (auto* attribute = Cast<AttributeLeaf>(element)) rankAttributeLeaf->AddAttribute(attribute, probe);
}

AffixLeaf* AmmoReplaceAffixSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<AmmoReplaceAffixLeaf>(asking);
    leaf->SetAffixData(affix);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
