#pragma once

#include "console/DebugWindow.h"

namespace Zorvan::Game {
class UserGuideMaskPanel;
}

namespace Zorvan::Game::Console {

class DebugBuildTree;

/// The console of the dungeon, in both games: it forces offers, calls enemies and jumps to rooms. The game stands still
/// while its panel is shown.
class BattleDebugWindow : public DebugWindow {
    ZORVAN_CLASS(BattleDebugWindow, DebugWindow)
public:
    /// Returns the console that was made last, or null.
    static BattleDebugWindow* GetInstance() { return _instance; }

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

    void Load();
    void ShowDebugPanel(bool value) override;
    void OpenPanel() { TogglePanel(); }
    /// Hides the panel, which also ends its pause.
    void ExecuteDone() { ShowDebugPanel(false); }
    void ApplyFps();

    /// Lets the chests offer the debug inventory's items, if that is switched on, and else the hero's own.
    void SetInventory();
    void BuildTree();
    /// Without a template both enter the room that the run has in that place.
    void OpenRoom(Earlier::Room* roomSource, int stageId, int roomId);
    void OpenBossRoom(Earlier::Room* roomSource, int stageId);

protected:
    void Run(const CommandLine& line) override;

private:
    static inline Ptr<BattleDebugWindow> _instance;

    /// The stage and the room to which "open" leads without arguments.
    Int2 testStageId = Int2(0);
    Ptr<AnyLabel> stageText, playTimeText, enemyCountText;
    Ptr<Earlier::Room> battleRoom, midBossRoom, bossRoom;
    Ptr<Earlier::Enemy> enemy;
    /// Frames a second; below 1 leaves it to the display.
    int fps = -1;
    bool useDebugInventory = false;
    Ptr<Earlier::HeroInventory> userInventory;
    Ptr<DebugBuildTree> buildTree;
    /// Above 1 it is added to the hero's attack scale, in percent.
    float superHeroAttackPower = 0;
    Ptr<UserGuideMaskPanel> _userGuideMaskPanel;
    bool hasSetInventory = false;

    /// Returns the battle, or throws a CommandError while it has no hero in a room.
    static Earlier::BattleGameMode& RequireBattle();
    void ShowLiveState();
    void ShowEarlierState(const Earlier::BattleGameMode& battle);
    void ShowPlayTime(float seconds);
    // Each of these returns whether the command was one of its own.
    bool RunOffer(const CommandLine& line);
    bool RunLive(const CommandLine& line);
    bool RunEarlier(const CommandLine& line);
    static void OfferFinal(const std::string& kind);
};

} // namespace Zorvan::Game::Console
