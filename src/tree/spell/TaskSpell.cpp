/*
 * Takes a task's stop hook through construction and initialisation, each time after the base
 * class, and passes a component's stop calls on to its leaf.
 */
#include "tree/spell/TaskSpell.h"

#include "engine/core/Describe.h"
#include "tree/base/Procedure.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(TaskSpellSourceBranch);
ZORVAN_DESCRIBE(TaskSpellBranch) { ZORVAN_METHODS(Stop); }
ZORVAN_FIELDS(FTaskCase, onPlay, onStop);

void TaskSpellLeaf::Construct() {
    SpellLeaf::Construct();
    ConstructProcedure(onStop);
}

void TaskSpellLeaf::Init(FProbe* probe) {
    SpellLeaf::Init(probe);
    InitProcedure(onStop, probe);
}

void TaskSpellBranch::Stop(FProbe* probe) {
    // Without a leaf, nothing happens. The leaf's Stop is virtual, so the subclass decides when
    // Stopped plays the hook.
    if (TaskSpellLeaf* leaf = GetLeaf()) leaf->Stop(probe);
}

void TaskSpellBranch::Stopped(FProbe* probe) {
    if (TaskSpellLeaf* leaf = GetLeaf()) leaf->Stopped(probe);
}

FTaskCase::FTaskCase() : onPlay(New<FProcedureSourceData>()), onStop(New<FProcedureSourceData>()) {}

void FTaskCase::LoadData() {
    onPlay->LoadData();
    onStop->LoadData();
}

} // namespace Zorvan::Game
