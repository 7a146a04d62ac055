/*
 * Shows a particle as a warning for a random time and then acts, for example by firing a shot from
 * the same place. Both Play overloads spawn the particle through the player controller's emitter
 * and pass it to EmitParticle, which sets a timer. When the timer stops, ParticleStopped fires the
 * shot if there is a barrel, runs the stop procedure and removes the particle. `warnings` lists
 * the particles whose timers still run, so that Withdraw can remove them early.
 */
#include "game/effects/Indicator.h"

#include "engine/core/Describe.h"
#include "game/ammo/FlipbookParticle.h"
#include "game/effects/FlipbookEffectEmitter.h"
#include "game/emitters/ParticleBarrelData.h"
#include "game/items/wands/BattleWand.h"
#include "game/player/CommonPlayerController.h"
#include "tree/spell/DelaySpell.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FIndicatorEffectHighData, duration);
ZORVAN_FIELDS(FIndicatorEffectData, duration, poseSpeed, ruinOnStop, high);
ZORVAN_DESCRIBE(IndicatorEffectSourceBranch) {
    ZORVAN_OPTIONAL(indicator, onEmit, onStop);
    type.Main("indicator");
}

float FIndicatorEffectData::RandDuration() const { return RandFloat::GetRand(duration, high.duration); }

// Both hooks know their player before CreateEffect adds actions to them.
FIndicatorEffectPlayerLeaf::FIndicatorEffectPlayerLeaf()
    : emitProcedureLeaf(NewHook<FFlipbookProcedure>()), stopProcedureLeaf(NewHook<FFlipbookProcedure>()) {
    emitProcedureLeaf->SetEffectPlayer(this);
    stopProcedureLeaf->SetEffectPlayer(this);
}

void FIndicatorEffectPlayerLeaf::Play(FProbe* probe) {
    auto* controller = CommonPlayerControllerBranch::Get();
    if (auto* particle = controller ? SpawnParticle(*controller->GetFlipbookEffect(), *indicatorData, probe) : nullptr)
        EmitParticle(particle, probe);
}

void FIndicatorEffectPlayerLeaf::Play(const FTransform& transform, Node* attachSlot, FProbe* probe) {
    auto* controller = CommonPlayerControllerBranch::Get();
    if (!controller) return;
    FTransform place = transform;
    // EmitShot subtracts this offset again. With an offset of 2 upwards, a warning for height 0
    // appears at height 2, and its shot starts at height 0.
    place.position += indicatorData->_barrel->worldMuzzlePosition;
    if (auto* particle = SpawnParticle(*controller->GetFlipbookEffect(), *indicatorData, place, attachSlot, probe))
        EmitParticle(particle, probe);
}

void FIndicatorEffectPlayerLeaf::EmitParticle(FlipbookParticleBranch* particle, FProbe* probe) {
    ForgetPastWarnings();
    warnings.push_back(particle);
    FlipbookParticleLeaf& leaf = *particle->GetLeaf();
    // The particle and its timer must get the same random duration, so it is drawn once and
    // copied.
    leaf.durationValue = indicatorData->RandDuration();
    DelaySpellLeaf* timer = leaf.GetTimer() ? leaf.GetTimer() : leaf.CreateTimer();
    timer->durationValue = leaf.durationValue;
    // The callback is also the mark by which ForgetPastWarnings recognizes a warning of this
    // player.
    timer->onStop->Native().Add({this, &FIndicatorEffectPlayerLeaf::ParticleStopped});
    particle->Spawned(probe);
    emitProcedureLeaf->Perform(probe);
    ExecuteParticleEmitted(particle);
}

void FIndicatorEffectPlayerLeaf::ParticleStopped(FProbe* probe) {
    auto* particle = probe ? Cast<FlipbookParticleBranch>(probe->GetObject()) : nullptr;
    if (!particle) return;
    AmmoBranch* shot = barrelPtr ? EmitShot(particle->GetNode(), probe) : nullptr;
    // Without a barrel there is no shot, and the end of the warning only returns the wand's pose
    // to normal speed.
    if (!barrelPtr && wandPtr) wandPtr->SetPoseSpeed(1);
    stopProcedureLeaf->Perform(probe);

    AffectorLeaf* affector = shot && indicatorData->ruinOnStop ? shot->GetLeaf()->GetAffector() : nullptr;
    // If the shot has an affector to wait for, the warning stays visible until that affector
    // stops. In all other cases it is removed at once.
    if (affector && affector->onStop)
        affector->onStop->Native().Add(
            {particle, static_cast<void (FlipbookParticleBranch::*)()>(&FlipbookParticleBranch::Ruin)});
    else
        particle->Ruin();
}

void FIndicatorEffectPlayerLeaf::Withdraw() {
    // Warnings that are over must go first. Otherwise their particles would be ruined again, and
    // the pose speed would be reset although nothing is pending.
    ForgetPastWarnings();
    if (wandPtr && !warnings.empty()) wandPtr->SetPoseSpeed(1);
    for (FlipbookParticleBranch* warning : warnings) warning->Ruin();
    warnings.clear();
}

// A warning is pending only while its particle exists, its timer runs, and the timer still reports
// to this player. The last test rules out a particle whose timer now serves someone else.
void FIndicatorEffectPlayerLeaf::ForgetPastWarnings() {
    std::erase_if(warnings, [this](const FlipbookParticleBranch* warning) {
        const DelaySpellLeaf* timer = warning ? warning->GetLeaf()->GetTimer() : nullptr;
        return !timer || !timer->IsPlaying() ||
               !timer->onStop->Native().Contains({this, &FIndicatorEffectPlayerLeaf::ParticleStopped});
    });
}

AmmoBranch* FIndicatorEffectPlayerLeaf::EmitShot(const Node& warning, FProbe* probe) {
    FTransform place(warning);
    place.position -= indicatorData->_barrel->worldMuzzlePosition;
    const AmmoAbility* shot = barrelPtr->EmitAmmo(barrelPtr->GetAmmoClass(), place, warning.GetParent(), probe);
    // The ammo may already be gone when EmitAmmo returns. Null then makes ParticleStopped remove
    // the warning at once.
    return IsLive(shot) ? shot->GetAmmoRoot() : nullptr;
}

// Both procedures exist from the start, because DataLoaded and CreateEffect use them without a
// test for null.
IndicatorEffectSourceBranch::IndicatorEffectSourceBranch()
    : onEmit(New<FFlipbookProcedureSourceData>()), onStop(New<FFlipbookProcedureSourceData>()) {}

void IndicatorEffectSourceBranch::DataLoaded() {
    EffectSourceBranch::DataLoaded();
    indicator->LoadData();
    onEmit->LoadData();
    onStop->LoadData();
}

FIndicatorEffectPlayerLeaf* IndicatorEffectSourceBranch::CreateEffect(SkillLeaf* leaf, FProbe* probe) {
    auto* player = NewFor<FIndicatorEffectPlayerLeaf>(leaf);
    player->indicatorData = indicator;
    onEmit->CreateAction(player->OnEmit(), leaf, probe);
    onStop->CreateAction(player->OnStop(), leaf, probe);
    player->Construct();
    return player;
}

} // namespace Zorvan::Game
