#pragma once

#include <vector>

#include "game/screens/GameHUD.h"

namespace Zorvan::Game {

class AnimateWindow;
class FateStoreWindow;
class HomeIntegrateWindow;
class HomeVesselAttributeWindow;
class HomeWindow;
class PlayerInventoryWindow;
class RoleCultivateWindow;
class SelectDungeonWindow;
class UserGuideWindow;

/// The menu behind the settings button at home.
class HomeMenuBranch : public WindowRootBranch {
    ZORVAN_CLASS(HomeMenuBranch, WindowRootBranch)
public:
    void Construct() override;
    void Close(FProbe* probe = nullptr) override;
    void OpenCardWindow();

private:
    Ptr<Button> _cardWindowButton;
    std::vector<Ptr<Button>> _closeButtons;
};

/// The object that carries that menu.
class HomeWindowChunk : public WindowChunk {
    ZORVAN_CLASS(HomeWindowChunk, WindowChunk)
};

/// The windows at home.
struct HomeHUDProperty : GameCanvasPropertyBase {
    Ptr<HomeWindow> _homeWindow;
    Ptr<HomeMenuBranch> _homeMenu;
    Ptr<HomeIntegrateWindow> homeIntegrateWindow;
    Ptr<HomeVesselAttributeWindow> _vesselAttributeWindow;
    Ptr<PlayerInventoryWindow> _inventoryWindow;
    Ptr<RoleCultivateWindow> _roleWindow;
    Ptr<AnimateWindow> _cardWindow;
    Ptr<SelectDungeonWindow> selectDungeonWindow;
    Ptr<FateStoreWindow> _fateStoreWindow;
    Ptr<UserGuideWindow> userGuideWindow;
    Ptr<AnnouncementDialog> announcementDialog;

    AnnouncementDialog* GetAnnouncementDialog() const override { return announcementDialog; }

    static void Describe(RecordBuilder<HomeHUDProperty>& record);
};

/// The HUD at home.
class HomeHUDLeaf : public GameHUDLeaf {
    ZORVAN_CLASS(HomeHUDLeaf, GameHUDLeaf)
public:
    /// None in other scenes.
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
