/*
 * Ties an enemy's life cycle to one intellect leaf, created in Construct and used without a null
 * check by the other methods. Init, Update and Started run the base class first and the intellect
 * after it. Finished turns this order around.
 */
#include "game/roles/enemies/EnemyBehavior.h"

#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyIntellect.h"
#include "game/roles/enemies/EnemySource.h"

namespace Zorvan::Game {

void EnemyBehaviorLeaf::Construct() {
    BattleRoleBehaviorLeaf::Construct();
    if (EnemyIntellectSourceBranch* source = GetEnemyBranch()->GetEnemySource()->_intellect)
        intellectPointer = Cast<EnemyIntellectLeaf>(source->CreateIntellectLeaf(this, nullptr));
    // Also taken if the source's leaf is null or of another type, so the pointer is set in each
    // case.
    if (!intellectPointer) intellectPointer = NewFor<EnemyIntellectLeaf>(this);
    ConstructLeaf(intellectPointer);
}

void EnemyBehaviorLeaf::Init(FProbe* probe) {
    BattleRoleBehaviorLeaf::Init(probe);
    intellectPointer->Init(probe);
}

void EnemyBehaviorLeaf::Update(float deltaTime, FProbe* probe) {
    BattleRoleBehaviorLeaf::Update(deltaTime, probe);
    intellectPointer->Update(deltaTime, probe);
}

void EnemyBehaviorLeaf::Started(FProbe* probe) {
    BattleRoleBehaviorLeaf::Started(probe);
    Resume(probe);
    intellectPointer->Start(probe);
}

void EnemyBehaviorLeaf::Finished(FProbe* probe) {
    intellectPointer->Finished(probe);
    BattleRoleBehaviorLeaf::Finished(probe);
    // Cleared last, so the base class's Finished still meets an intellect with its state intact.
    intellectPointer->Clear(probe);
}

EnemyBranch* EnemyBehaviorLeaf::GetEnemyBranch() const { return Cast<EnemyBranch>(GetObject()); }
EnemyLeaf* EnemyBehaviorLeaf::GetEnemy() const { return GetEnemyBranch()->GetEnemy(); }

} // namespace Zorvan::Game
