/*
 * Carries the player's role out of one room and into the next. FlyOut pauses the role's behaviour,
 * hides the body, clears its abilities and makes it incollidable, and FlyIn then places the role
 * and plays the arrival. Each direction has a player and a receiver: when the player emits its
 * particle, the receiver follows that particle and holds the caller's callback. The incollidable
 * spell is shared by both directions, since the departure plays it and FlyInStopped stops it.
 */
#include "game/roles/Teleport.h"

#include "game/ammo/FlipbookProcedure.h"
#include "game/effects/FlipbookEffect.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/items/wands/HeroWand.h"
#include "game/roles/CommonRole.h"
#include "game/roles/EffectReceiver.h"
#include "game/roles/RoleAction.h"
#include "game/spells/IncollidableSpell.h"
#include "tree/ammo/Bullet.h"

namespace Zorvan::Game {

TeleportBehaviorLeaf::TeleportBehaviorLeaf()
    : flyInEffectPlayerLeaf(New<FFlipbookEffectPlayerLeaf>()), flyOutEffectPlayerLeaf(New<FFlipbookEffectPlayerLeaf>()),
      flyInEffectReceiver(New<FFlyInEffectReceiver>()), flyOutEffectReceiver(New<FFlyOutEffectReceiver>()),
      incollidableSpellLeaf(New<IncollidableSpellLeaf>()) {}

void TeleportBehaviorLeaf::Construct() {
    RoleBehaviorLeaf::Construct();
    for (FFlyEffectReceiver* receiver : std::array<FFlyEffectReceiver*, 2>{flyInEffectReceiver, flyOutEffectReceiver}) {
        receiver->teleportBehaviorPointer = this;
        receiver->rolePtr = GetCommonRole();
    }
    // Without an action define there are no hooks, so each check gets null.
    flyInEffectReceiver->CheckHook(actionDefine ? actionDefine->_flyIn : nullptr, "flyIn");
    flyOutEffectReceiver->CheckHook(actionDefine ? actionDefine->_flyOut : nullptr, "flyOut");
    ConstructLeaf(flyInEffectPlayerLeaf);
    ConstructLeaf(flyOutEffectPlayerLeaf);
    ConstructLeaf(incollidableSpellLeaf);
    flyInEffectPlayerLeaf->OnParticleEmitted().Add({this, &TeleportBehaviorLeaf::FlyInParticleEmitted});
    flyOutEffectPlayerLeaf->OnParticleEmitted().Add({this, &TeleportBehaviorLeaf::FlyOutParticleEmitted});
}

void TeleportBehaviorLeaf::FlyIn(Vec3 position, FProbe*, Callback<> stopped) {
    Node& pawn = GetOwner()->GetNode();
    pawn.SetPosition(position);
    // The place is taken after the move, so it belongs to the new position.
    FProbe* place = GetCommonRole()->PlaceProcedure(pawn);
    // The callback is stored before Play, so that it is in place even if the effect emits its
    // particle during that call.
    flyInEffectReceiver->flyStopped = std::move(stopped);
    if (actionDefine) flyInEffectPlayerLeaf->Play(actionDefine->_flyIn, place);
}

void TeleportBehaviorLeaf::FlyOut(FProbe* probe, Callback<> stopped) {
    // A second call during a flight returns here, so it neither replaces the stored callback nor
    // plays the effect again.
    if (flyingFlag) return;
    CommonRoleLeaf* role = GetCommonRole();
    role->GetCommonRoleBehavior()->Pause(probe);
    flyOutEffectReceiver->flyStopped = std::move(stopped);
    PlayFlyOutEffect(role->PlaceProcedure(GetOwner()->GetNode()));
    flyingFlag = true;
}

void TeleportBehaviorLeaf::PlayFlyOutEffect(FProbe* probe) {
    GetCommonRole()->GetBodyBehavior()->SetVisible(false);
    if (actionDefine) flyOutEffectPlayerLeaf->Play(actionDefine->_flyOut, probe);
    StopAllAbility();
    SetIncollidable(probe);
}

void TeleportBehaviorLeaf::StopAllAbility() {
    const Node& pivot = *GetCommonRole()->slotsData->_pivot;
    for (AmmoAbility* ammo : pivot.GetAllBelow<AmmoAbility>(false))
        if (BulletBranch* bullet = ammo->GetBulletObject(); bullet && IsLive(ammo)) bullet->Finish();
    for (HeroItemChunk* item : pivot.GetAllBelow<HeroItemChunk>(false)) {
        // An item may have a wand or a card, so both are tested for null.
        if (HeroWandBranch* wand = item->GetHeroWandBranch()) wand->Clear();
        if (CardBranch* card = item->GetCardBranch()) card->Clear();
    }
}

void TeleportBehaviorLeaf::SetIncollidable(FProbe* probe) { incollidableSpellLeaf->Play(probe); }
void TeleportBehaviorLeaf::FlyInStopped(FProbe* probe) { incollidableSpellLeaf->Stop(probe); }

void TeleportBehaviorLeaf::FlyInParticleEmitted(FlipbookParticleBranch* particle) {
    flyInEffectReceiver->Follow(particle);
}

void TeleportBehaviorLeaf::FlyOutParticleEmitted(FlipbookParticleBranch* particle) {
    flyOutEffectReceiver->Follow(particle);
}

} // namespace Zorvan::Game
