/*
 * Connects the player's input to the possessed pawn. Posses hands the input of the pawn's role to
 * the listener leaf, and OnFrame polls that leaf while it has an input. The chunk finds the
 * branch, links itself to it and forwards Posses.
 */
#include "tree/domain/PlayerController.h"

#include "engine/core/Describe.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/pawn/RolePawn.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(PlayerControllerRootBranch, RolePlayerControllerBranch);
ZORVAN_FIELDS(PlayerControllerChunk, playerController);

PlayerControllerRootBranch::PlayerControllerRootBranch()
    : playerInputListenerLeaf(New<PlayerInputListenerLeaf>()), ammoEmitListenerLeaf(New<SkillListenerNotifyLeaf>()) {}

void PlayerControllerRootBranch::Construct() {
    SkillRootBranch::Construct();
    // The object must be set before Construct, because the listener copies it into its probe
    // there.
    playerInputListenerLeaf->SetObject(this);
    playerInputListenerLeaf->Construct();
}

void PlayerControllerRootBranch::Posses(RolePawn* pawn, FProbe*) {
    possedPawn = pawn;
    // A pawn that is not live or has no role gives the listener a null input, which ends the
    // control of the previous pawn.
    RoleBranch* role = IsLive(pawn) ? pawn->GetRoleRoot() : nullptr;
    playerInputListenerLeaf->SetInput(role ? role->GetPlayerInput() : nullptr);
}

void PlayerControllerRootBranch::OnFrame() {
    if (playerInputListenerLeaf->GetInput()) playerInputListenerLeaf->Listen();
}

Chunk* PlayerControllerRootBranch::GetOwner() const { return thisChunk; }

PlayerControllerRootBranch* PlayerControllerRootBranch::Get() {
    GameModeRootBranch* gameMode = GameModeRootBranch::Get();
    // The result is also null if the game mode has not created a controller.
    return gameMode ? gameMode->GetPlayerController() : nullptr;
}

void PlayerControllerChunk::OnConstruction() {
    Chunk::OnConstruction();
    playerControllerBranch = playerController ? playerController.Get() : Get<PlayerControllerRootBranch>();
    // Construct comes after this link, so GetOwner already returns the chunk while the branch is
    // constructed.
    if (playerControllerBranch) playerControllerBranch->thisChunk = this;
    Construct();
}

void PlayerControllerChunk::Posses(RolePawn* pawn, FProbe* probe) {
    if (playerControllerBranch) playerControllerBranch->Posses(pawn, probe);
}

} // namespace Zorvan::Game
