/*
 * Sells a relic and hands out its drops. CreateConsume points a new leaf at the settings and drop
 * list inside the source, so the source must outlive the leaf. A pick deducts the wisdom, runs
 * DropPremium dropCount times and collects one context for each generated item in describeList.
 * DropPremiumEnded then shows and clears this list and saves once.
 */
#include "game/items/cards/PremiumConsume.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/cultivation/CultivateCraftBag.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/items/cards/PickCostType.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/Weapon.h"
#include "game/items/equipment/WeaponCareer.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/DropItemWindow.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FPremiumConsumeData, wisdomPrice, dropCount);
ZORVAN_RECORD(FPremiumItemData, itemClass, rankOrAmount);
ZORVAN_RECORD(FPremiumItemPriority, item, prior);
ZORVAN_RECORD(FPremiumDropData, randomItem, dropChance);
ZORVAN_DESCRIBE(PremiumConsumeSourceBranch) {
    ZORVAN_OPTIONAL(premium, items);
    type.Main("premium");
}

namespace {

/// Returns `itemClass` if it is a weapon or a piece of armor. For a career, returns a random weapon of the career. For
/// a suite, returns a random piece of the suite. Returns null for anything else.
CultivateItemChunk* PickEquipClass(CultivateItemChunk* itemClass) {
    // A career or suite is only a group, so one concrete item has to be chosen before
    // GenerateEquip can be called.
    if (const auto* career = Cast<WeaponCareerChunk>(itemClass)) return career->GetSource()->RandWeapon();
    if (const auto* suite = Cast<SuiteChunk>(itemClass)) return suite->GetSource()->RandArmor();
    return Cast<WeaponChunk>(itemClass) || Cast<ArmorChunk>(itemClass) ? itemClass : nullptr;
}

} // namespace

bool PremiumConsumeLeaf::CanPick(FProbe*) {
    const CultivateItemInventoryLeaf* inventory = CultivateItemInventoryLeaf::Get();
    // The whole price counts: with a wisdomPrice of 20 and a dropCount of 3, the player needs 60
    // wisdom, and exactly 60 is enough. Without an inventory the pick is refused, so CostCurrency
    // can use the inventory without a null check.
    return inventory && inventory->craftBagLeaf->GetWisdom() >= defineData->GetWisdomPriceTotal();
}

void PremiumConsumeLeaf::CostCurrency(FProbe* probe) {
    // The new amount of wisdom is saved later, together with the items.
    CultivateItemInventoryLeaf::Get()->craftBagLeaf->AddWisdom(-defineData->GetWisdomPriceTotal(), probe);
}

void PremiumConsumeLeaf::Picked(FProbe* probe) {
    // Each pass rolls again for the whole list, so 2 entries and a dropCount of 3 give at most 6
    // items.
    for (int i = 0; i < defineData->dropCount; ++i) DropPremium(probe);
    DropPremiumEnded(probe);
}

void PremiumConsumeLeaf::DropPremium(FProbe* probe) {
    CultivateItemDirectorLeaf* director = CultivateItemDirectorLeaf::Get();
    for (const FPremiumDropData& drop : *itemList) {
        // The random number can be exactly 1, but with a chance of 1 the items must always drop.
        if (Utility::Rand(0.0f, 1.0f) >= drop.dropChance && drop.dropChance < 1) continue;
        const FPremiumItemData item =
            CollectionExtention::RandomElement(drop.randomItem, std::mem_fn(&FPremiumItemPriority::prior)).item;
        // Each item needs its own context, because describeList keeps them all until they are
        // shown.
        const Ref<FCultivateDescribeContext> context = MakeRef<FCultivateDescribeContext>();
        context->SetParent(probe);
        if (auto* craftClass = Cast<CultivateCraftChunk>(item.itemClass))
            director->GenerateCraft(craftClass, item.GetAmount(), context);
        else if (CultivateItemChunk* equipClass = PickEquipClass(item.itemClass))
            director->GenerateEquip(equipClass, context);
        else
            continue;
        // An entry whose class is neither a material nor equipment has already been skipped, so it
        // adds nothing to the window.
        describeList.push_back(context);
    }
}

void PremiumConsumeLeaf::DropPremiumEnded(FProbe* probe) {
    const DungeonHUDLeaf* hud = DungeonHUDLeaf::Get();
    if (DropItemWindow* window = hud ? hud->GetCanvas()->dropItemWindow.Get() : nullptr)
        window->ShowPreminum(describeList, probe);
    // Without this, another pick of the same leaf would show these items again.
    describeList.clear();
    // The save doesn't depend on the window or on any drop, so the price paid is stored even if
    // nothing dropped.
    CultivateItemInventoryLeaf::Get()->SavePurchase(probe);
}

void PremiumConsumeLeaf::DescribePrice(HeroItemWidgetStream* widgetStream, FProbe* probe) {
    widgetStream->cardCostType = EPickCostType::Wisdom;
    widgetStream->pickPriceValue = static_cast<float>(defineData->GetWisdomPriceTotal());
    widgetStream->canPick = CanPick(probe);
    widgetStream->dualDropMode = defineData->dropCount > 1;
}

ConsumeLeaf* PremiumConsumeSourceBranch::CreateConsume(SkillLeaf* skill, FProbe*) {
    auto* leaf = NewFor<PremiumConsumeLeaf>(skill);
    leaf->defineData = &premium;
    leaf->itemList = &items;
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
