#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class OfficeLeaf;
class UserGuideMaskPanel;

/// Names the templates of the lessons of the first battle.
struct FDungeonUserGuidePlayerData {
    Ptr<UserGuideMaskPanel> firstBattle, openChest, selectCard;
    static void Describe(RecordBuilder<FDungeonUserGuidePlayerData>& record);
};

/// Names the template of the lesson at home.
struct FHomeUserGuidePlayerData {
    Ptr<UserGuideMaskPanel> firstHome;
    static void Describe(RecordBuilder<FHomeUserGuidePlayerData>& record);
};

/// Leads a new player through the first battle: walk to a chest, open it, pick a card.
class DungeonUserGuidePlayerLeaf : public SkillLeaf {
    ZORVAN_CLASS(DungeonUserGuidePlayerLeaf, SkillLeaf)
public:
    FDungeonUserGuidePlayerData userGuideData;

    void Play();
    /// Returns the lesson that is shown, or null.
    UserGuideMaskPanel* GetPanel() const { return panel; }

private:
    /// The first is the lesson that is shown, the second its template.
    Ptr<UserGuideMaskPanel> panel, shownSource;
    RoutineHandle heroWatch;

    void Show(UserGuideMaskPanel* source);
    /// Changes the lesson when the player walks off again, or opens a chest without the lesson's button.
    Routine WatchHero();
    void FirstBattleGuideFinished();
    void PlayOpenChestGuide();
    void OpenChest();
    void OpenChestFinished();
    void SelectCardFinished();
    void GuideFinished();
};

/// Leads a new player through the first time at home: walk to the gate of the dungeon.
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
    /// Begins the lesson again, since its button would open nothing away from the gate.
    void GateLeft();
    void OpenGate();
    /// Ends the lesson when the player has opened the gate without the lesson's button.
    void GateOpened();
};

} // namespace Zorvan::Game
