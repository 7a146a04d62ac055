/*
 * Runs a state machine whose current state is held by IntellectLeaf. Start enters that state, and
 * Update lets its transits listen before the state itself is updated. A transit that fires calls
 * its own Transit function, which switches the shared currentState. States and transits find the
 * machine through the branch they belong to.
 */
#include "tree/pawn/Intellect.h"

#include "engine/core/Describe.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(IntellectBranch, IntellectConcreteBranch, IntellectSourceBranch);

namespace {

/// Sets `intellect` to the leaf of the IntellectBranch to which `leaf` belongs. If `leaf` belongs to no
/// IntellectBranch, `intellect` stays unchanged.
void TakeIntellect(const Leaf& leaf, IntellectLeaf*& intellect) {
    if (auto* branch = Cast<IntellectBranch>(leaf.GetObject())) intellect = branch->GetLeaf();
}

} // namespace

void IntellectLeaf::Start(FProbe* probe) {
    if (currentState) currentState->Enter(probe);
}

void IntellectLeaf::Update(float deltaTime, FProbe* probe) {
    if (!currentState) return;
    currentState->Transit(deltaTime, probe);
    // A transit may have changed currentState, even to null, so it is read again. A new state gets
    // its first update in the same frame.
    if (currentState) currentState->Update(deltaTime, probe);
}

void IntellectTransit::Construct() {
    Leaf::Construct();
    TakeIntellect(*this, intellectPointer);
}

void IntellectTransit::Transit(FProbe* probe) {
    IntellectState* current = intellectPointer ? intellectPointer->currentState : nullptr;
    if (!current) return;
    // The old state's transits are cleared before those of the next state are initialised, which
    // also holds if a state leads back to itself. A null destineState stops the machine: Update
    // then returns at once until a state is set.
    current->Exit(probe);
    intellectPointer->currentState = destineState;
    if (destineState) destineState->Enter(probe);
}

void IntellectState::Construct() {
    SkillLeaf::Construct();
    TakeIntellect(*this, intellectPointer);
}

void IntellectState::Enter(FProbe* probe) {
    for (IntellectTransit* transit : transitList) transit->Init(probe);
}
void IntellectState::Transit(float deltaTime, FProbe* probe) {
    // Listen must not add or remove transits of this state, since a change to the vector would
    // invalidate this loop.
    for (IntellectTransit* transit : transitList) transit->Listen(deltaTime, probe);
}
void IntellectState::Exit(FProbe* probe) {
    for (IntellectTransit* transit : transitList) transit->Clear(probe);
}

void IntellectState::RemoveTransit(IntellectTransit* transit) { RemoveFirst(transitList, transit); }

} // namespace Zorvan::Game
