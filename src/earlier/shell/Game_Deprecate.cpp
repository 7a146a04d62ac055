/*
 * Creates the game instance and gives the rest of the game static access to its player, settings,
 * game mode and accounts. Start builds the instance under the GameSystem, and Init gives it one
 * player and the path of the settings file. The static getters go through GetInstance, so before
 * Start they return null, an empty list or default settings. Account functions instead go to the
 * account classes and don't need the instance.
 */
#include "earlier/shell/Game_Deprecate.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/shell/ArchiveFile.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"
#include "game/accounts/AccountEntrance.h"
#include "game/accounts/AccountProcessor.h"
#include "game/saves/AccountArchiveFile.h"
#include "game/shell/GameOption.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game::Earlier {

/// The save file "UserSetting.sav". It holds the current settings, and applies them when it is loaded.
class UserSettingArchiveFile : public ArchiveFile {
    ZORVAN_CLASS(UserSettingArchiveFile, ArchiveFile)
public:
    UserSetting userSetting;

    void BringIntoRange() override {
        userSetting.audioSetting.BringIntoRange();
        userSetting.uiLayoutSetting.BringIntoRange();
    }
    // Runs after loading, and LoadUserSetting also calls it directly to apply the defaults. It
    // leaves the mixer and the listener alone, which LoadUserSetting refreshes itself.
    void Read() override {
        userSetting.graphicSetting.Apply();
        userSetting.audioSetting.Apply();
        userSetting.uiLayoutSetting.Apply();
    }
};
ZORVAN_FIELDS(UserSettingArchiveFile, userSetting);

namespace {

/// The object that owns the game instance. The instance may be freed later than its owner, so GetInstance returns null
/// as soon as the owner is gone.
Ptr<Object> instanceOwner;

} // namespace

Game_Deprecate::Game_Deprecate() : _userSettingArchiveFile(Zorvan::New<UserSettingArchiveFile>()) {}

Game_Deprecate::~Game_Deprecate() {
    // Another instance may be registered by now, and that one must stay.
    if (GameInstance::GetInstance() == this) SetInstance(nullptr);
}

Game_Deprecate* Game_Deprecate::GetInstance() {
    return instanceOwner ? Cast<Game_Deprecate>(GameInstance::GetInstance()) : nullptr;
}

// Calling this again is harmless while an instance exists. Init runs before SetInstance, so code
// inside Init can't reach the new instance through GetInstance.
void Game_Deprecate::Start() {
    if (GetInstance()) return;
    GameSystem* system = GameSystem::Get();
    auto* game = NewOwned<Game_Deprecate>(system);
    // Without a GameSystem the game counts as its own owner, so GetInstance works for as long as
    // the game itself exists.
    instanceOwner = system ? static_cast<Object*>(system) : game;
    game->Init();
    SetInstance(game);
}

void Game_Deprecate::Init() {
    // GetDefaultPlayer takes the front of this list without checking its size, so the list must
    // never be empty once the instance is registered.
    players = {NewOwned<GamePlayer>(this)};
    // Without a GameSystem the settings file gets no path and no save directory is created, but
    // the player exists.
    if (!GameSystem::Get()) return;
    ArchiveSystem::CreateSaveDirectory();
    _userSettingArchiveFile->path = ArchiveSystem::GetSaveDirectory() + "/UserSetting.sav";
}

std::vector<GamePlayer*> Game_Deprecate::GetPlayers() {
    std::vector<GamePlayer*> all;
    if (const GameInstance* game = GetInstance())
        for (Player* player : game->players) all.push_back(Cast<GamePlayer>(player));
    return all;
}

GamePlayer* Game_Deprecate::GetDefaultPlayer() {
    const GameInstance* game = GetInstance();
    return game ? Cast<GamePlayer>(game->players.front()) : nullptr;
}

PlayerController* Game_Deprecate::GetPlayerController() {
    const GamePlayer* player = GetDefaultPlayer();
    return player ? player->playerController.Get() : nullptr;
}

// Each link may be missing: the instance, its player, the hero outside a battle, or the hero's
// controller. Any gap gives null.
HeroController* Game_Deprecate::GetHeroController() {
    const GamePlayer* player = GetDefaultPlayer();
    const Hero* hero = player ? player->GetHero() : nullptr;
    return hero ? hero->controller.Get() : nullptr;
}

BattleGameMode* Game_Deprecate::GetBattleGameMode() { return Cast<BattleGameMode>(ZorvanGameModeBase::GetInstance()); }
HomeGameMode* Game_Deprecate::GetHomeGameMode() { return Cast<HomeGameMode>(ZorvanGameModeBase::GetInstance()); }

const Account& Game_Deprecate::GetCurrentAccount() {
    const AccountProcessorLeaf* accounts = AccountProcessorLeaf::Get();
    const Account* current = accounts ? accounts->GetCurrent() : nullptr;
    // The fallback means that callers always get a valid reference, and that saves made without a
    // signed-in account use the paths of this built-in one.
    return current ? *current : Account::admin;
}

void Game_Deprecate::SetCurrentAccount(const Account& account) {
    Ptr(AccountProcessorLeaf::Get())->SetCurrent(account);
}
AccountEntrance& Game_Deprecate::GetAccountEntrance() { return *Ptr(AccountEntrance::Get()); }
AccountDataTable& Game_Deprecate::GetAccountDataTable() { return GetAccountEntrance().GetAccountDataTable(); }
bool Game_Deprecate::IsPolicyAgreed() { return GetAccountEntrance().GetAccountFile().policyAgreed; }
void Game_Deprecate::SetPolicyAgreed(bool value) { GetAccountEntrance().GetAccountFile().policyAgreed = value; }
void Game_Deprecate::SaveAccount() { GetAccountEntrance().GetAccountFile().Save(); }
void Game_Deprecate::LoadAccount() { GetAccountEntrance().GetAccountFile().Load(); }

GraphicOption* Game_Deprecate::GetGraphicOption() { return GraphicOptionLeaf::Get(); }

UserSetting& Game_Deprecate::GetUserSetting() {
    // Shared by all calls made without an instance. Changes to it last while the program runs, but
    // SaveUserSetting doesn't write them.
    static UserSetting defaults;
    const Game_Deprecate* game = GetInstance();
    return game ? game->_userSettingArchiveFile->userSetting : defaults;
}

void Game_Deprecate::SaveUserSetting() {
    if (const Game_Deprecate* game = GetInstance()) game->_userSettingArchiveFile->Save();
}

void Game_Deprecate::LoadUserSetting() {
    // Unlike SaveUserSetting, this needs an existing instance, so Start must have run.
    UserSettingArchiveFile& file = *Ptr(GetInstance())->_userSettingArchiveFile;
    // If the file is missing or unreadable, the defaults must be applied too.
    if (!file.Load() || file.IsUnreadable()) file.Read();
    // Read has applied the music player's and the sound group's volume. The mixer and the listener
    // are set separately, and only if the mixer exists.
    file.userSetting.audioSetting.RefreshMusicMixer();
    file.userSetting.audioSetting.RefreshMusicListener();
}

} // namespace Zorvan::Game::Earlier
