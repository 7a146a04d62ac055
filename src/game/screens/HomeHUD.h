#pragma once

#include "game/screens/GameHUD.h"

namespace Zorvan::Game {

class AnimateWindow;
class FateStoreWindow;
class HomeIntegrateWindow;
class HomeMenuBranch;
class HomeVesselAttributeWindow;
class HomeWindow;
class PlayerInventoryWindow;
class RoleCultivateWindow;
class SelectDungeonWindow;
class UserGuideWindow;

/// The windows at home. Content sets them in the game mode of home.
struct HomeHUDProperty : GameCanvasPropertyBase {
    Ptr<HomeWindow> _homeWindow;
    Ptr<HomeMenuBranch> _homeMenu;
    Ptr<HomeIntegrateWindow> homeIntegrateWindow;
    Ptr<HomeVesselAttributeWindow> _vesselAttributeWindow;
    Ptr<PlayerInventoryWindow> _inventoryWindow;
    Ptr<RoleCultivateWindow> _roleWindow;
    Ptr<AnimateWindow> _cardWindow; ///< If null, content must hide the two buttons that open this window.
    Ptr<SelectDungeonWindow> selectDungeonWindow;
    Ptr<FateStoreWindow> _fateStoreWindow;
    Ptr<UserGuideWindow> userGuideWindow;
    Ptr<AnnouncementDialog> announcementDialog;

    AnnouncementDialog* GetAnnouncementDialog() const override { return announcementDialog; }

    static void Describe(RecordBuilder<HomeHUDProperty>& record);
};

/// The HUD at home. It constructs the windows, and other code finds them through GetCanvas.
class HomeHUDLeaf : public GameHUDLeaf {
    ZORVAN_CLASS(HomeHUDLeaf, GameHUDLeaf)
public:
    /// Returns the HUD at home, or null in other scenes.
    static HomeHUDLeaf* Get();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void SetLeftMargin(int marginLevel) override;
    void SetRightMargin(int marginLevel) override;

    const HomeHUDProperty* GetCanvas() const { return &canvasData; }
    void SetCanvas(const HomeHUDProperty& value) { canvasData = value; }

private:
    HomeHUDProperty canvasData;
};

} // namespace Zorvan::Game
