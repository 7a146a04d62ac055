/*
 * Constructs the windows of the home scene, gives some of them the probe, and passes margin levels
 * on to the home window. The windows come from canvasData, which must be filled before Construct,
 * because null entries are skipped there. Get returns null if the current scene has another kind
 * of HUD.
 */
#include "game/screens/HomeHUD.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "framework/widgets/Joystick.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/UserGuideWindow.h"
#include "game/screens/VesselAttributeWindow.h"
#include "game/screens/home/FateStoreWindow.h"
#include "game/screens/home/HomeIntegrateWindow.h"
#include "game/screens/home/HomeMenu.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/home/PlayerInventoryWindow.h"
#include "game/screens/home/RoleCultivateWindow.h"
#include "game/screens/home/SelectDungeonWindow.h"
#include "game/screens/title/AnnouncementDialog.h"

namespace Zorvan::Game {

ZORVAN_RECORD(HomeHUDProperty, _clickSound, _joystick, loadingWindow, _homeWindow, _homeMenu, homeIntegrateWindow,
              _vesselAttributeWindow, _inventoryWindow, _roleWindow, _cardWindow, selectDungeonWindow, _fateStoreWindow,
              userGuideWindow, announcementDialog);

HomeHUDLeaf* HomeHUDLeaf::Get() { return Cast<HomeHUDLeaf>(GameHUDLeaf::Get()); }

void HomeHUDLeaf::Construct() {
    // Must be set before the base class runs its Construct, which takes the joystick from it.
    GameHUDLeaf::canvasPropertyBase = &canvasData;
    GameHUDLeaf::Construct();
    ConstructWindows(canvasData._homeWindow);
    // The menu is constructed through the WindowChunk on its branch, so it cannot join the lists.
    // Its place between them keeps it after the home window and before the others.
    ConstructWindowBranch(canvasData._homeMenu);
    ConstructWindows(canvasData.homeIntegrateWindow, canvasData._vesselAttributeWindow, canvasData._inventoryWindow,
                     canvasData._roleWindow, canvasData.selectDungeonWindow, canvasData._fateStoreWindow,
                     canvasData.announcementDialog);
}

void HomeHUDLeaf::Init(FProbe* probe) {
    GameHUDLeaf::Init(probe);
    // The menu, homeIntegrateWindow, selectDungeonWindow and announcementDialog are constructed
    // above but receive no probe here.
    InitWindows(probe, canvasData._homeWindow, canvasData._vesselAttributeWindow, canvasData._inventoryWindow,
                canvasData._roleWindow, canvasData._fateStoreWindow);
}

void HomeHUDLeaf::SetLeftMargin(int marginLevel) {
    if (canvasData._homeWindow) canvasData._homeWindow->SetLeftMargin(marginLevel);
}

void HomeHUDLeaf::SetRightMargin(int marginLevel) {
    if (canvasData._homeWindow) canvasData._homeWindow->SetRightMargin(marginLevel);
}

} // namespace Zorvan::Game
