/*
 * Switches the player between accounts and moves data between the live objects and two save files.
 * SignIn drops the previous player's state, seeds or prepares a missing Player file, and loads it.
 * Load and LoadLocal bind a file to an account by setting its path, and Save and SaveLocal write
 * only while that path matches.
 */
#include "earlier/shell/GamePlayer.h"

#include <filesystem>

#include "earlier/heroes/Hero.h"
#include "earlier/player/PlayerController.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/shell/PlayerArchiveFile.h"
#include "engine/core/Log.h"
#include "game/accounts/Account.h"

namespace Zorvan::Game::Earlier {

void LocalUser::Write(LocalUserArchiveFile& file) const {
    if (const HomeGameMode* home = HomeGameMode::GetMain()) home->dungeonSelector->Write(file.dungeon);
}

void LocalUser::Read(const LocalUserArchiveFile& file) const {
    if (const HomeGameMode* home = HomeGameMode::GetMain()) home->dungeonSelector->Read(file.dungeon);
}

GamePlayer::GamePlayer()
    : _playerArchiveFile(New<PlayerArchiveFile>()), _localUserArchiveFile(New<LocalUserArchiveFile>()) {
    // Write and Read of both files reach the live data through this pointer, so it is set before a
    // file can be saved or loaded.
    _playerArchiveFile->player = this;
    _localUserArchiveFile->player = this;
}

Character* GamePlayer::GetCharacter() const { return Cast<Character>(pawn); }

void GamePlayer::SetHero(Hero* value) {
    _hero = value;
    pawn = value;
}

void GamePlayer::Init() {
    if (!playerController) return;
    playerController->ClearRoleList();
    playerController->Dead();
    playerController = nullptr;
}

void GamePlayer::SignIn(const Account& account) {
    // The old controller must be gone before Load, or the new account's role would be read into
    // it.
    Init();
    userGuide = {};
    // Clearing the path keeps SaveLocal from writing until LoadLocal has run for an account again.
    _localUserArchiveFile->path.clear();

    std::error_code error;
    // The exists call also returns false when the check itself fails. Such a file doesn't count as
    // missing, so its account is neither seeded nor treated as new.
    const auto hasNoFile = [&] {
        return !std::filesystem::exists(ArchiveSystem::GetPlayerPath(account), error) && !error;
    };
    // The second check tests whether seeding has really produced the file.
    if (hasNoFile() && ArchiveSystem::SeedAccount(account) && hasNoFile()) Log::Error("CopyInitInnerArchives error!");
    // Load creates the missing file from the current state, which must include the flags of a new user.
    if (hasNoFile()) userGuide.InitNewUser();
    Load(account);
}

// A file's path is set when it is first loaded. Save compares this path with the account's, so that one account's data
// is never written into another account's file.

void GamePlayer::Save(const Account& account) {
    if (_playerArchiveFile->path == ArchiveSystem::GetPlayerPath(account)) _playerArchiveFile->Save();
}

bool GamePlayer::Load(const Account& account) {
    ArchiveSystem::CreateAccountDirectory(account);
    // Resets the archive's fields first, so that values of the previously loaded account don't
    // stay in them.
    _playerArchiveFile->role = {};
    _playerArchiveFile->userGuide = {};
    _playerArchiveFile->path = ArchiveSystem::GetPlayerPath(account);
    return _playerArchiveFile->Load();
}

void GamePlayer::SaveLocal(const Account& account) {
    if (_localUserArchiveFile->path == ArchiveSystem::GetLocalUserPath(account)) _localUserArchiveFile->Save();
}

void GamePlayer::LoadLocal(const Account& account) {
    _localUserArchiveFile->dungeon = {};
    _localUserArchiveFile->path = ArchiveSystem::GetLocalUserPath(account);
    _localUserArchiveFile->Load();
}

void GamePlayer::Save() { Save(Game_Deprecate::GetCurrentAccount()); }
bool GamePlayer::Load() { return Load(Game_Deprecate::GetCurrentAccount()); }
void GamePlayer::SaveLocal() { SaveLocal(Game_Deprecate::GetCurrentAccount()); }
void GamePlayer::LoadLocal() { LoadLocal(Game_Deprecate::GetCurrentAccount()); }

} // namespace Zorvan::Game::Earlier
