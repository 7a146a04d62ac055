/*
 * Builds an equipment affix from its settings and gives its value to the wearer while the affix is
 * attached. Construct reads the source branch to make either an attribute with a number or a
 * nested affix, then a descriptor for the item texts. Attach and Detach look up the battle
 * attributes through the hero class in the probe and insert or erase that one attribute leaf. The
 * source branch must be set before Construct.
 */
#include "game/stats/EquipAffix.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/Modifier.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(EquipAffixSourceBranch) {
    ZORVAN_OPTIONAL(_attribute, affix, _description);
    type.Main("_attribute");
}

std::string CommonAffixLeaf::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

EquipAffixLeaf::EquipAffixLeaf() : itemDescriptorLeaf(New<HeroItemDescriptorLeaf>()) {}

void EquipAffixLeaf::Construct() {
    CommonAffixLeaf::Construct();
    ConstructAffix();
    ConstructDescriptor();
}

void EquipAffixLeaf::ConstructAffix() {
    const FCommonAttributeDefine& define = equipAffixSourceBranch->_attribute;
    // An attribute wins over a nested affix, so at most one of attributeLeaf and affixLeaf is set.
    if (define._asset)
        attributeLeaf = NewLeaf<FloatAttributeLeaf>(define.HasOverride() ? define.value : define._asset->value);
    else if (equipAffixSourceBranch->affix)
        affixLeaf = equipAffixSourceBranch->affix->GetAffix(this, nullptr);
}

void EquipAffixLeaf::ConstructDescriptor() {
    EquipAffixSourceBranch& source = *equipAffixSourceBranch;
    itemDescriptorLeaf->SetSkill(this);
    // An affix that names no attribute needs its own detail text, as there is no asset to borrow a
    // description from.
    if (source._description._article.detail.IsValid())
        itemDescriptorLeaf->SetDescription(&source._description);
    else if (source._attribute._asset)
        itemDescriptorLeaf->SetDescription(&source._attribute._asset->_description);
    else
        Log::Error("Invalid equip affix source.");
    ConstructLeaf(itemDescriptorLeaf);
}

VesselBattleLeaf* EquipAffixLeaf::FindVessel(FProbe* probe) const {
    const auto* context = Cast<FHeroPawnProbeContext>(probe);
    // Without attributeLeaf the result is null, so Attach and Detach reach _asset only when
    // ConstructAffix has found one.
    const CultivateStateLeaf* state = attributeLeaf && context ? CultivateStateLeaf::Get() : nullptr;
    const HeroCultivationLeaf* cultivation = state ? state->GetCultivation(context->heroClass.Get()) : nullptr;
    return cultivation ? cultivation->vesselBattleLeaf : nullptr;
}

void EquipAffixLeaf::Attach(FProbe* probe) {
    CommonAffixLeaf::Attach(probe);
    if (VesselBattleLeaf* vessel = FindVessel(probe))
        vessel->InsertAttribute(equipAffixSourceBranch->_attribute._asset->_symbol, attributeLeaf, probe);
}

void EquipAffixLeaf::Detach(FProbe* probe) {
    CommonAffixLeaf::Detach(probe);
    if (VesselBattleLeaf* vessel = FindVessel(probe))
        vessel->EraseAttribute(equipAffixSourceBranch->_attribute._asset->_symbol, attributeLeaf, probe);
}

std::string EquipAffixLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                             FProbe* probe) {
    // Here the property name is the number format: "value", "value2" or "percent". Other names
    // give NoProperty.
    if (attributeLeaf) return ModifierLeaf::GetValueString(attributeLeaf->GetValue(probe), propertyName);
    return DescribeOne(affixLeaf, propertyName, className, probe);
}

} // namespace Zorvan::Game
