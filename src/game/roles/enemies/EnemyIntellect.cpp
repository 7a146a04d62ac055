/*
 * Builds and runs the patrol, chase and fight states of an enemy, and creates the matching
 * intellect from a source component. The component first hands its settings to the new leaf, then
 * Construct builds the states and transitions, and Start selects the patrol. Warrior and archer
 * share this machine.
 */
#include "game/roles/enemies/EnemyIntellect.h"

#include "engine/core/Describe.h"
#include "game/roles/enemies/Enemy.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonIntellectSourceBranch, DungeonIntellectSourceBranch, EnemyIntellectSourceBranch);
ZORVAN_FIELDS(WarriorEnemyIntellectSourceBranch, _patrol, _chase, fight);
ZORVAN_FIELDS(ArcherEnemyIntellectSourceBranch, patrol, chase, fight, retreat);

EnemyBranch* EnemyIntellectLeaf::GetEnemy() const { return Cast<EnemyBranch>(GetObject()); }

void WarriorEnemyIntellectLeaf::Construct() {
    EnemyIntellectLeaf::Construct();
    // A virtual call: for an archer it runs the override, which needs `retreat` to be set by then.
    BuildStateMachine();
}

void WarriorEnemyIntellectLeaf::BuildStateMachine() {
    EnemyIntellectLeaf::BuildStateMachine();
    for (IntellectState* state : GetStates()) {
        // Set first, so a state can already reach its intellect while it is being constructed.
        state->intellectPointer = this;
        ConstructLeaf(state);
    }
    // All transitions of a state are checked every frame in this order. If several happen in the same frame, the last
    // one counts.
    patrolState->AddTransit<TargetDetectIntellectTransit>(chaseState);
    patrolState->AddTransit<HurtIntellectTransit>(chaseState);
    targetLostTransit = chaseState->AddTransit<TargetLostIntellectTransit>(patrolState);
    chaseState->AddTransit<TargetLockIntellectTransit>(fightState);
    // Added last so that death wins: if the hero dies within range, the enemy goes back to its
    // patrol instead of entering the fight.
    chaseState->AddTransit<TargetDeadIntellectTransit>(patrolState);
    fightState->AddTransit<TargetEscapeIntellectTransit>(chaseState);
    fightState->AddTransit<TargetDeadIntellectTransit>(patrolState);
}

void WarriorEnemyIntellectLeaf::Init(FProbe* probe) {
    EnemyIntellectLeaf::Init(probe);
    for (IntellectState* state : GetStates()) state->Init(probe);
}

void WarriorEnemyIntellectLeaf::Clear(FProbe* probe) {
    EnemyIntellectLeaf::Clear(probe);
    for (IntellectState* state : GetStates()) state->Clear(probe);
}

void WarriorEnemyIntellectLeaf::Start(FProbe* probe) {
    currentState = patrolState;
    EnemyIntellectLeaf::Start(probe);
}

void WarriorEnemyIntellectLeaf::Update(float deltaTime, FProbe* probe) {
    // Skips the base update and the Idle calls alike.
    if (!GetEnemy()->GetEnemyBehavior()->IsControllable()) return;
    EnemyIntellectLeaf::Update(deltaTime, probe);
    // Idle reaches the inactive states too, not just the current one.
    for (IntellectState* state : GetStates()) state->Idle(deltaTime, probe);
}

void WarriorEnemyIntellectLeaf::Hurt(FProbe* probe) {
    // A hit gives the enemy the full time again before it loses the hero.
    targetLostTransit->ResetTimer();
    if (currentState == fightState) fightState->Hurt(probe);
}

void ArcherEnemyIntellectLeaf::BuildStateMachine() {
    WarriorEnemyIntellectLeaf::BuildStateMachine();
    // The retreat is a behaviour inside the fight state, so it needs no state or transition of its
    // own.
    GetFight()->GetRetreatBehavior()->thisData = retreat;
}

// The leaf receives pointers into this component, not copies, so the component must outlive it.
// They must be set before Construct, where the states read them.
IntellectLeaf* WarriorEnemyIntellectSourceBranch::CreateIntellectLeaf(SkillLeaf* leaf, FProbe*) {
    auto* mind = NewFor<WarriorEnemyIntellectLeaf>(leaf);
    mind->SetPatrol(&_patrol);
    mind->SetChase(&_chase);
    mind->SetFightData(&fight);
    return mind;
}

IntellectLeaf* ArcherEnemyIntellectSourceBranch::CreateIntellectLeaf(SkillLeaf* leaf, FProbe*) {
    auto* mind = NewFor<ArcherEnemyIntellectLeaf>(leaf);
    mind->SetPatrol(&patrol);
    mind->SetChase(&chase);
    mind->SetFightData(&fight);
    mind->retreat = &retreat;
    return mind;
}

} // namespace Zorvan::Game
