/*
 * Constructs the dungeon's windows, gives two of them the probe, and passes margin levels on to
 * the battle window. SetCanvas must come before Construct, because windows that are null at that
 * time are skipped. Other code reaches the windows through Get, which casts the HUD of the current
 * scene.
 */
#include "game/screens/DungeonHUD.h"

#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "framework/widgets/Joystick.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/UserGuideWindow.h"
#include "game/screens/VesselAttributeWindow.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/screens/battle/DungeonMissionClearWindow.h"
#include "game/screens/battle/HeroInventoryWindow.h"
#include "game/screens/home/BattleIntegrateWindow.h"

namespace Zorvan::Game {

ZORVAN_RECORD(DungeonCanvasDefine, _clickSound, _joystick, loadingWindow, _battleWindow, _inventoryWindow,
              _vesselWindow, battleIntegrateWindow, dropItemWindow, missionClearWindow, userGuideWindow, _debugWindow);

DungeonHUDLeaf* DungeonHUDLeaf::Get() { return Cast<DungeonHUDLeaf>(GameHUDLeaf::Get()); }

BattleWindow* DungeonHUDLeaf::FindBattleWindow() {
    const DungeonHUDLeaf* hud = Get();
    return hud ? hud->canvasData._battleWindow.Get() : nullptr;
}

void DungeonHUDLeaf::Construct() {
    // Must come first, because the base class reads the joystick through this pointer in its
    // Construct. It points at the member itself, so a later SetCanvas is visible through it too.
    GameHUDLeaf::canvasPropertyBase = &canvasData;
    GameHUDLeaf::Construct();
    ConstructWindows(canvasData._battleWindow, canvasData._inventoryWindow, canvasData.dropItemWindow,
                     canvasData.missionClearWindow, canvasData._vesselWindow, canvasData.battleIntegrateWindow,
                     canvasData.userGuideWindow);
    // Needs canvasPropertyBase, which the function uses without a null check.
    OpenLoadingWindow();
}

void DungeonHUDLeaf::Init(FProbe* probe) {
    GameHUDLeaf::Init(probe);
    InitWindows(probe, canvasData._battleWindow, canvasData._vesselWindow);
}

void DungeonHUDLeaf::SetLeftMargin(int marginLevel) {
    if (canvasData._battleWindow) canvasData._battleWindow->SetLeftMargin(marginLevel);
}

void DungeonHUDLeaf::SetRightMargin(int marginLevel) {
    if (canvasData._battleWindow) canvasData._battleWindow->SetRightMargin(marginLevel);
}

} // namespace Zorvan::Game
