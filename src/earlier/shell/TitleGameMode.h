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

/// Lists the testers' accounts, which exist on every device.
class InnerAccountTable : public Asset {
    ZORVAN_CLASS(InnerAccountTable, Asset)
public:
    std::vector<InnerAccountItem> accounts;
};

/// Runs the scene in which the program starts. Its window moves on to the title by itself.
class CoverGameMode : public ZorvanGameModeBase {
    ZORVAN_CLASS(CoverGameMode, ZorvanGameModeBase)
private:
    Ptr<CoverWindow> _coverWindow;
    Ptr<StringTableList> _stringTables;
};

/// Runs the title, where the settings are loaded and the player signs in.
class TitleGameMode : public ZorvanGameModeBase {
    ZORVAN_CLASS(TitleGameMode, ZorvanGameModeBase)
public:
    Ptr<EarlierRoleCameraMovement> cameraMovement;
    Ptr<TitleWindow> titleWindow;
    Ptr<PolicyWindow> policyWindow;
    Ptr<AnnouncementDialog> announcementDialog;
    Ptr<StringTableList> stringTables;

    /// Returns null in other scenes.
    static TitleGameMode* GetMain();

    void OnCreate() override;
    void OnStart() override;
    CameraMovement* GetMainCamera() const override;
    SoundPlayer* GetClickSoundPlayer() const override { return _clickSoundPlayer; }
    LoadingWindow* GetLoadingWindow() const override { return _loadingWindow; }

    /// Returns whether the service's boot is over, however it has ended.
    bool WaitAccountSystemInited() const;
    void FinishLoading();
    /// Loads the player of the current account, and leads a new one into the first battle and any other home.
    void StartGame();

protected:
    void ReturnToTitle() override {}

private:
    Ptr<LoadingWindow> _loadingWindow;
    Ptr<DynamicFontTextureRebuildTracker> _dynamicFontTextureRebuildTracker;
    Ptr<InnerAccountTable> _innerAccountTables;
    Ptr<SoundPlayer> _clickSoundPlayer;
};

} // namespace Zorvan::Game::Earlier
