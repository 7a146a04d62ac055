/*
 * Adds to the common controller what a run needs: the state with the hero's inventory, the
 * floating numbers and the notifiers for enemies. Edit, Construct and Init each run the base class
 * first and then prepare the state and the floating numbers. The state in turn passes Construct
 * and Init on to its inventory. When the player takes over a hero, Posses equips him from that
 * inventory.
 */
#include "game/player/DungeonPlayerController.h"

#include "engine/core/Describe.h"
#include "game/dungeon/directors/HeroDirector.h"
#include "game/effects/FloatingNumber.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(DungeonPlayerControllerBranch) { ZORVAN_REQUIRED(floatingNumberEffectGroup); }

DungeonPlayerStateLeaf::DungeonPlayerStateLeaf() : heroInventoryLeaf(New<HeroInventoryLeaf>()) {}

DungeonPlayerStateLeaf* DungeonPlayerStateLeaf::Get() {
    DungeonPlayerControllerBranch* controller = DungeonPlayerControllerBranch::Get();
    return controller ? controller->GetState() : nullptr;
}

void DungeonPlayerStateLeaf::Construct() {
    CommonPlayerStateLeaf::Construct();
    ConstructLeaf(heroInventoryLeaf);
}

void DungeonPlayerStateLeaf::Init(FProbe* probe) {
    CommonPlayerStateLeaf::Init(probe);
    heroInventoryLeaf->Init(probe);
}

DungeonPlayerControllerBranch::DungeonPlayerControllerBranch()
    : stateLeaf(New<DungeonPlayerStateLeaf>()), floatingNumberEffectLeaf(New<FloatingNumberEffectLeaf>()),
      enemyHurtNotifyLeaf(New<SkillListenerNotifyLeaf>()), enemyDeadNotifyLeaf(New<SkillListenerNotifyLeaf>()) {}

DungeonPlayerControllerBranch* DungeonPlayerControllerBranch::Get() {
    return Cast<DungeonPlayerControllerBranch>(PlayerControllerRootBranch::Get());
}

void DungeonPlayerControllerBranch::Edit() {
    CommonPlayerControllerBranch::Edit();
    stateLeaf->SetObject(this);
    floatingNumberEffectLeaf->SetObject(this);
}

void DungeonPlayerControllerBranch::Construct() {
    CommonPlayerControllerBranch::Construct();
    stateLeaf->Construct();
    // The leaf gets its effect group before its Construct runs, so that the group is there by
    // then.
    floatingNumberEffectLeaf->effectGroupAsset = floatingNumberEffectGroup;
    floatingNumberEffectLeaf->Construct();
}

void DungeonPlayerControllerBranch::Init(FProbe* probe) {
    CommonPlayerControllerBranch::Init(probe);
    stateLeaf->Init(probe);
    floatingNumberEffectLeaf->Init(probe);
}

void DungeonPlayerControllerBranch::Posses(RolePawn* pawn, FProbe* probe) {
    CommonPlayerControllerBranch::Posses(pawn, probe);
    auto* hero = Cast<HeroBranch>(pawn ? pawn->GetRoleRoot() : nullptr);
    // A null pawn, or one whose role is not a hero, ends here, after the base class has handled
    // it.
    if (!hero) return;
    // The order matters. The director's state comes back first, then the inventory gives the hero
    // his abilities, and Fill runs last, on a hero that already has them. Without a director the
    // first step is left out.
    if (HeroDirectorLeaf* director = HeroDirectorLeaf::Get()) director->RetrieveState();
    stateLeaf->GetHeroInventory()->InitAbilities(hero);
    hero->GetHeroState()->Fill();
}

// The damage must not be null, because it is dereferenced here.
void DungeonPlayerControllerBranch::PlayDamageNumber(FDungeonDamage* damage) {
    floatingNumberEffectLeaf->PlayDamage(*damage);
}

void DungeonPlayerControllerBranch::PlayRecoverNumber(FDungeonDamage* damage) {
    floatingNumberEffectLeaf->PlayRecover(*damage);
}

void DungeonPlayerControllerBranch::PlayFloatingMessage(const FFloatingMessageDefine& message, BattleRoleBranch* role) {
    floatingNumberEffectLeaf->PlayMessage(message, role);
}

} // namespace Zorvan::Game
