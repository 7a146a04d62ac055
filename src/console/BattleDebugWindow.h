#pragma once

#include "console/DebugWindow.h"

namespace Zorvan::Game {
class UserGuideMaskPanel;
}

namespace Zorvan::Game::Console {

class DebugBuildTree;

/// The developers' console in the dungeon of both games. It can open offers of cards, spawn enemies and jump to rooms.
/// The game is paused while its panel is shown.
class BattleDebugWindow : public DebugWindow {
    ZORVAN_CLASS(BattleDebugWindow, DebugWindow)
public:
    /// Returns the console of the current scene, or null.
    static BattleDebugWindow* GetInstance() { return _instance; }

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

    void Load();
    void ShowDebugPanel(bool value) override;
    void OpenPanel() { TogglePanel(); }
    /// Hides the panel, so that the game continues.
    void ExecuteDone() { ShowDebugPanel(false); }
    void ApplyFps();

    /// Sets the items that chests offer in the earlier game: those of the debug inventory if useDebugInventory is true,
    /// otherwise those of the hero's inventory.
    void SetInventory();
    void BuildTree();
    /// OpenRoom and OpenBossRoom enter the room roomSource. If that is null, they enter the room that the run contains
    /// at this position.
    void OpenRoom(Earlier::Room* roomSource, int stageId, int roomId);
    void OpenBossRoom(Earlier::Room* roomSource, int stageId);

protected:
    void Run(const CommandLine& line) override;

private:
    static inline Ptr<BattleDebugWindow> _instance;

    /// The stage and the room that the command "open" enters if it has no arguments.
    Int2 testStageId = Int2(0);
    Ptr<AnyLabel> stageText, playTimeText, enemyCountText;
    Ptr<Earlier::Room> battleRoom, midBossRoom, bossRoom;
    Ptr<Earlier::Enemy> enemy;
    /// The frame rate that ApplyFps sets. If it is below 1, the display determines the frame rate.
    int fps = -1;
    bool useDebugInventory = false;
    Ptr<Earlier::HeroInventory> userInventory;
    Ptr<DebugBuildTree> buildTree;
    /// If above 1, it is added to the hero's attack scale. In percent.
    float superHeroAttackPower = 0;
    Ptr<UserGuideMaskPanel> _userGuideMaskPanel;
    bool hasSetInventory = false;

    /// Returns the game mode of the battle. Throws a CommandError if there is no battle with a hero in a room.
    static Earlier::BattleGameMode& RequireBattle();
    void ShowLiveState();
    void ShowEarlierState(const Earlier::BattleGameMode& battle);
    void ShowPlayTime(float seconds);
    // These functions run the command if they know it. They return false if they do not.
    bool RunOffer(const CommandLine& line);
    bool RunLive(const CommandLine& line);
    bool RunEarlier(const CommandLine& line);
    static void OfferFinal(const std::string& kind);
};

} // namespace Zorvan::Game::Console
