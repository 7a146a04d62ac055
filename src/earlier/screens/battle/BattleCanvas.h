#pragma once

#include "earlier/screens/menus/GameCanvas.h"
#include "game/screens/UserGuideWindow.h"

namespace Zorvan::Game::Earlier {

class EarlierBattleIntegrateWindow;
class EarlierBattleWindow;
class EarlierDropItemWindow;
class EarlierFateStoreWindow;
class EarlierHeroInventoryWindow;
class EquipInstructionWindow;
class SkillInstructionWindow;

/// Holds all screens of a run.
class BattleCanvas : public GameCanvas {
    ZORVAN_CLASS(BattleCanvas, GameCanvas)
public:
    Ptr<EarlierBattleWindow> battleWindow;
    Ptr<EarlierHeroInventoryWindow> inventoryWindow;
    Ptr<EarlierDropItemWindow> selectionWindow;
    Ptr<EquipInstructionWindow> equipInstructionWindow;
    Ptr<SkillInstructionWindow> skillInstructionWindow;
    Ptr<EarlierBattleIntegrateWindow> battleIntegrateWindow;
    Ptr<EarlierFateStoreWindow> fateStoreWindow;
    Ptr<UserGuideWindow> userGuideWindow;
    Ptr<BattleGameMode> gameMode; ///< Null until Init.

    /// Returns the canvas of the battle that is running, or null.
    static BattleCanvas* GetMain();
    /// Wires all windows. There is no hero yet.
    void Init(BattleGameMode* mode);
    /// The mode calls it once it knows the hero's role.
    void GameStart();
};

} // namespace Zorvan::Game::Earlier
