/*
 * Gives scripts typed access to the current game modes, the player's role and the HUD. Nothing is
 * cached, so each call looks up the current object.
 */
#include "game/shell/CommonDirectorScriptLibrary.h"

#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/Lord.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/HomeGameMode.h"
#include "game/shell/TitleGameMode.h"
#include "tree/domain/DirectorScriptLibrary.h"

namespace Zorvan::Game {

namespace {

RoleBranch* GetPlayerRole() {
    RolePawn* pawn = DirectorScriptLibrary::GetPlayerPawn();
    // The pawn can be missing or no longer live, so it is tested before its role is read.
    return IsLive(pawn) ? pawn->GetRoleRoot() : nullptr;
}

} // namespace

CommonGameModeBranch* CommonDirectorScriptLibrary::GetCommonGameMode() { return CommonGameModeBranch::Get(); }

TitleGameModeBranch* CommonDirectorScriptLibrary::GetTitleGameMode() { return TitleGameModeBranch::Get(); }

HomeGameModeBranch* CommonDirectorScriptLibrary::GetHomeGameMode() { return HomeGameModeBranch::Get(); }

DungeonGameModeBranch* CommonDirectorScriptLibrary::GetDungeonGameMode() { return DungeonGameModeBranch::Get(); }

// The result is null without a live pawn, and also if the player's role is of another class.
HeroBranch* CommonDirectorScriptLibrary::GetHero() { return Cast<HeroBranch>(GetPlayerRole()); }

LordBranch* CommonDirectorScriptLibrary::GetLord() { return Cast<LordBranch>(GetPlayerRole()); }

GameHUDLeaf* CommonDirectorScriptLibrary::GetGameHUD() { return Cast<GameHUDLeaf>(DirectorScriptLibrary::GetHUD()); }

} // namespace Zorvan::Game
