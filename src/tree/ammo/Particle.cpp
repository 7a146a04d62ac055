/*
 * Runs a particle's life from spawn to end, driven by an affector or, without one, by a timer.
 * Spawned plays the driver, whose onStop hook leads through AffectorFinished or TimerFinished to
 * Finished. Init must run before each new life, because it resets the two flags that record the
 * end of the last one.
 */
#include "tree/ammo/Particle.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "tree/spell/DelaySpell.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ParticleBranch) { DescribePhases(type); }

void ParticleLeaf::Init(FProbe* probe) {
    AmmoLeaf::Init(probe);
    isFinished = hasAffectorStopped = false;
    if (timerPointer) timerPointer->Init(probe); // removes the listeners of the particle's previous life
    if (affectorPointer) affectorPointer->Init(probe);
}

void ParticleLeaf::Clear(FProbe* probe) {
    isFinished = true;
    if (timerPointer) timerPointer->Clear(probe);
    if (affectorPointer) affectorPointer->Clear(probe);
    GetAmmoContext()->Clear();
    GetAmmoContext()->SetParent(nullptr); // otherwise the contexts of reused ammo would pile up
    AmmoLeaf::Clear(probe);
}

void ParticleLeaf::Spawned(FProbe* probe) {
    if (IsPaused()) return SetPaused(false);
    ExecuteEmit(probe);
    SpellLeaf* driver = affectorPointer;
    // The timer drives the particle only without an affector and above 0.001 seconds: a duration
    // of 0.5 plays it, while 0 plays nothing.
    if (!driver && durationValue > 0.001f) driver = timerPointer;
    if (!driver || IsOver()) return; // the emit hook may have ended the particle
    GetAmmoContext()->CaptureCreatorParent();
    driver->Play(GetAmmoContext());
}

void ParticleLeaf::Started(FProbe* probe) {
    if (affectorPointer && !affectorPointer->IsIdling()) affectorPointer->Start(probe);
}

void ParticleLeaf::Finish(FProbe* probe) {
    if (timerPointer && timerPointer->IsPlaying())
        timerPointer->StopTimer(probe); // the timer then calls Finished
    else
        Finished(probe);
}

void ParticleLeaf::Finished(FProbe* probe) {
    isFinished = true;
    // Finished can run twice in one life, so an affector that is already fading or stopped must
    // not be finished again.
    if (affectorPointer && !affectorPointer->IsFading() && !affectorPointer->IsStopped())
        affectorPointer->Finish(probe);
}

// The qualified name makes this a non-virtual call, so Stop does not reach a subclass's override
// of Stopped.
void ParticleLeaf::Stop(FProbe* probe) { ParticleLeaf::Stopped(probe); }

void ParticleLeaf::Stopped(FProbe* probe) {
    if (affectorPointer && !hasAffectorStopped) affectorPointer->Stop(probe);
}

void ParticleLeaf::TimerFinished(FProbe* probe) {
    if (auto* branch = Cast<AmmoBranch>(GetObject()))
        branch->WhileHeld([&] { Finished(probe); });
    else
        Finished(probe);
}

void ParticleLeaf::AffectorFinished(FProbe* probe) {
    // Set before Finished can run, so that a call to Stopped from there does not stop the affector
    // again.
    hasAffectorStopped = true;
    TimerFinished(probe);
}

DelaySpellLeaf* ParticleLeaf::CreateTimer() {
    if (timerPointer) timerPointer->Clear(); // otherwise it would keep running and end the particle too soon
    timerPointer = NewLeaf<DelaySpellNativeLeaf>();
    // The duration is copied here, so a later change of durationValue does not reach this timer.
    timerPointer->durationValue = durationValue;
    Listen(timerPointer->onStop, {this, &ParticleLeaf::TimerFinished});
    return timerPointer;
}

void ParticleLeaf::SetAffector(AffectorLeaf* affector) {
    affectorPointer = affector;
    if (!affector) return;
    ZORVAN_ASSERT(affector->onStop); // without this hook the particle would never end
    if (auto* ticker = affector->As<PeriodTickerLeaf>()) Listen(ticker->onTick, {this, &ParticleLeaf::Ticked});
    Listen(affector->onStop, {this, &ParticleLeaf::AffectorFinished});
}

void ParticleLeaf::Listen(FProcedure* hook, const ProcedureDelegate& listener) {
    // Setting the same affector twice adds its listener once. Otherwise one stop would call
    // AffectorFinished twice.
    if (hook && !hook->NativeData().Contains(listener)) hook->NativeData().Add(listener);
}

void ParticleLeaf::CreateDefaultAffector() { SetAffector(NewLeaf<AffectorNativeLeaf>()); }

bool ParticleLeaf::IsOver() const {
    const Chunk* owner = GetOwner();
    return isFinished || (owner && owner->IsRuined());
}

EAffectFlag ParticleLeaf::GetAffectFlag() const {
    if (timerPointer) return timerPointer->GetAffectFlag();
    // With neither timer nor affector the particle counts as idle, so IsPlaying returns true and
    // IsCleared false.
    return affectorPointer ? affectorPointer->affectFlagValue : EAffectFlag::idle;
}

float ParticleLeaf::GetTime() const {
    if (timerPointer) return timerPointer->timeValue;
    return affectorPointer ? affectorPointer->GetTime() : 0;
}

void ParticleLeaf::SetTime(float value) {
    if (timerPointer) timerPointer->timeValue = value;
    if (affectorPointer) affectorPointer->SetTime(value);
}

void ParticleLeaf::SetPaused(bool value) {
    // Without an affector this has no effect, and IsPaused stays false even while a timer runs.
    if (affectorPointer) affectorPointer->pauseFlagValue = value;
}

} // namespace Zorvan::Game
