/*
 * Moves an affector through its phases and plays the hook of each. Started and Finished set the
 * phase before their hook runs, so the hook sees the new phase and may change it. Stopped sets its
 * phase only after the base call.
 */
#include "tree/spell/Affector.h"

#include "engine/core/Describe.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AffectorSourceBranch);
ZORVAN_DESCRIBE(AffectorBranch) {
    type.Method("Start", &AffectorBranch::StartPlay);
    ZORVAN_METHODS(Finish);
}

void AffectorLeaf::MakeProcedures() {
    onPlay = NewProcedure();
    onStart = NewProcedure();
    onFinish = NewProcedure();
    onStop = NewProcedure();
}

void AffectorNativeLeaf::SetUp() {
    AffectorLeaf::SetUp();
    MakeProcedures();
}

void AffectorLeaf::Construct() {
    TaskSpellLeaf::Construct();
    ConstructProcedure(onStart);
    ConstructProcedure(onFinish);
}

void AffectorLeaf::Init(FProbe* probe) {
    TaskSpellLeaf::Init(probe);
    InitProcedure(onStart, probe);
    InitProcedure(onFinish, probe);
}

void AffectorLeaf::Clear(FProbe* probe) {
    // Reset before the base call, so IsCleared is already true while the base class clears.
    affectFlagValue = EAffectFlag::none;
    pauseFlagValue = false;
    isStopping = false;
    TaskSpellLeaf::Clear(probe);
}

void AffectorLeaf::Play(FProbe* probe) {
    // A paused affector keeps its phase: if it was idle, it stays idle and does not return to
    // appear.
    if (pauseFlagValue) {
        pauseFlagValue = false;
        return;
    }
    affectFlagValue = EAffectFlag::appear;
    isStopping = false;
    TaskSpellLeaf::Play(probe);
}

void AffectorLeaf::Started(FProbe* probe) {
    affectFlagValue = EAffectFlag::idle;
    ExecuteStart(probe);
}

void AffectorLeaf::Finished(FProbe* probe) {
    affectFlagValue = EAffectFlag::fade;
    ExecuteFinish(probe);
}

void AffectorLeaf::Stopped(FProbe* probe) {
    // The call below plays the stop hook. If the hook clears this affector or plays it again, isStopping becomes false,
    // and the affector keeps its new phase.
    isStopping = true;
    TaskSpellLeaf::Stopped(probe);
    // Reads and resets the flag in one step. False means that the phase was reset during the call,
    // so writing stop here would overwrite it.
    if (!std::exchange(isStopping, false)) return;
    affectFlagValue = EAffectFlag::stop;
    // A pause left over from this run would make the next Play only resume.
    pauseFlagValue = false;
}

void AffectorBranch::StartPlay(FProbe* probe) {
    if (AffectorLeaf* leaf = GetLeaf()) leaf->Start(probe);
}

void AffectorBranch::Finish(FProbe* probe) {
    if (AffectorLeaf* leaf = GetLeaf()) leaf->Finish(probe);
}

} // namespace Zorvan::Game
