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

/// The instance of the earlier game: its one player and the settings. It ends with the GameSystem, whose accounts it
/// shares. Before it has started there is no player, and the settings are the defaults.
class Game_Deprecate : public GameInstance {
    ZORVAN_CLASS(Game_Deprecate, GameInstance)
public:
    /// The version of the game, which every save is stamped with.
    static inline int versionId = 0;

    Game_Deprecate();
    ~Game_Deprecate() override;
    static Game_Deprecate* GetInstance();
    /// Creates the instance, unless there is one.
    static void Start();
    void Init() override;

    static std::vector<GamePlayer*> GetPlayers();
    static GamePlayer* GetDefaultPlayer();
    /// These four belong to the default player, and each may be null.
    static PlayerController* GetPlayerController();
    static HeroController* GetHeroController();
    static BattleGameMode* GetBattleGameMode();
    static HomeGameMode* GetHomeGameMode();

    /// Returns the built-in account while nobody is signed in.
    static const Account& GetCurrentAccount();
    static void SetCurrentAccount(const Account& account);
    static AccountDataTable& GetAccountDataTable();
    static AccountEntrance& GetAccountEntrance();
    static bool IsPolicyAgreed();
    static void SetPolicyAgreed(bool value);
    static void SaveAccount();
    static void LoadAccount();

    /// Returns null while there is no GameSystem.
    static GraphicOption* GetGraphicOption();
    static UserSetting& GetUserSetting();
    static void SaveUserSetting();
    /// Also applies the settings.
    static void LoadUserSetting();

private:
    UserSettingArchiveFile* _userSettingArchiveFile;
};

} // namespace Zorvan::Game::Earlier
