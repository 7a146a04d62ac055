/*
 * Raises a hero's attribute only for hits of matching kinds, by placing a small tree of sums below
 * that attribute. The source branch creates an affix that points to its settings; Attach puts the
 * affix into an aggregate of the same class under the hero's attribute, and Detach takes it out
 * again. When the attribute is evaluated for a hit, the aggregate adds up its affixes, and each
 * affix compares its own tags with that hit. An aggregate differs from an affix by having no
 * damageHitData.
 */
#include "game/stats/DamageHitAttribute.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBuff.h"
#include "game/damage/DamageBuilder.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/VesselBattle.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(DamageHitAttributeSourceBranch) {
    ZORVAN_OPTIONAL(damageHit, modifier);
    type.Main("damageHit");
}

void DamageHitAttributeLeaf::Construct() {
    AccumulateExpressLeaf::Construct();
    // The aggregate has no damageHitData, so it gets no initial value and counts nothing but the
    // affixes added to it.
    if (modifierData && damageHitData) powerAttributeLeaf->SetInitial(modifierData->value);
}

std::string DamageHitAttributeLeaf::GetSymbol() const {
    return modifierData && modifierData->_asset ? modifierData->_asset->_symbol : std::string();
}

DamageHitAttributeLeaf* DamageHitAttributeLeaf::FindAggregate(VesselBattleLeaf& vessel) const {
    auto* attribute = vessel.GetAttribute<ComplexExpressLeaf>(GetSymbol());
    if (!attribute) return nullptr;
    // Compares the addresses of the settings, not their contents. Affixes from one source branch
    // share an address and so an aggregate, while two branches with equal numbers get one each.
    for (AttributeLeaf* operand : attribute->attributeList)
        if (auto* aggregate = Cast<DamageHitAttributeLeaf>(operand);
            aggregate && aggregate->modifierData == modifierData)
            return aggregate;
    return nullptr;
}

void DamageHitAttributeLeaf::Attach(FProbe* probe) {
    AccumulateExpressLeaf::Attach(probe);
    const auto* barrel = Cast<FBarrelProbeContext>(probe);
    VesselBattleLeaf* vessel = barrel ? VesselBattleLeaf::Get(Cast<HeroBranch>(barrel->GetRoleObject())) : nullptr;
    if (!vessel || !vessel->ConstainsAttribute(GetSymbol())) return;
    DamageHitAttributeLeaf* aggregate = FindAggregate(*vessel);
    if (!aggregate) {
        aggregate = NewLeaf<DamageHitAttributeLeaf>();
        // Until this is set, the aggregate has no symbol and FindAggregate cannot recognize it.
        aggregate->modifierData = modifierData;
        vessel->AddAttribute(aggregate, probe);
    }
    aggregate->AddMultipleAttribute(this, probe);
}

void DamageHitAttributeLeaf::Detach(FProbe* probe) {
    AccumulateExpressLeaf::Detach(probe);
    const auto* buff = Cast<FAmmoProbeContext>(probe) ? Cast<CommonBuffBranch>(probe->GetObject()) : nullptr;
    VesselBattleLeaf* vessel = buff ? VesselBattleLeaf::Get(Cast<HeroBranch>(buff->GetRoleObject())) : nullptr;
    if (DamageHitAttributeLeaf* aggregate = vessel ? FindAggregate(*vessel) : nullptr)
        aggregate->RemoveAttribute(this, probe);
}

float DamageHitAttributeLeaf::GetValue(FProbe* probe) {
    const auto* damage = Cast<FDungeonDamage>(probe);
    if (!damage) return 0;
    if (!damageHitData) return AccumulateExpressLeaf::GetValue(probe);

    const auto* builder = Cast<HeroDamageBuilderLeafBase>(damage->GetBuilder());
    const FHeroDamageDefine* define = builder ? builder->damageDefineData : nullptr;
    if (!define) return 0;
    const bool isPlainPhysical = define->IsPhysical() && define->_elemental == EElemental::None;
    // One matching tag is enough, and an empty list matches no hit. The Physical tag also accepts
    // a hit that does not list it, provided that the hit is physical and has no element.
    for (DamageTagAsset* tag : damageHitData->tags) {
        if (!tag) continue;
        const bool isListed = std::find(define->_tags.begin(), define->_tags.end(), tag) != define->_tags.end();
        if (isListed || (tag->_tag == EDamageTag::Physical && isPlainPhysical)) return CalculateValue(probe);
    }
    return 0;
}

void DamageHitAttributeLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    // Added below the power leaf, so the extra amount passes the same tag check as the initial
    // value.
    if (auto* attribute = Cast<AttributeLeaf>(element)) powerAttributeLeaf->AddAttribute(attribute, probe);
}

std::string DamageHitAttributeLeaf::DescribeProperty(const std::string& propertyName, const std::string&,
                                                     FProbe* probe) {
    if (propertyName.empty() || propertyName != GetSymbol()) return std::string(NoProperty);
    // Bypasses GetValue, which returns 0 unless the probe is a damage record with a matching tag.
    return ModifierLeaf::GetValueString(modifierData->_asset, CalculateValue(probe), 0);
}

void DamageHitAttributeSourceBranch::DataLoaded() {
    AffixSourceBranch::DataLoaded();
    if (modifier._asset) modifier._asset->LoadData();
}

AffixLeaf* DamageHitAttributeSourceBranch::CreateAffix(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<DamageHitAttributeLeaf>(asking);
    // Construct reads both pointers, so they are set first. They point into this branch, which
    // must therefore outlive the affix.
    leaf->damageHitData = &damageHit;
    leaf->modifierData = &modifier;
    leaf->Construct();
    return leaf;
}

std::string DamageHitAttributeSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                             FProbe*) {
    if (!modifier._asset || modifier._asset->_symbol != propertyName) return std::string(NoProperty);
    return ModifierLeaf::GetValueString(modifier._asset, modifier.value, modifier.valueHigh);
}

} // namespace Zorvan::Game
