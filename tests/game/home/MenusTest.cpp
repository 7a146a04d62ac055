#include "HomeTest.h"
#include "engine/ui/CanvasGroup.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/home/BattleIntegrateWindow.h"
#include "game/screens/home/HomeWindow.h"
#include "game/screens/home/SelectDungeonWindow.h"

namespace Zorvan::Game {
namespace {

class MenusTest : public HomeTest {
protected:
    static const HomeHUDProperty& Screens() { return *HomeHUDLeaf::Get()->GetCanvas(); }
    static std::pair<int, int> StoredLevel() {
        const DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->GetDungeonLevelState();
        return {levels.mainLevelValue, levels.subLevelValue};
    }
    static void OpenDungeonChoice() {
        Driver::Hold("W");
        PlayUntil("the door", [] { return IsShown("Prompt"); });
        Driver::Release("W");
        Driver::Play(0.5f, 20);
        Click("Prompt/Use");
        PlayUntil("the window", [] { return Screens().selectDungeonWindow->GetEffectState() == EffectState::idle; });
    }
    static void Turn(const std::string& dial, int notches) {
        for (int i = 0; i < notches; ++i) Pointer::Wheel(UiRect::Of(At(dial)).GetScreenRect().GetCenter(), -1);
        Driver::Play(1.5f, 20);
    }
};

TEST_F(MenusTest, OnlyStartingStoresTheChosenLevel) {
    ReachHome();
    OpenDungeonChoice();
    const std::string first = Read("This Run/Sub");
    Turn("Trials", 3);
    EXPECT_NE(Read("This Run/Sub"), first);
    Escape();
    EXPECT_FALSE(IsShown("Dungeon Choice"));
    OpenDungeonChoice();
    EXPECT_EQ(Read("This Run/Sub"), first);
    Click("Depth 2");
    Turn("Trials", 2);
    Click("Start");
    WaitForDungeon();
    EXPECT_EQ(StoredLevel(), std::pair(1, 2));

    // While the window still grows it cannot be closed, and start takes the stored pair.
    QuitDungeon();
    SelectDungeonWindow& window = *Screens().selectDungeonWindow;
    window.Open();
    window.Close();
    window.StartBattleRoot();
    WaitForDungeon();
    EXPECT_EQ(StoredLevel(), std::pair(1, 2));
}

TEST_F(MenusTest, ThePauseMenuAndTheExitGateShareOneQuestion) {
    ReachDungeon();
    BattleIntegrateWindow& menu = *DungeonHUDLeaf::Get()->GetCanvas()->battleIntegrateWindow;
    std::string heard;
    auto askForGate = [&] {
        menu.ShowExitConfirmDialog([&] { heard += "exit "; }, [&] { heard += "stay "; });
        Driver::Play(0.3f, 20);
    };
    askForGate();
    EXPECT_FALSE(GameSystem::Get()->IsPaused());
    Click("Pause/Question/No");
    askForGate();
    menu.ConfirmExitRoot();
    menu.ConfirmExitRoot(); // a second click while the question fades must not give up the run
    Driver::Play(2, 20);
    EXPECT_EQ(heard, "stay exit ");
    ASSERT_TRUE(DungeonGameModeBranch::Get());

    Escape();
    SavePicture("pause");
    EXPECT_TRUE(GameSystem::Get()->IsPaused());
    Click("Resume");
    EXPECT_FALSE(GameSystem::Get()->IsPaused());
    Escape();
    Click("Give Up");
    SavePicture("give-up");
    Click("Pause/Question/Yes");
    WaitForHome();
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

TEST_F(MenusTest, TheScreensFitAWideDisplay) {
    Driver::Close();
    Driver::Open({2560, 1080});
    ReachTitle();
    Driver::Play(1, 10);
    SavePicture("wide-title");
    ReachHome();
    Driver::Play(2, 10);
    SavePicture("wide-home");
    Click("Hero Button");
    SavePicture("wide-hero");
    const Rect board = UiRect::Of(At("Hero Window/Board")).GetScreenRect();
    EXPECT_TRUE(board.y >= 0 && board.GetTop() <= 1080);
    Click("Hero Window/Close");
}

TEST_F(MenusTest, EveryScreenAtHomeOpensInBothLanguages) {
    for (const bool isEnglish : {true, false}) {
        CultureText::SetEnglish(isEnglish);
        ComeBack();
        auto look = [](const std::string& button, const std::string& picture) {
            Click(button);
            SavePicture(picture);
        };
        if (isEnglish) {
            look("Bag Button", "bags-empty");
            Escape();
            for (std::size_t suite = 0; suite < ArmorTableAsset::Get()->GetSuites().size(); ++suite)
                for (const ArmorCategoryAsset* category : ArmorTableAsset::Get()->GetCategory().GetOrderAssets())
                    for (int i = 0; i < 3; ++i) {
                        CultivateItemChunk* armor = GiveArmor(suite, category);
                        if (suite == 0 && i == 0) Wear(Hero(0), armor);
                    }
            for (int i = 0; i < 3; ++i) GiveWeapon(Hero(0));
            for (CultivateCraftChunk* craft : CultivateCraftTableAsset::Get()->GetCultivateClasses())
                Purse().AddCraft(craft, 2345);
            Bags().SaveArchive();
            CultivateStateLeaf::Get()->SaveState();
            ComeBack();
        }
        Driver::Play(2, 20);
        SavePicture("home");

        look("Hero Button", "hero-state");
        look("All Attributes", "hero-attributes");
        Escape();
        look("Cultivation Tab", "hero-cultivation");
        look("Equipment Tab", "hero-equipment");
        look("Body Slot", "hero-worn");
        Click("Change");
        Click(TilesOf("Armor List").back()->GetNode());
        look("Compare", "hero-compare");
        Click("Close Comparison");
        EXPECT_FALSE(IsShown("Worn Details"));
        look("Armor List/Sort", "filter");
        for (const char* front : {"Equipment/Filter", "Armor List", "Worn Details"}) {
            EXPECT_TRUE(IsShown(front));
            Escape();
            EXPECT_FALSE(IsShown(front)) << front;
        }
        Click("Weapon Tab");
        look("Weapon Slot", "hero-weapon");
        Click("Hero Window/Close");

        Click("Bag Button");
        for (const std::string bag : {"Weapons", "Armor", "Materials"}) {
            Click(bag + " Tab");
            Click(TilesOf("Inventory/" + bag).front()->GetNode());
            SavePicture("bags-" + ToLower(bag));
        }
        Escape();

        look("Store Button", "store");
        Click(*At("Shelves/Content").GetChild(0));
        SavePicture("cart-package");
        Click("Cart/Yes");
        Driver::Play(1.5f, 20);
        Click(At("Bought").GetBelow<WareSlot>(false)->GetNode());
        SavePicture("bought");
        Click("Bought/Continue");
        Click(*At("Shelves/Content").GetChildren().back());
        look("More", "cart");
        Escape();
        Escape();

        OpenDungeonChoice();
        SavePicture("dungeon-choice");
        Escape();
        Click("News Button");
        Escape();
        look("Menu Button", "home-menu");
        Click("Open Settings");
        look("Audio Tab", "home-settings");
        Escape();
        EXPECT_NO_THROW(Click("Menu Button")) << "nothing is left open";
    }
}

} // namespace
} // namespace Zorvan::Game
