#pragma once

#include <vector>

#include "earlier/shell/GamePlayer.h"
#include "earlier/shell/UserSetting.h"

namespace Zorvan::Game {
class AccountDataTable;
class AccountEntrance;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class HeroController;
class UserSettingArchiveFile;

/// The single instance of the earlier game. It holds the player and the settings, and exists as long as the GameSystem.
/// Before Start there is no player, and the settings are the defaults.
class Game_Deprecate : public GameInstance {
    ZORVAN_CLASS(Game_Deprecate, GameInstance)
public:
    /// The game's version, as an index into ArchiveVersionDataList. It is written into every save file.
    static inline int versionId = 0;

    Game_Deprecate();
    ~Game_Deprecate() override;
    static Game_Deprecate* GetInstance();
    /// Creates the instance if there is none yet.
    static void Start();
    void Init() override;

    static std::vector<GamePlayer*> GetPlayers();
    static GamePlayer* GetDefaultPlayer();
    /// Returns the default player's controller, or null if there is none.
    static PlayerController* GetPlayerController();
    /// Returns the controller of the default player's hero, or null outside a battle.
    static HeroController* GetHeroController();
    /// Returns the game mode of the current battle, or null outside a battle.
    static BattleGameMode* GetBattleGameMode();
    /// Returns the game mode of the home scene, or null in other scenes.
    static HomeGameMode* GetHomeGameMode();

    /// Returns the account that is signed in, or the built-in account if there is none.
    static const Account& GetCurrentAccount();
    /// Nothing calls this.
    static void SetCurrentAccount(const Account& account);
    static AccountDataTable& GetAccountDataTable();
    static AccountEntrance& GetAccountEntrance();
    /// Nothing calls this.
    static bool IsPolicyAgreed();
    /// Nothing calls this.
    static void SetPolicyAgreed(bool value);
    static void SaveAccount();
    static void LoadAccount();

    /// Returns null if there is no GameSystem.
    static GraphicOption* GetGraphicOption();
    static UserSetting& GetUserSetting();
    static void SaveUserSetting();
    /// Loads the settings and applies them.
    static void LoadUserSetting();

private:
    UserSettingArchiveFile* _userSettingArchiveFile;
};

} // namespace Zorvan::Game::Earlier
