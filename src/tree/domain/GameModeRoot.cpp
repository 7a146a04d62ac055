/*
 * Sets up the game mode of a scene in two phases. On construction, the chunk picks its branch,
 * links itself to it and has it constructed, which creates the player's controller. Init follows
 * when the scene starts and reaches the controller through the branch.
 */
#include "tree/domain/GameModeRoot.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Scenes.h"
#include "tree/domain/GameInstanceRoot.h"
#include "tree/domain/PlayerController.h"
#include "tree/pawn/RolePawn.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(GameModeChunk, gameMode);
ZORVAN_FIELDS(GameModeRootBranch, playerControllerClass, actorPool);
ZORVAN_REGISTER(EngineGameModeBranch);

void GameModeChunk::OnConstruction() {
    Chunk::OnConstruction();
    // A branch assigned in gameMode takes precedence; the lookup is only the fallback.
    gameModeBranch = gameMode ? gameMode.Get() : Get<GameModeRootBranch>();
    // The link must be set before Construct, because the branch returns it from GetOwner.
    if (gameModeBranch) gameModeBranch->thisChunk = this;
    Construct();
}

void GameModeChunk::Construct() { ConstructBranches(gameModeBranch); }
SkillRootBranch* GameModeChunk::GetSkillRootBranch() const { return gameModeBranch; }
GameModeRootBranch* GameModeChunk::GetGameModeRoot() const { return gameModeBranch; }

void GameModeRootBranch::Construct() {
    SkillRootBranch::Construct();
    if (!playerControllerClass) return;
    // Two controllers would both receive the player's input.
    if (playerControllerChunk)
        return Log::Error(GetNode().GetPath(), ": this branch belongs to another game mode, too");
    // The assigned class serves only as a template. Init and Posses go to this new copy.
    playerControllerChunk = &Instantiate(*playerControllerClass);
    playerControllerChunk->SetObjectClass(playerControllerClass);
}

void GameModeRootBranch::Init(FProbe* probe) {
    SkillRootBranch::Init(probe);
    if (playerControllerChunk) playerControllerChunk->Init(probe);
}

void GameModeRootBranch::PossesPlayerPawn(RolePawn* pawn) {
    // The pawn is stored even if there is no controller, so GetPlayerPawn works in such a scene
    // too.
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
    // EngineModule::OnCreate stores the pointer that is read here, so a scene's game mode cannot
    // be found before that has run.
    return instance ? instance->gameModeBranch.Get() : nullptr;
}

} // namespace Zorvan::Game
