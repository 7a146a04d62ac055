/*
 * Turns the index of an attack button into an item group, which is used on press and cancelled on
 * release. Amulets need no button: each update tries them all while the hero is fighting.
 */
#include "game/roles/heroes/HeroFightBehavior.h"

#include "game/items/wands/CardWand.h"
#include "game/player/HeroInventory.h"
#include "game/player/HeroItemGroup.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game {

namespace {

// Returns null if the probe carries no button index or there is no inventory. The callers then
// ignore the button.
HeroItemGroupLeaf* FindGroupOfButton(FProbe* probe) {
    const auto* button = Cast<FIndexProbeContext>(probe);
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    return button && inventory ? inventory->GetGroupByInput(button->GetIndex()) : nullptr;
}

} // namespace

void HeroFightBehaviorLeaf::Construct() {
    FightBehaviorLeaf::Construct();
    ConstructLeaf(amuletUseNotify);
}

void HeroFightBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    FightBehaviorLeaf::Update(deltaTime, probe);
    const HeroLeaf& hero = GetHeroOf(*this);
    // The comparison relies on the order of the stages: Finished and everything after it stop the
    // amulets.
    if (!fightingFlag || hero.GetTeleport()->flyingFlag || hero.GetStage() >= ERoleStage::Finished) return;
    const auto& amulets = HeroInventoryLeaf::Get()->GetGroup(EHeroItemGroupType::Amulet)->concertWandList;
    // The size is read again in each pass, so the loop stays valid if using an amulet makes the
    // list grow.
    for (std::size_t i = 0; i < amulets.size(); ++i) {
        CardWandLeaf* amulet = amulets[i];
        if (!amulet->CanUse(probe)) continue;
        amulet->Use(probe);
        // Listeners are called after Use, and only for amulets that passed CanUse.
        amuletUseNotify->Broadcast(amulet->GetSkillObject(), probe);
    }
}

void HeroFightBehaviorLeaf::StartAttack(FProbe* probe) {
    if (HeroItemGroupLeaf* group = FindGroupOfButton(probe)) group->Use(probe);
}

void HeroFightBehaviorLeaf::StopAttack(FProbe* probe) {
    if (HeroItemGroupLeaf* group = FindGroupOfButton(probe)) group->Cancel(probe);
}

} // namespace Zorvan::Game
