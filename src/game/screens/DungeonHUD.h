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

/// The windows of a run.
struct DungeonCanvasDefine : GameCanvasPropertyBase {
    Ptr<BattleWindow> _battleWindow;
    Ptr<HeroInventoryWindow> _inventoryWindow;
    Ptr<DungeonVesselAttributeWindow> _vesselWindow;
    Ptr<BattleIntegrateWindow> battleIntegrateWindow;
    Ptr<DropItemWindow> dropItemWindow;
    Ptr<DungeonMissionClearWindow> missionClearWindow;
    Ptr<UserGuideWindow> userGuideWindow;
    /// The debug console, which is only held here.
    Ptr<Widget> _debugWindow;

    static void Describe(RecordBuilder<DungeonCanvasDefine>& record);
};

/// The HUD of the dungeon. It begins behind the loading window, which the first arena closes.
class DungeonHUDLeaf : public GameHUDLeaf {
    ZORVAN_CLASS(DungeonHUDLeaf, GameHUDLeaf)
public:
    /// None in other scenes.
    static DungeonHUDLeaf* Get();
    /// The battle window of the present scene, or none.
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
