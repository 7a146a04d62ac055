#pragma once

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class OfficeLeaf;
class UserGuideMaskPanel;

/// The templates of the panels of the first battle.
struct FDungeonUserGuidePlayerData {
    Ptr<UserGuideMaskPanel> firstBattle, openChest, selectCard;
    static void Describe(RecordBuilder<FDungeonUserGuidePlayerData>& record);
};

struct FHomeUserGuidePlayerData {
    Ptr<UserGuideMaskPanel> firstHome;
    static void Describe(RecordBuilder<FHomeUserGuidePlayerData>& record);
};

/// Leads through the first battle: walk to a chest, open it, pick a card.
class DungeonUserGuidePlayerLeaf : public SkillLeaf {
    ZORVAN_CLASS(DungeonUserGuidePlayerLeaf, SkillLeaf)
public:
    void SetUserGuideData(const FDungeonUserGuidePlayerData& value) { userGuideData = value; }
    void Play();
    /// The panel on show, if any.
    UserGuideMaskPanel* GetPanel() const { return panel; }

private:
    FDungeonUserGuidePlayerData userGuideData;
    /// The panel on show, and its template.
    Ptr<UserGuideMaskPanel> panel, shownSource;
    RoutineHandle heroWatch;

    void Show(UserGuideMaskPanel* source);
    /// Keeps the lesson in step with a player who walks off again, or opens a chest without the lesson's button.
    Routine WatchHero();
    void FirstBattleGuideFinished();
    void PlayOpenChestGuide();
    void OpenChest();
    void OpenChestFinished();
    void SelectCardFinished();
    void GuideFinished();
};

/// Leads through the first time at home: walk to the gate of the dungeon.
class HomeUserGuidePlayerLeaf : public SkillLeaf {
    ZORVAN_CLASS(HomeUserGuidePlayerLeaf, SkillLeaf)
public:
    void SetUserGuideData(const FHomeUserGuidePlayerData& value) { userGuideData = value; }
    void Play();
    UserGuideMaskPanel* GetPanel() const { return guidePanel; }

private:
    FHomeUserGuidePlayerData userGuideData;
    Ptr<UserGuideMaskPanel> guidePanel;
    OfficeLeaf* gatePtr = nullptr;

    void ShowLesson();
    void GateEntered();
    /// The lesson begins again, since its button would open nothing.
    void GateLeft();
    void OpenGate();
    /// The player has opened it without the lesson's button.
    void GateOpened();
};

} // namespace Zorvan::Game
