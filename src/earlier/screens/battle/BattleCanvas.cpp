/*
 * Sets up the windows of the battle scene and gives access to them through the running game mode.
 * Init must come first and hands the game mode to the two windows that take one; GameStart fills
 * the fate store later.
 */
#include "earlier/screens/battle/BattleCanvas.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/screens/battle/EarlierDropItemWindow.h"
#include "earlier/screens/battle/EarlierHeroInventoryWindow.h"
#include "earlier/screens/home/EarlierFateStoreWindow.h"
#include "earlier/screens/menus/EarlierBattleIntegrateWindow.h"
#include "earlier/screens/menus/SkillInstructionWindow.h"
#include "earlier/screens/wares/EquipInstructionWindow.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(BattleCanvas) {
    // Init calls each of these windows without a test for null, so they are required. It doesn't
    // touch userGuideWindow, which may be missing.
    ZORVAN_REQUIRED(battleWindow, inventoryWindow, selectionWindow, equipInstructionWindow, skillInstructionWindow,
                    battleIntegrateWindow, fateStoreWindow);
    ZORVAN_OPTIONAL(userGuideWindow);
}

BattleCanvas* BattleCanvas::GetMain() {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    // The result is null without a game mode, and also if the mode has no canvas, so callers must
    // test it.
    return mode ? mode->canvas.Get() : nullptr;
}

void BattleCanvas::Init(BattleGameMode* mode) {
    InitDict();
    gameMode = mode;
    battleWindow->Init(mode);
    inventoryWindow->Init();
    selectionWindow->Init();
    equipInstructionWindow->Init();
    skillInstructionWindow->Init();
    battleIntegrateWindow->Init(mode);
    fateStoreWindow->Init();
}

void BattleCanvas::GameStart() { fateStoreWindow->InitFateItems(); }

} // namespace Zorvan::Game::Earlier
