/*
 * Runs the effects and spells for a role's birth, death and hits. ConstructAction fills the
 * procedures from actionDefine and must run before they are performed. For birth and death, a
 * handler is attached to the effect player, the procedure is performed, and the first emitted
 * particle is handed to the matching receiver, which follows it. Clear undoes this so that the
 * role can be used again. The battle variant adds hurt reactions and the test for whether a hit
 * interrupts the role.
 */
#include "game/roles/SurviveBehavior.h"

#include "game/ammo/AmmoTarget.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/damage/DungeonDamage.h"
#include "game/effects/FlipbookEffect.h"
#include "game/roles/BattleRole.h"
#include "game/roles/EffectReceiver.h"
#include "game/roles/RoleAction.h"

namespace Zorvan::Game {

SurviveBehaviorLeaf::SurviveBehaviorLeaf()
    : bornProcedureLeaf(NewHook<FFlipbookProcedure>()), deadProcedureLeaf(NewHook<FFlipbookProcedure>()),
      bornEffectReceiver(New<FRoleBornEffectReceiver>()), deadEffectReceiver(New<FRoleDeadEffectReceiver>()) {}

void SurviveBehaviorLeaf::Construct() {
    RoleBehaviorLeaf::Construct();
    bornEffectReceiver->rolePtr = GetCommonRole();
    deadEffectReceiver->rolePtr = GetCommonRole();
}

void SurviveBehaviorLeaf::Init(FProbe* probe) {
    RoleBehaviorLeaf::Init(probe);
    aliveFlag = false;
}

void SurviveBehaviorLeaf::Clear(FProbe* probe) {
    // Handlers are removed before the receivers let go, so that a late particle cannot make a
    // receiver follow again.
    StopWaitingForParticles();
    bornEffectReceiver->Unfollow();
    deadEffectReceiver->Unfollow();
    aliveFlag = false;
    for (FProcedure* procedure : {bornProcedureLeaf, deadProcedureLeaf})
        for (SpellLeaf* spell : procedure->spellLeafList)
            if (spell) spell->Clear(probe);
    RoleBehaviorLeaf::Clear(probe);
}

void SurviveBehaviorLeaf::ConstructAction() {
    // Both receivers are checked even without actionDefine; they then get null as the hook.
    bornEffectReceiver->CheckHook(actionDefine ? actionDefine->_born : nullptr, "born");
    deadEffectReceiver->CheckHook(actionDefine ? actionDefine->_dead : nullptr, "dead");
    if (!actionDefine) return;
    CommonRoleLeaf* role = GetCommonRole();
    bornProcedureLeaf->SetEffectPlayer(role->GetBornEffectPlayer());
    actionDefine->_born->CreateAction(bornProcedureLeaf, role, nullptr);
    deadProcedureLeaf->SetEffectPlayer(role->GetDeadEffectPlayer());
    actionDefine->_dead->CreateAction(deadProcedureLeaf, role, nullptr);
}

void SurviveBehaviorLeaf::Born(FProbe*) { PlayBornEffect(GetCommonRole()->PlaceProcedure(GetObject()->GetNode())); }

// Skips the born effect and starts the role at once. The body must be visible before
// InitAnimationState, because the animator resets its parameters when the body's node becomes
// active.
void SurviveBehaviorLeaf::BornImmediate(FProbe* probe) {
    CommonRoleLeaf* role = GetCommonRole();
    role->GetBodyBehavior()->SetVisible(true);
    role->GetBodyModel()->InitAnimationState();
    role->Start(probe);
}

// Buffs are stopped before the death effect plays. The effect is placed at the pivot, whereas Born
// uses the node of the role's object.
void SurviveBehaviorLeaf::Finish(FProbe* probe) {
    CommonRoleLeaf* role = GetCommonRole();
    role->GetBuffBoard()->StopBuffs(probe);
    PlayDeadEffect(role->PlaceProcedure(*role->slotsData->_pivot));
}

void SurviveBehaviorLeaf::PlayBornEffect(FProbe* probe) {
    FFlipbookEffectPlayerLeaf* player = bornProcedureLeaf->GetEffectPlayer();
    if (player && actionDefine->_born->HasEffect()) {
        GetCommonRole()->GetBodyBehavior()->SetVisible(false);
        // Must be attached before Perform, otherwise a particle emitted during Perform would be
        // missed.
        player->OnParticleEmitted().Add({this, &SurviveBehaviorLeaf::BornParticleEmitted});
    }
    bornProcedureLeaf->Perform(probe);
}

void SurviveBehaviorLeaf::PlayDeadEffect(FProbe* probe) {
    // A role can die while its born particle is still awaited. Without this, that particle could
    // still attach the born receiver to a dying role.
    StopWaitingForParticles();
    FFlipbookEffectPlayerLeaf* player = deadProcedureLeaf->GetEffectPlayer();
    if (player && actionDefine->_dead->HasEffect()) {
        GetCommonRole()->GetBodyBehavior()->SetDeadState(true);
        player->OnParticleEmitted().Add({this, &SurviveBehaviorLeaf::DeadParticleEmitted});
    }
    deadProcedureLeaf->Perform(probe);
}

void SurviveBehaviorLeaf::BornParticleEmitted(FlipbookParticleBranch* particle) {
    // Makes the handler work once: the receiver follows the first particle, and later ones from
    // the same player are ignored.
    StopWaitingForParticles();
    bornEffectReceiver->Follow(particle);
}

void SurviveBehaviorLeaf::DeadParticleEmitted(FlipbookParticleBranch* particle) {
    StopWaitingForParticles();
    deadEffectReceiver->Follow(particle);
}

// Detaches both handlers, whichever was attached. The pairs of object and method must match those
// given to Add, or the handlers stay attached.
void SurviveBehaviorLeaf::StopWaitingForParticles() {
    if (FFlipbookEffectPlayerLeaf* player = bornProcedureLeaf->GetEffectPlayer())
        player->OnParticleEmitted().Remove({this, &SurviveBehaviorLeaf::BornParticleEmitted});
    if (FFlipbookEffectPlayerLeaf* player = deadProcedureLeaf->GetEffectPlayer())
        player->OnParticleEmitted().Remove({this, &SurviveBehaviorLeaf::DeadParticleEmitted});
}

BattleSurviveBehaviorLeaf::BattleSurviveBehaviorLeaf()
    : effectEmitterLeaf(New<FFlipbookEffectPlayerLeaf>()), hurtProcedureLeaf(NewHook<FProcedure>()) {}

void BattleSurviveBehaviorLeaf::Construct() {
    SurviveBehaviorLeaf::Construct();
    ConstructLeaf(effectEmitterLeaf);
}

void BattleSurviveBehaviorLeaf::Init(FProbe* probe) {
    SurviveBehaviorLeaf::Init(probe);
    effectEmitterLeaf->Init(probe);
    for (SpellLeaf* spell : hurtProcedureLeaf->initSpellLeafList) spell->Init(probe);
}

void BattleSurviveBehaviorLeaf::ConstructAction() {
    SurviveBehaviorLeaf::ConstructAction();
    if (actionDefine) actionDefine->_hurt->CreateAction(hurtProcedureLeaf, GetCommonRole(), nullptr);
}

void BattleSurviveBehaviorLeaf::Hurt(FAmmoTargetProbeContext* context) {
    // Damage that is not immediate causes neither the hurt effect nor the hurt spells.
    if (!context->GetDamage()->IsImmediate()) return;
    PlayHurtEffect(context);
    hurtProcedureLeaf->Perform(context);
}

void BattleSurviveBehaviorLeaf::PlayHurtEffect(FProbe* probe) {
    if (actionDefine) effectEmitterLeaf->Play(actionDefine->_hurt, probe);
}

bool BattleSurviveBehaviorLeaf::JudgePoiseBreak(const FDungeonDamage* damage) const {
    const float poise = GetBattleRole()->GetRoleState()->GetPoiseHealth();
    // The damage must exceed the poise: with a poise of 10, damage of 10 does not interrupt but 11
    // does. With a poise of 0, any positive poise damage interrupts, and a negative poise rules it
    // out.
    return poise >= 0 && damage->GetPoiseDamage() > poise;
}

BattleRoleLeaf* BattleSurviveBehaviorLeaf::GetBattleRole() const { return Cast<BattleRoleLeaf>(GetCommonRole()); }

} // namespace Zorvan::Game
