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

/// Names the windows of a run, as the dungeon's game mode authors them.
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

/// The HUD of the dungeon constructs the windows of a run, and is the way to each of them. It begins behind the loading
/// window, which the first arena closes.
class DungeonHUDLeaf : public GameHUDLeaf {
    ZORVAN_CLASS(DungeonHUDLeaf, GameHUDLeaf)
public:
    /// Returns null in other scenes.
    static DungeonHUDLeaf* Get();
    /// Returns the battle window of the present scene, or null.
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
