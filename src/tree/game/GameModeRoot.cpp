/*
 * Connects a game mode's chunk to its root branch and lets the root create and drive the player
 * controller. The chunk picks the root in OnConstruction and then constructs its branches. The
 * root's Construct instantiates the controller, Init passes the probe on to it, and
 * PossesPlayerPawn hands it the pawn.
 */
#include "tree/game/GameModeRoot.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "tree/game/GameInstanceRoot.h"
#include "tree/game/PlayerController.h"
#include "tree/pool/ActorPool.h"
#include "tree/role/RolePawn.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(GameModeChunk) { type.Field("gameMode", &GameModeChunk::gameMode); }
ZORVAN_DESCRIBE(GameModeRootBranch) {
    type.Field("playerControllerClass", &GameModeRootBranch::playerControllerClass);
    type.Field("actorPool", &GameModeRootBranch::actorPool);
}
ZORVAN_DESCRIBE(EngineGameModeBranch) {}

void GameModeChunk::OnConstruction() {
    Chunk::OnConstruction();
    // A root set in content wins; otherwise the chunk looks one up itself.
    gameModeBranch = gameMode ? gameMode.Get() : Get<GameModeRootBranch>();
    // The link back to the chunk is set before Construct, so it is already there while the
    // branches are constructed.
    if (gameModeBranch) gameModeBranch->SetGameModeChunk(this);
    Construct();
}

void GameModeChunk::Construct() { ConstructBranches(gameModeBranch); }
SkillRootBranch* GameModeChunk::GetSkillRootBranch() const { return gameModeBranch; }
GameModeRootBranch* GameModeChunk::GetGameModeRoot() const { return gameModeBranch; }

void GameModeRootBranch::Construct() {
    SkillRootBranch::Construct();
    // Without a class no controller is created, which is why the later methods check the pointer
    // for null.
    if (!playerControllerClass) return;
    playerControllerChunk = &Instantiate(*playerControllerClass);
    playerControllerChunk->SetObjectClass(playerControllerClass);
}

void GameModeRootBranch::Init(FProbe* probe) {
    SkillRootBranch::Init(probe);
    if (playerControllerChunk) playerControllerChunk->Init(probe);
}

void GameModeRootBranch::PossesPlayerPawn(RolePawn* pawn) {
    // The pawn is stored even without a controller, so GetPlayerPawn still returns it.
    playerPawnChunk = pawn;
    if (playerControllerChunk) playerControllerChunk->Posses(pawn, nullptr);
}

RolePawn* GameModeRootBranch::GetRolePawn() const { return playerPawnChunk; }
RolePawn* GameModeRootBranch::GetPlayerPawn() const { return playerPawnChunk; }
ActorPool* GameModeRootBranch::GetActorPoolSource() const { return actorPool; }

PlayerControllerRootBranch* GameModeRootBranch::GetPlayerController() const {
    return playerControllerChunk ? playerControllerChunk->GetPlayerControllerRoot() : nullptr;
}

GameModeRootBranch* GameModeRootBranch::Get() {
    GameInstanceRootBranch* instance = GameInstanceRootBranch::Get();
    return instance ? instance->GetGameMode() : nullptr;
}

} // namespace Zorvan::Game
