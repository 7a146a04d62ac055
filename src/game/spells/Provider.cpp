/*
 * Gives the hero health, mana, maximum health or stones, or takes health away. The providers for
 * health, hurt and mana share one path: GetReceiver picks the hero, CreateContext wraps the amount
 * in a damage record, and the hero's survive part applies it. The provider for maximum health
 * instead adds an attribute to the hero's vessel, and the one for stones adds to the craft bag of
 * the inventory. Each Provide calls its base first, and the describing methods turn the same
 * configured numbers into text.
 */
#include "game/spells/Provider.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/damage/DungeonDamage.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/CommonConsume.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/EmbedAttribute.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonProviderSourceBranch, HealthProviderSourceBranch, HurtProviderSourceBranch,
                ManaProviderSourceBranch);
ZORVAN_RECORD(FProviderData, point);
ZORVAN_DESCRIBE(PointProviderSourceBranch) {
    ZORVAN_OPTIONAL(provider);
    type.Main("provider");
}
ZORVAN_RECORD(FHealthMaxProviderData, point, percentage);
ZORVAN_DESCRIBE(HealthMaxProviderSourceBranch) {
    ZORVAN_OPTIONAL(provider);
    type.Main("provider");
}
ZORVAN_RECORD(FStoneProviderData, stone);
ZORVAN_DESCRIBE(StoneProviderSourceBranch) {
    ZORVAN_OPTIONAL(provider);
    type.Main("provider");
}

namespace {

/// The context of a hit that comes from no attacker. It owns the damage record, which otherwise the attacker does.
class FProvidedHitContext : public FAmmoTargetProbeContext {
public:
    Ref<FDungeonDamage> record = MakeRef<FDungeonDamage>();
};

// Goes from the consumable to the item that owns it and on to that item's card. If a link is
// missing, the name is empty.
std::string GetCardNameOf(const ConsumeLeaf* consume) {
    const auto* item = consume ? Cast<CommonItemChunk>(consume->GetOwner()) : nullptr;
    const CardSourceBranch* card = item ? item->GetCardSource() : nullptr;
    return card ? card->GetItemName() : std::string();
}

} // namespace

std::string CommonProviderSourceBranch::GetItemName(ConsumeLeaf* consume, FProbe* probe) {
    // The name is given only when the probe describes a hero's item. The provider for maximum
    // health overrides this and gives it for any probe.
    return Cast<FHeroItemDescribeProbeContext>(probe) ? GetCardNameOf(consume) : std::string();
}

std::string CommonProviderSourceBranch::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

HeroBranch* CommonProviderSourceBranch::GetReceiver(FProbe* probe) {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    // The inventory's own context has no receiver, so a provider played with it changes neither
    // health nor mana. With any other probe, or without an inventory, the current hero is taken,
    // which callers must still test for null.
    return inventory && probe == inventory->GetContext() ? nullptr : HeroBranch::Get();
}

std::string PointProviderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&, FProbe*) {
    if (propertyName != FBattleAttributeSymbol::attack && propertyName != "value") return std::string(NoProperty);
    return DescriptorLeaf::ToColorText(NumberExtention::ToIntText(provider.point),
                                       ValueTexts::ColorOf(&PropertyTextColorDefineAsset::GetHarm));
}

Ref<FAmmoTargetProbeContext> PointProviderSourceBranch::CreateContext(HeroBranch* hero, float point) {
    const Ref<FProvidedHitContext> context = MakeRef<FProvidedHitContext>();
    context->record->valueData = point;
    // The context's own record is set as its damage, so callers can go on to change it through
    // GetDamage, as the Provide methods do with the fatal flag.
    context->SetDamage(context->record);
    context->SetTargetRole(hero);
    if (hero) context->SetWorldPosition(Vec3(hero->GetPivotPosition(), 0));
    return context;
}

void HealthProviderSourceBranch::Provide(FProbe* probe) {
    PointProviderSourceBranch::Provide(probe);
    HeroBranch* hero = GetReceiver(probe);
    if (!hero) return;
    const VesselBattleLeaf* vessel = VesselBattleLeaf::Get(hero);
    // The recovery is a fraction added to 1: 20 points with a recovery of 0.25 heal 25, and
    // without a vessel they heal 20.
    const auto context = CreateHealContext(hero, provider.point * (1 + (vessel ? vessel->GetHealthRecover() : 0)));
    context->GetDamage()->fatalFlag = false;
    hero->GetHeroSurvive()->Heal(context);
}

void HurtProviderSourceBranch::Provide(FProbe* probe) {
    PointProviderSourceBranch::Provide(probe);
    HeroBranch* hero = GetReceiver(probe);
    if (!hero) return;
    const auto context = CreateHurtContext(hero, provider.point);
    // The flag must be cleared before Hurt gets the context, since it is what marks this hit as
    // one that may not kill.
    context->GetDamage()->fatalFlag = false;
    hero->GetHeroSurvive()->Hurt(context);
}

void ManaProviderSourceBranch::Provide(FProbe* probe) {
    PointProviderSourceBranch::Provide(probe);
    HeroBranch* hero = GetReceiver(probe);
    if (!hero) return;
    const auto context = CreateRecoverContext(hero, provider.point);
    context->GetDamage()->fatalFlag = false;
    hero->GetHeroSurvive()->RecoverMana(context);
}

void HealthMaxProviderSourceBranch::Provide(FProbe* probe) {
    CommonProviderSourceBranch::Provide(probe);
    // The hero is taken directly and not through GetReceiver, so the inventory's context does not
    // hold this provider back.
    HeroBranch* hero = HeroBranch::Get();
    VesselBattleLeaf* vessel = VesselBattleLeaf::Get(hero);
    if (!vessel) return;
    // The hero of this run owns the attribute, and takes it along.
    auto* attribute = hero->NewLeaf<EmbedAttribueLeaf>(provider.point);
    // The symbol says which value the attribute changes, so it is set before the vessel gets the
    // attribute.
    attribute->SetSymbol(FBattleAttributeSymbol::healthMax);
    vessel->AddAttribute(attribute, probe);
    vessel->UpdateAttribute(attribute, probe);
    // Entries that have become null are dropped before the new one is added, so the list does not
    // keep growing with attributes that are gone.
    std::erase_if(healthMaxAttributeList, [](const auto& earlier) { return !earlier; });
    healthMaxAttributeList.push_back(attribute);
}

std::string HealthMaxProviderSourceBranch::GetItemName(ConsumeLeaf* consume, FProbe*) { return GetCardNameOf(consume); }

std::string HealthMaxProviderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                            FProbe*) {
    // This provider answers to the maximum health symbol where the point providers answer to the
    // attack symbol; "value" works for both.
    if (propertyName != FBattleAttributeSymbol::healthMax && propertyName != "value") return std::string(NoProperty);
    return DescriptorLeaf::ToColorText(NumberExtention::ToIntText(provider.point),
                                       ValueTexts::ColorOf(&PropertyTextColorDefineAsset::GetBenefit));
}

void StoneProviderSourceBranch::Provide(FProbe* probe) {
    CommonProviderSourceBranch::Provide(probe);
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    // As in GetReceiver, the inventory's own context gives nothing. Here a missing inventory also
    // ends the call, since the stones go into its craft bag. The amount is rounded to a whole
    // number, so 2.6 adds 3 stones.
    if (inventory && probe != inventory->GetContext())
        inventory->craftBagLeaf->AddStone(RoundToInt(provider.stone), probe);
}

std::string StoneProviderSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&, FProbe*) {
    if (propertyName != FBattleAttributeSymbol::stone && propertyName != "value") return std::string(NoProperty);
    return ValueTexts::Whole(provider.stone);
}

} // namespace Zorvan::Game
