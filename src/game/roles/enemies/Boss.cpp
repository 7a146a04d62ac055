/*
 * Adjusts the life of an enemy for a boss: it is incollidable from Spawned to Started, and its
 * pawn outlives its death.
 */
#include "game/roles/enemies/Boss.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BossPawnChunk, BossBranch, BossModelBranch);

void BossBranch::Spawned(FProbe* probe) {
    EnemyBranch::Spawned(probe);
    GetEnemySurvive()->SetIncollidable(incollidableLeaf, true);
}

void BossBranch::Started(FProbe* probe) {
    EnemyBranch::Started(probe);
    GetEnemySurvive()->SetIncollidable(incollidableLeaf, false);
}

void BossBranch::DeadNative(FProbe* probe) {
    // The base version is not called, because it would ruin the pawn.
    Clear(probe);
    for (Collider* collider : GetNode().GetAllBelow<Collider>()) collider->SetEnabled(false);
}

void BossBranch::OnDisable() {
    EnemyPawnChunk* pawn = GetEnemyPawn();
    // A boss that is not dead survives the deactivation.
    if (IsLive(pawn) && GetRole()->GetStage() == ERoleStage::Dead) pawn->GetNode().Destroy();
}

} // namespace Zorvan::Game
