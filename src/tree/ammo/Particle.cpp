#include "tree/ammo/Particle.h"

#include "engine/core/Describe.h"
#include "tree/spell/Delay.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(ParticleLeaf) {}
ZORVAN_DESCRIBE(ParticleBranch) {}
ZORVAN_DESCRIBE(AffectorNativeLeaf) {}

void AffectorNativeLeaf::SetUp() {
    AffectorLeaf::SetUp();
    MakeProcedures();
}

void ParticleLeaf::Construct() {
    AmmoLeaf::Construct();
    GetAmmoContext()->SetObject(GetObject());
}

void ParticleLeaf::Init(FProbe* probe) {
    AmmoLeaf::Init(probe);
    if (affectorPointer) affectorPointer->Init(probe);
}

void ParticleLeaf::Clear(FProbe* probe) {
    if (timerPointer) timerPointer->Clear(probe);
    if (affectorPointer) affectorPointer->Clear(probe);
    GetAmmoContext()->Clear();
    AmmoLeaf::Clear(probe);
}

void ParticleLeaf::Spawned(FProbe* probe) {
    if (IsPaused()) return SetPaused(false);
    ExecuteEmit(probe);
    SpellLeaf* driver = affectorPointer;
    if (!driver && durationValue > 0.001f) driver = timerPointer;
    if (!driver) return;
    GetAmmoContext()->CaptureCreatorParent();
    driver->Play(GetAmmoContext());
}

void ParticleLeaf::Started(FProbe* probe) {
    if (affectorPointer) affectorPointer->Start(probe);
}

void ParticleLeaf::Finish(FProbe* probe) {
    if (timerPointer) timerPointer->StopTimer(probe);
    Finished(probe);
}

void ParticleLeaf::Finished(FProbe* probe) {
    if (affectorPointer) affectorPointer->Finish(probe);
}
void ParticleLeaf::Stop(FProbe* probe) {
    if (affectorPointer) affectorPointer->Stop(probe);
}
void ParticleLeaf::Stopped(FProbe* probe) {
    if (affectorPointer) affectorPointer->Stop(probe);
}

DelaySpellLeaf* ParticleLeaf::CreateTimer() {
    timerPointer = New<DelaySpellNativeLeaf>();
    timerPointer->SetObject(GetObject());
    timerPointer->SetDuration(durationValue);
    timerPointer->Construct();
    timerPointer->OnStop()->Native().Add({this, &ParticleLeaf::TimerFinished});
    return timerPointer;
}

void ParticleLeaf::SetAffector(AffectorLeaf* affector) {
    affectorPointer = affector;
    if (!affector) return;
    if (auto* ticker = affector->As<PeriodTickerLeaf>(); ticker && ticker->OnTick())
        ticker->OnTick()->BindDelegate({this, &ParticleLeaf::Ticked});
    if (affector->OnStop()) affector->OnStop()->BindDelegate({this, &ParticleLeaf::AffectorFinished});
}

void ParticleLeaf::CreateDefaultAffector() {
    auto* affector = New<AffectorNativeLeaf>();
    affector->SetObject(GetObject());
    affector->Construct();
    SetAffector(affector);
}

EAffectFlag ParticleLeaf::GetAffectFlag() const {
    if (timerPointer) return timerPointer->GetAffectFlag();
    return affectorPointer ? affectorPointer->GetAffectFlag() : EAffectFlag::idle;
}

float ParticleLeaf::GetTime() const {
    if (timerPointer) return timerPointer->GetTime();
    return affectorPointer ? affectorPointer->GetTime() : 0;
}

void ParticleLeaf::SetTime(float value) {
    if (timerPointer) timerPointer->SetTime(value);
    if (affectorPointer) affectorPointer->SetTime(value);
}

void ParticleLeaf::SetPaused(bool value) {
    if (affectorPointer) affectorPointer->SetPaused(value);
}

} // namespace Zorvan::Game
