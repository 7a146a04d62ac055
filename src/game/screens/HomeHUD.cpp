#include "game/screens/HomeHUD.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/widgets/Joystick.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/UserGuideWindow.h"
#include "game/screens/VesselAttributeWindow.h"
#include "game/screens/home/FateStoreWindow.h"
#include "game/screens/home/HomeIntegrateWindow.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/home/PlayerInventoryWindow.h"
#include "game/screens/home/RoleCultivateWindow.h"
#include "game/screens/home/SelectDungeonWindow.h"
#include "game/screens/title/AnnouncementDialog.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(HomeMenuBranch, _cardWindowButton, _closeButtons);
ZORVAN_REGISTER(HomeWindowChunk);
ZORVAN_RECORD(HomeHUDProperty, _clickSound, _joystick, loadingWindow, _homeWindow, _homeMenu, homeIntegrateWindow,
              _vesselAttributeWindow, _inventoryWindow, _roleWindow, _cardWindow, selectDungeonWindow, _fateStoreWindow,
              userGuideWindow, announcementDialog);

void HomeMenuBranch::Construct() {
    Super::Construct();
    if (_cardWindowButton) _cardWindowButton->onClick.AddListener(this, &HomeMenuBranch::OpenCardWindow);
    GetCloseWindowBehavior()->BindButtons(_closeButtons);
    GetCloseWindowBehavior()->Construct();
}

void HomeMenuBranch::OpenCardWindow() {
    const HomeHUDLeaf* hud = HomeHUDLeaf::Get();
    if (AnimateWindow* window = hud ? hud->GetCanvas()->_cardWindow.Get() : nullptr) window->Open();
    Widgets::PlayClick();
}

void HomeMenuBranch::Close(FProbe* probe) {
    Widgets::PlayClick();
    Super::Close(probe);
}

HomeHUDLeaf* HomeHUDLeaf::Get() { return Cast<HomeHUDLeaf>(GameHUDLeaf::Get()); }

void HomeHUDLeaf::Construct() {
    Super::canvasPropertyBase = &canvasData;
    Super::Construct();
    ConstructWindows(canvasData._homeWindow);
    ConstructWindowBranch(canvasData._homeMenu);
    ConstructWindows(canvasData.homeIntegrateWindow, canvasData._vesselAttributeWindow, canvasData._inventoryWindow,
                     canvasData._roleWindow, canvasData.selectDungeonWindow, canvasData._fateStoreWindow,
                     canvasData.announcementDialog);
}

void HomeHUDLeaf::Init(FProbe* probe) {
    Super::Init(probe);
    InitWindows(probe, canvasData._homeWindow, canvasData._vesselAttributeWindow, canvasData._inventoryWindow,
                canvasData._roleWindow, canvasData._fateStoreWindow);
}

void HomeHUDLeaf::SetLeftMargin(int marginLevel) {
    if (canvasData._homeWindow) canvasData._homeWindow->SetLeftMarginRoot(marginLevel);
}

void HomeHUDLeaf::SetRightMargin(int marginLevel) {
    if (canvasData._homeWindow) canvasData._homeWindow->SetRightMarginRoot(marginLevel);
}

} // namespace Zorvan::Game
