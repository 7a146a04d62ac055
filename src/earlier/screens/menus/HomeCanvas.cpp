/*
 * Connects the windows of the home scene and forwards the calls that open them. Init fills the
 * keywords and prepares the windows, handing the game mode to those that take it. SetRole comes
 * later, when there is a role to show. The functions that open a window pass the call straight on,
 * so they rely on pointers that have been set.
 */
#include "earlier/screens/menus/HomeCanvas.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/home/EarlierFateStoreWindow.h"
#include "earlier/screens/home/EarlierPlayerInventoryWindow.h"
#include "earlier/screens/home/EarlierRoleCultivateWindow.h"
#include "earlier/screens/home/EarlierRoleStatePanel.h"
#include "earlier/screens/menus/CaptainCultivateWindow.h"
#include "earlier/screens/menus/EarlierHomeIntegrateWindow.h"
#include "earlier/screens/menus/EarlierHomeWindow.h"
#include "earlier/screens/menus/EarlierSelectDungeonWindow.h"
#include "earlier/screens/menus/SkillInstructionWindow.h"
#include "earlier/screens/menus/SkillInventoryWindow.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "earlier/screens/wares/EquipWareUpgradeWindow.h"
#include "earlier/screens/wares/WareProducerWindow.h"
#include "earlier/shell/HomeGameMode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

// The functions below use the required windows without a null check. One that is unset would fail
// in Init, in SetRole or when it is first opened.
ZORVAN_DESCRIBE(HomeCanvas) {
    ZORVAN_REQUIRED(homeWindow, roleWindow, playerInventoryWindow, skillInventoryWindow, integrateWindow,
                    fateStoreWindow, equipWareUpgradeWindow, equipWareGeneratorWindow, elixirWareGeneratorWindow,
                    gachaMachineWindow, selectDungeonWindow, captainCultivateWindow, announcementDialog);
    ZORVAN_REQUIRED(rolePropertyInstructionWindow, equipInstructionWindow, gachaInstructionWindow,
                    skillInstructionWindow);
    ZORVAN_OPTIONAL(errorSoundPlayer);
}

HomeCanvas* HomeCanvas::GetMain() {
    const HomeGameMode* mode = HomeGameMode::GetMain();
    // The canvas is reached through the game mode, so the result is also null while the mode
    // exists but has no canvas yet.
    return mode ? mode->canvas.Get() : nullptr;
}

void HomeCanvas::Init(HomeGameMode* mode) {
    // The keywords come first, so that itemKeywords is filled before a window starts its own
    // initialisation.
    InitDict();
    gameMode = mode;
    homeWindow->Construct();
    roleWindow->Init();
    playerInventoryWindow->Init();
    skillInventoryWindow->Init(mode);
    integrateWindow->Init(mode);
    fateStoreWindow->Init();
    equipWareUpgradeWindow->Init();
    equipWareGeneratorWindow->Init(mode);
    elixirWareGeneratorWindow->Init(mode);
    gachaMachineWindow->Init(mode);
    selectDungeonWindow->Init(mode);
    announcementDialog->Construct();
    // These three windows share one class and differ only in their instance, so a loop can serve
    // them. The skill instruction window has a class of its own.
    for (EquipInstructionWindow* window :
         {rolePropertyInstructionWindow, equipInstructionWindow, gachaInstructionWindow})
        window->Init();
    skillInstructionWindow->Init();
}

void HomeCanvas::SetRole(Role* role) {
    // The panel gets the role only if it is an EarlierRoleStatePanel. The two lists below are
    // filled in either case, and again on each later call.
    if (auto* panel = Cast<EarlierRoleStatePanel>(homeWindow->_roleState.Get())) panel->SetRole(role);
    gachaMachineWindow->InitUpList();
    fateStoreWindow->InitFateItems();
}

// Callers need only HomeCanvas for these functions. Its header merely forward-declares most of the
// window classes, and their full types are included here.
void HomeCanvas::OpenRole() { roleWindow->Open(); }
void HomeCanvas::OpenPlayerInventory() { playerInventoryWindow->Open(); }
void HomeCanvas::OpenSkillInventory() { skillInventoryWindow->Open(); }
void HomeCanvas::OpenSetting() { integrateWindow->Open(); }
void HomeCanvas::OpenStore() { fateStoreWindow->Open(); }
void HomeCanvas::OpenAnnouncementDialog() { announcementDialog->Open(); }
void HomeCanvas::OpenEquipGenerator() { equipWareGeneratorWindow->Open(); }
void HomeCanvas::OpenElixirGenerator() { elixirWareGeneratorWindow->Open(); }
void HomeCanvas::OpenGachaMachine() { gachaMachineWindow->Open(); }
void HomeCanvas::CloseGachaMachine() { gachaMachineWindow->CloseMachineWindow(); }
void HomeCanvas::OpenDungeonGate() { selectDungeonWindow->Open(); }
void HomeCanvas::OpenCaptain() { captainCultivateWindow->Open(); }

} // namespace Zorvan::Game::Earlier
