#pragma once

#include "game/screens/GameHUD.h"

namespace Zorvan::Game {

class BattleIntegrateWindow;
class BattleWindow;
class DropItemWindow;
class DungeonMissionClearWindow;
class DungeonVesselAttributeWindow;
class HeroInventoryWindow;
class UserGuideWindow;

/// The windows of the dungeon. Content sets them in the dungeon's game mode.
struct DungeonCanvasDefine : GameCanvasPropertyBase {
    Ptr<BattleWindow> _battleWindow;
    Ptr<HeroInventoryWindow> _inventoryWindow;
    Ptr<DungeonVesselAttributeWindow> _vesselWindow;
    Ptr<BattleIntegrateWindow> battleIntegrateWindow;
    Ptr<DropItemWindow> dropItemWindow;
    Ptr<DungeonMissionClearWindow> missionClearWindow;
    Ptr<UserGuideWindow> userGuideWindow;
    Ptr<Widget> _debugWindow; ///< The developers' console, if any.

    static void Describe(RecordBuilder<DungeonCanvasDefine>& record);
};

/// The HUD of the dungeon. It constructs the windows, and other code finds them through GetCanvas. At first the loading
/// window is open, until the first arena closes it.
class DungeonHUDLeaf : public GameHUDLeaf {
    ZORVAN_CLASS(DungeonHUDLeaf, GameHUDLeaf)
public:
    /// Returns the HUD of the dungeon, or null in other scenes.
    static DungeonHUDLeaf* Get();
    /// Returns the battle window of the current scene, or null.
    static BattleWindow* FindBattleWindow();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void SetLeftMargin(int marginLevel) override;
    void SetRightMargin(int marginLevel) override;

    const DungeonCanvasDefine* GetCanvas() const { return &canvasData; }
    void SetCanvas(const DungeonCanvasDefine& value) { canvasData = value; }

private:
    DungeonCanvasDefine canvasData;
};

} // namespace Zorvan::Game
