/*
 * Tests the menus around a run: the dungeon choice at the door, the pause menu and its question,
 * the settings at home and the fading of the home widgets. Input goes through the real pointer and
 * keys where timing matters, and the outcome is read from the stored level, the scene or a widget.
 * The helpers turn the dials and wait for them to settle, so a test that wants a dial still in
 * motion sends the wheel itself.
 */
#include "HomeTest.h"
#include "engine/ui/CanvasGroup.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/cultivation/RoleCultivationLevelData.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/home/BattleIntegrateWindow.h"
#include "game/screens/home/HomeWindow.h"
#include "journey/Hands.h"

namespace Zorvan::Game {
namespace {

class MenusTest : public HomeTest {
protected:
    // Main level first, then sub level, both counted from 0. It reads the stored state and not the
    // dials, so a choice that was merely looked at does not show.
    static std::pair<int, int> StoredLevel() {
        const DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
        return {levels.mainLevelValue, levels.subLevelValue};
    }
    static void Turn(const std::string& dial, int notches) {
        // One wheel step per notch over the middle of the dial; the time played afterwards lets it
        // come to rest.
        for (int i = 0; i < notches; ++i) Pointer::Wheel(UiRect::Of(At(dial)).GetScreenRect().GetCenter(), -1);
        Driver::Play(1.5f, 20);
    }
    /// Drags a dial upwards by so many pixels, and lets go at rest.
    static void Drag(const std::string& dial, int pixels) {
        Vec2 point = UiRect::Of(At(dial)).GetScreenRect().GetCenter();
        Pointer::Press(point);
        // Moves ten pixels per frame, so 110 pixels take 11 moves, and 105 would take 11 as well.
        for (int moved = 0; moved < pixels; moved += 10) {
            point.y += 10;
            Pointer::Move(point);
            Driver::Step();
        }
        Driver::Play(0.5f, 20);
        Pointer::Release(point);
        Driver::Play(1.5f, 20);
    }
};

TEST_F(MenusTest, NothingCanBeClickedBeforeASceneIsReady) {
    StartGame();
    for (const char* scene : {"title", "home", "dungeon"}) {
        Scenes::LoadNow(scene);
        // Checked straight after loading, before the first step has run; the step below then gives
        // the scene its start before the next one is loaded.
        EXPECT_TRUE(Hands::FindPressable().empty()) << scene;
        Driver::Step();
    }
}

TEST_F(MenusTest, TheDialOffersOnlyTheLevelsThatTheLadderHas) {
    StartGame();
    // Cuts the ladder to two main levels before home is loaded, so that the dial is set up from
    // the short list.
    RoleCultivationLevelData::Get()->mainLevels.resize(2);
    ReachHome();
    OpenDungeonChoice();
    EXPECT_TRUE(IsShown("Depth 2"));
    EXPECT_FALSE(IsShown("Depth 3"));
    // The turn that follows shows that the dial keeps to the two levels after this call as well.
    CallByName(*At("Depths").Get<DungeonLevelListView>(), "ResetFilter", {});
    Turn("Depths", 4);
    Click("Start");
    // Four notches on a dial of two levels must stop at the last one, main level 1, with the sub
    // level still 0.
    EXPECT_EQ(StoredLevel(), std::pair(1, 0));
}

TEST_F(MenusTest, TheDoorCannotBeUsedFromAfarAfterOpeningForSomebodyWhoWalksOn) {
    ReachHome();
    Driver::Hold("W");
    PlayUntil("the door", [] { return IsShown("Prompt"); });
    Driver::Release("W");
    Driver::Hold("S");
    // Both keys stay down until the window is open, so the player keeps walking away while the
    // door opens. Once the window is closed the prompt must be gone, as the door is out of reach.
    Driver::Hold("Interactive");
    PlayUntil("the window", [] { return Screens().selectDungeonWindow->GetEffectState() == EffectState::idle; });
    Driver::Release("Interactive");
    Driver::Release("S");
    Escape();
    Driver::Play(1, 10);
    EXPECT_FALSE(IsShown("Prompt"));
}

TEST_F(MenusTest, TheDoorTellsThePlayersRecords) {
    ReachHome();
    OpenDungeonChoice();
    EXPECT_EQ(Read("Hardest/Sub"), "First Trial");
    Escape();
    DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    levels.bestSubLevelValue = 1;
    // The record was set directly in memory, and ComeBack would lose it without this.
    AccountProcessorLeaf::Get()->SavePlayer();
    ComeBack();
    OpenDungeonChoice();
    EXPECT_EQ(Read("Hardest/Sub"), "Second Trial");
    EXPECT_EQ(Read("Deepest/Main"), "Spark");
}

TEST_F(MenusTest, OnlyStartingStoresTheChosenLevel) {
    ReachHome();
    OpenDungeonChoice();
    const std::string first = Read("This Run/Sub");
    Turn("Trials", 3);
    EXPECT_NE(Read("This Run/Sub"), first);
    // Leaving by Escape must drop the turn, so the next opening shows the first level again.
    Escape();
    EXPECT_FALSE(IsShown("Dungeon Choice"));
    OpenDungeonChoice();
    EXPECT_EQ(Read("This Run/Sub"), first);
    Click("Depth 2");
    Drag("Trials", 110);
    // Sent without Turn, so that Start is clicked while the dial is still moving. The choice of
    // "Depth 2" gives main level 1; the drag and this notch together lead to sub level 3.
    Pointer::Wheel(UiRect::Of(At("Trials")).GetScreenRect().GetCenter(), -1);
    Click("Start");
    WaitForDungeon();
    EXPECT_EQ(StoredLevel(), std::pair(1, 3)) << "also while a dial still turns";

    // While the window still grows it cannot be closed, and start takes the stored pair.
    QuitDungeon();
    SelectDungeonWindow& window = *Screens().selectDungeonWindow;
    window.Open();
    // Called directly after Open with no frame between, so the window is still growing and this
    // must have no effect.
    window.Close();
    window.StartBattleRoot();
    WaitForDungeon();
    EXPECT_EQ(StoredLevel(), std::pair(1, 3));
}

TEST_F(MenusTest, ThePauseMenuAndTheExitGateShareOneQuestion) {
    ReachDungeon();
    BattleIntegrateWindow& menu = *DungeonHUDLeaf::Get()->GetCanvas()->battleIntegrateWindow;
    // Collects the answers in order, which shows both which callback ran and how often.
    std::string heard;
    auto askForGate = [&] {
        menu.ShowExitConfirmDialog([&] { heard += "exit "; }, [&] { heard += "stay "; });
        Driver::Play(0.3f, 20);
    };
    askForGate();
    // The gate's question leaves the game running, unlike the pause menu further down.
    EXPECT_FALSE(GameSystem::Get()->IsPaused());
    Click("Pause/Question/No");
    askForGate();
    menu.ConfirmExitRoot();
    menu.ConfirmExitRoot(); // a second click while the question fades must not give up the run
    Driver::Play(2, 20);
    // The first question was declined and the second confirmed once, although the confirmation was
    // called twice.
    EXPECT_EQ(heard, "stay exit ");
    ASSERT_TRUE(DungeonGameModeBranch::Get());

    Escape();
    Inspect("pause");
    EXPECT_TRUE(GameSystem::Get()->IsPaused());
    Click("Resume");
    EXPECT_FALSE(GameSystem::Get()->IsPaused());
    Escape();
    Click("Give Up");
    Inspect("give-up");
    Click("Pause/Question/Yes");
    WaitForHome();
    // Giving up from the pause menu shares the question but must not call the gate's callbacks
    // again.
    EXPECT_EQ(heard, "stay exit ");
}

TEST_F(MenusTest, TheMarginsMoveTheStickAndLoggingOutLeadsToTheTitle) {
    ReachHome();
    const UiRect& stick = UiRect::Of(At("Stick"));
    EXPECT_EQ(stick.GetAnchoredPosition().x, -60);
    Escape();
    Click("Open Settings");
    Click("Layout Tab");
    Click("Left/Slider", 0.41f);
    // Read through the same reference without reloading home, so the margin has to take effect at
    // once.
    EXPECT_EQ(stick.GetAnchoredPosition().x, -40);
    Click("Log Out");
    WaitForTitle();
}

TEST_F(MenusTest, TheWidgetsAtHomeComeBackTwiceAsFastAsTheyLeave) {
    ReachHome();
    HomeWindow& home = *Screens()._homeWindow;
    auto seen = [] { return CanvasGroup::FindAlpha(At("Hero State")); };
    home.ShowWidgets(false);
    Driver::Play(0.2f);
    // Fading out is still under way after 0.2 seconds and done after 0.4, while fading in must be
    // complete within 0.2.
    EXPECT_GT(seen(), 0.1f);
    Driver::Play(0.2f);
    EXPECT_EQ(seen(), 0);
    home.ShowWidgets(true);
    Driver::Play(0.2f);
    EXPECT_EQ(seen(), 1);
    home.ShowWidgetsImmediately(false);
    Driver::Step();
    EXPECT_EQ(seen(), 0);
}

} // namespace
} // namespace Zorvan::Game
