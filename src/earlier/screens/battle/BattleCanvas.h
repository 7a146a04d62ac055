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

/// Holds all windows of the battle scene.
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
    Ptr<BattleGameMode> gameMode; ///< The game mode that was passed to Init. Nothing reads this field.

    /// Returns the canvas of the battle that is running, or null.
    static BattleCanvas* GetMain();
    /// Initialises all windows with the given game mode. Called before the hero exists.
    void Init(BattleGameMode* mode);
    /// Fills the fate store with its goods. Called when it is known which role the player plays.
    void GameStart();
};

} // namespace Zorvan::Game::Earlier
