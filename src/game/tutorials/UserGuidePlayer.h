#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class OfficeLeaf;
class UserGuideMaskPanel;

/// The templates of the panels for the tutorial in the first battle.
struct FDungeonUserGuidePlayerData {
    Ptr<UserGuideMaskPanel> firstBattle, openChest, selectCard;
    static void Describe(RecordBuilder<FDungeonUserGuidePlayerData>& record);
};

/// The template of the panel for the tutorial at home.
struct FHomeUserGuidePlayerData {
    Ptr<UserGuideMaskPanel> firstHome;
    static void Describe(RecordBuilder<FHomeUserGuidePlayerData>& record);
};

/// The tutorial for the first battle. It teaches the player to walk to a chest, open it and pick a card.
class DungeonUserGuidePlayerLeaf : public SkillLeaf {
    ZORVAN_CLASS(DungeonUserGuidePlayerLeaf, SkillLeaf)
public:
    FDungeonUserGuidePlayerData userGuideData;

    void Play();
    /// Returns the panel that is currently shown, or null.
    UserGuideMaskPanel* GetPanel() const { return panel; }

private:
    /// The panel that is shown now, and its template.
    Ptr<UserGuideMaskPanel> panel, shownSource;
    RoutineHandle heroWatch;

    void Show(UserGuideMaskPanel* source);
    /// Continues the tutorial when the hero reaches a chest, and again when the chest offers its cards. Goes back one
    /// step when the hero walks away from the closed chest.
    Routine WatchHero();
    void FirstBattleGuideFinished();
    void PlayOpenChestGuide();
    void OpenChest();
    void OpenChestFinished();
    void SelectCardFinished();
    void GuideFinished();
};

/// The tutorial for the first visit home. It teaches the player to walk to the gate of the dungeon.
class HomeUserGuidePlayerLeaf : public SkillLeaf {
    ZORVAN_CLASS(HomeUserGuidePlayerLeaf, SkillLeaf)
public:
    FHomeUserGuidePlayerData userGuideData;

    void Play();
    UserGuideMaskPanel* GetPanel() const { return guidePanel; }

private:
    Ptr<UserGuideMaskPanel> guidePanel;
    OfficeLeaf* gatePtr = nullptr;

    void ShowLesson();
    void GateEntered();
    /// Restarts the tutorial when the player leaves the gate, because the button on the panel works only at the gate.
    void GateLeft();
    void OpenGate();
    /// Called when the gate was opened. If the tutorial's panel is still open, closes the panel and marks the tutorial
    /// as done.
    void GateOpened();
};

} // namespace Zorvan::Game
