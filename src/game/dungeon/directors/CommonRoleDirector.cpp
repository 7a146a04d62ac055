/*
 * Spawns the player's pawn through a summoner and hands control to it, with the summoner's world
 * slot doubling as the player start.
 */
#include "game/dungeon/directors/CommonRoleDirector.h"

#include "game/emitters/CommonSummoner.h"
#include "tree/domain/GameModeRoot.h"

namespace Zorvan::Game {

void CommonRoleDirectorLeaf::SetUp() {
    RoleDirectorLeaf::SetUp();
    summonerLeaf = New<CommonSummonerLeaf>();
}

void CommonRoleDirectorLeaf::Construct() {
    RoleDirectorLeaf::Construct();
    ConstructLeaf(summonerLeaf);
}

RolePawn* CommonRoleDirectorLeaf::SpawnRole(RolePawn* pawnClass, const FTransform& transform, FProbe* probe) {
    RolePawn* pawn = summonerLeaf->SpawnRole(pawnClass, transform, nullptr, probe);
    if (pawn) GameModeRootBranch::Get()->PossesPlayerPawn(pawn);
    return pawn;
}

// The start is stored in the summoner, so both accessors need SetUp to have run. Until then
// summonerLeaf is null.
Node* CommonRoleDirectorLeaf::GetPlayerStart() const { return summonerLeaf->worldMuzzleSlotBranch; }
void CommonRoleDirectorLeaf::SetPlayerStart(Node* value) { summonerLeaf->worldMuzzleSlotBranch = value; }

FTransform CommonRoleDirectorLeaf::GetStartTransform() const {
    const Node* start = GetPlayerStart();
    return start ? FTransform(*start) : FTransform();
}

} // namespace Zorvan::Game
