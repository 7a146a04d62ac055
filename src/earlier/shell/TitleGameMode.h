#pragma once

#include "earlier/shell/ZorvanGameModeBase.h"
#include "game/accounts/Account.h"

namespace Zorvan::Runtime {
class DynamicFontTextureRebuildTracker;
class StringTableList;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {
class AnnouncementDialog;
class CoverWindow;
class PolicyWindow;
class TitleWindow;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

class EarlierRoleCameraMovement;

using InnerAccountItem = FInnerAccountDefine;

/// The list of the testers' accounts, which exist on every device.
class InnerAccountTable : public Asset {
    ZORVAN_CLASS(InnerAccountTable, Asset)
public:
    std::vector<InnerAccountItem> accounts;
};

/// The game mode of the cover, the first scene of the program. The scene's CoverWindow loads the title.
class CoverGameMode : public ZorvanGameModeBase {
    ZORVAN_CLASS(CoverGameMode, ZorvanGameModeBase)
private:
    Ptr<CoverWindow> _coverWindow;      ///< Content may set it, but nothing uses it.
    Ptr<StringTableList> _stringTables; ///< Content may set it, but nothing uses it.
};

/// The game mode of the title scene, where the settings are loaded and the player signs in.
class TitleGameMode : public ZorvanGameModeBase {
    ZORVAN_CLASS(TitleGameMode, ZorvanGameModeBase)
public:
    Ptr<EarlierRoleCameraMovement> cameraMovement;
    Ptr<TitleWindow> titleWindow;
    Ptr<PolicyWindow> policyWindow;
    Ptr<AnnouncementDialog> announcementDialog;
    Ptr<StringTableList> stringTables; ///< Content may set it, but nothing uses it.

    /// Returns the game mode of the title scene, or null in other scenes.
    static TitleGameMode* GetMain();

    void OnCreate() override;
    void OnStart() override;
    CameraMovement* GetMainCamera() const override;
    SoundPlayer* GetClickSoundPlayer() const override { return _clickSoundPlayer; }
    LoadingWindow* GetLoadingWindow() const override { return _loadingWindow; }

    /// Returns true once the service layer has finished starting, successfully or not.
    bool WaitAccountSystemInited() const;
    /// Closes the loading window and opens the title window.
    void FinishLoading();
    /// Loads the player of the current account. A new player goes to the first battle, and any other player goes home.
    void StartGame();

protected:
    void ReturnToTitle() override {}

private:
    Ptr<LoadingWindow> _loadingWindow;
    /// Content may set it, but nothing uses it.
    Ptr<DynamicFontTextureRebuildTracker> _dynamicFontTextureRebuildTracker;
    Ptr<InnerAccountTable> _innerAccountTables;
    Ptr<SoundPlayer> _clickSoundPlayer;
};

} // namespace Zorvan::Game::Earlier
