/*
 * Sorts the items of a group as they arrive: one that can lead becomes the main item, and the wand
 * of a card joins the concert wands. Use and Cancel act on the main wand only. A wand with a pose
 * goes through the pose cache of the hero, and any other wand is called directly.
 */
#include "game/player/HeroItemGroup.h"

#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Weapon.h"
#include "game/items/wands/CardWand.h"
#include "game/items/wands/HeroWand.h"
#include "game/player/HeroInventory.h"
#include "game/roles/PoseCache.h"
#include "game/roles/heroes/Hero.h"
#include "tree/base/Lists.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

namespace {

CardWandLeaf* FindCardWand(const CommonItemChunk& item) { return item.GetCard() ? item.GetCard()->GetWand() : nullptr; }

/// Returns true if an item can be the main item of its group. Wands, weapons and passive equipment can. Cards cannot.
bool CanLeadGroup(const CommonItemChunk& item) {
    // Tested first, so an item with a wand branch leads even if it also has a card branch.
    if (item.GetHeroWandBranch()) return true;
    if (item.GetCardBranch()) return false;
    if (const CultivateItemBranch* cultivate = item.GetCultivate())
        return Cast<WeaponLeaf>(cultivate->GetEquip()) != nullptr;
    return item.GetPassiveEquipObject() != nullptr;
}

} // namespace

void ItemGroupElementalBehaviorLeaf::AddPortElement(SkillLeaf* element, FProbe*) {
    if (auto* builder = Cast<SkillBuilderLeaf>(element)) builderList.push_back(builder);
}

ItemGroupElementalBehaviorLeaf* HeroItemGroupLibrary::GetGroupElementalBehavior(SkillBranch* skillBranch) {
    const auto* function = Cast<IItemGroupFunction>(skillBranch);
    return function ? function->GetGroupElementalBehavior() : nullptr;
}

void HeroItemGroupLeaf::Construct() {
    SkillLeaf::Construct();
    ConstructLeaf(elementalBehavior);
    ConstructLeaf(concertElementalBehavior);
}

void HeroItemGroupLeaf::AddItem(CommonItemChunk* item) {
    // A new main item replaces the old one, which still stays in itemList.
    if (CanLeadGroup(*item))
        masterItemChunk = item;
    else if (CardWandLeaf* wand = FindCardWand(*item))
        concertWandList.push_back(wand);
    itemList.push_back(item);
}

void HeroItemGroupLeaf::RemoveItem(CommonItemChunk* item) {
    RemoveFirst(itemList, item);
    if (CardWandLeaf* wand = FindCardWand(*item)) RemoveFirst(concertWandList, wand);
}

CommonItemChunk* HeroItemGroupLeaf::FindItem(CommonItemChunk* itemClass) const {
    for (const Ptr<CommonItemChunk>& item : itemList) {
        // Compares the class by identity and returns the match that was added first.
        if (item && item->GetObjectClass() == itemClass) return item;
    }
    return nullptr;
}

void HeroItemGroupLeaf::Use(FProbe* probe) {
    const HeroBranch* hero = HeroBranch::Get();
    HeroWandLeafBase* wand = GetMasterWand();
    // Tested anew at each call, so a button that is held down works again as soon as the hero can
    // be controlled.
    if (!hero || !hero->GetBattleRoleBehavior()->IsControllable() || !wand || !wand->CanUse(probe)) return;
    if (wand->HasPose())
        hero->GetPoseCache()->PushWand(wand, probe);
    else
        wand->Use(probe);
}

void HeroItemGroupLeaf::Cancel(FProbe* probe) {
    const HeroBranch* hero = HeroBranch::Get();
    HeroWandLeafBase* wand = GetMasterWand();
    // Does not ask for control or CanUse, so a wand can still be ended after the hero has lost
    // control.
    if (!hero || !wand) return;
    // Must choose the same way as Use, so that a pushed wand is also popped.
    if (wand->HasPose())
        hero->GetPoseCache()->PopWand(wand, probe);
    else
        wand->Cancel(probe);
}

HeroWandLeafBase* HeroItemGroupLeaf::GetMasterWand() const {
    // The main item may have been ruined in the meantime, because RemoveItem leaves the pointer as
    // it is.
    return IsLive(masterItemChunk) ? masterItemChunk->GetHeroWand() : nullptr;
}

DungeonPlayerControllerBranch* HeroItemGroupLeaf::GetPlayerController() const {
    return heroInventory->GetPlayerController();
}

} // namespace Zorvan::Game
