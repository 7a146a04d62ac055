/*
 * Two walks through the whole interface with the same stocked bags. DisplayTourTest follows a
 * fixed route from the title through the hall in several languages and screen sizes, takes
 * pictures on the way and checks that visible boards lie inside the screen. ControlsTest has no
 * route inside a window: from a given way in it presses whatever can be pressed until nothing new
 * turns up, and then fails if a button or toggle was neither pressed nor spared. Both need
 * FillBags once the hall is reached, because their routes click tiles that an empty bag would not
 * have.
 */
#include <set>

#include "HomeTest.h"
#include "engine/ui/CanvasGroup.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/screens/home/HomeWindow.h"
#include "journey/Hands.h"

namespace Zorvan::Game {
namespace {

/// Goes through all screens with well filled bags.
class TourTest : public HomeTest {
protected:
    /// Gives so many of each piece of armor, a few weapons and money. The first hero wears a whole suite.
    static void FillBags(int copies) {
        // With three copies and four categories each suite would give twelve pieces. Only copy 0
        // of suite 0 is worn, so the hero gets one piece for each category and the rest stay
        // unworn for the lists behind "Change" and "Compare".
        for (std::size_t suite = 0; suite < ArmorTableAsset::Get()->GetSuites().size(); ++suite)
            for (const ArmorCategoryAsset* category : ArmorTableAsset::Get()->GetCategory().GetOrderAssets())
                for (int i = 0; i < copies; ++i) {
                    CultivateItemChunk* armor = GiveArmor(suite, category);
                    if (suite == 0 && i == 0) Wear(Hero(0), armor);
                }
        for (int i = 0; i < 3; ++i) GiveWeapon(Hero(0));
        Purse().SetExp(2345);
        Purse().SetFate(700);
    }
};

/// A language and the size of a screen.
struct Display {
    const char* name;
    bool isEnglish;
    Int2 size;
};
// GoogleTest finds this overload by argument type and uses it wherever it prints a Display.
// PrintToStringParamName below turns the result into the end of the test's name, so a display's
// name may hold only letters, digits and underscores, and no two may be equal.
void PrintTo(const Display& display, std::ostream* out) { *out << display.name; }

class DisplayTourTest : public TourTest, public testing::WithParamInterface<Display> {
protected:
    DisplayTourTest() {
        // The constructors of the base fixtures have already run, so the display in use is closed
        // before one of the wanted size is opened. The language is set last, on the display that
        // the test will really use.
        Driver::Close();
        Driver::Open(GetParam().size);
        CultureText::SetEnglish(GetParam().isEnglish);
    }

    /// Clicks a button, and checks that whatever it opens lies on the screen whole.
    static void Look(const std::string& button, const std::string& picture) {
        Click(button);
        Inspect(picture);
        const Vec2 screen(GetParam().size);
        // All active boards are measured, not just that of the window opened last, so a window
        // further back that sticks out fails as well. On a screen of 1280 by 720 a board at x =
        // 100 may be at most 1180 wide. Inactive boards are skipped, since their place means
        // nothing until they are shown.
        for (const UiRect* rect : Driver::Find("Screens")->GetAllBelow<UiRect>()) {
            if (rect->GetNode().name != "Board" || !rect->GetNode().IsActiveInHierarchy()) continue;
            const Rect board = rect->GetScreenRect();
            EXPECT_TRUE(board.x >= 0 && board.y >= 0 && board.x + board.width <= screen.x && board.GetTop() <= screen.y)
                << rect->GetNode().GetPath();
        }
    }

    static void TourTitle() {
        Driver::Play(1.5f, 10);
        Inspect("title");
        const std::array<const char*, 3> screens[] = {{"Log In", "Login Panel", "login"},
                                                      {"Menu/Register", "Register Panel", "register"},
                                                      {"Menu/Settings", "Settings Window", "settings"},
                                                      {"Menu/News", "Announcements", "no-news"},
                                                      {"Line/Link", "Terms", "terms"}};
        for (const auto& [button, screen, picture] : screens) {
            Look(button, picture);
            // Each window is left before the next button is clicked, because all these buttons
            // belong to the bare title.
            Leave({screen});
        }
    }

    static void TourHero() {
        Look("Hero Button", "hero-state");
        Look("All Attributes", "hero-attributes");
        Leave({"Attribute Window"});
        Look("Cultivation Tab", "hero-cultivation");
        Look("Equipment Tab", "hero-equipment");
        Look("Body Slot", "hero-worn");
        Click("Change");
        // "Compare" sets a chosen piece against the worn one, so a tile has to be picked first.
        Click(TilesOf("Armor List").back()->GetNode());
        Look("Compare", "hero-compare");
        Click("Close Comparison");
        EXPECT_FALSE(IsShown("Worn Details"));
        Look("Armor List/Sort", "filter");
        // The windows are named in the reverse of the order in which they were opened: the filter
        // came last, the details of the worn piece first. Those details are hidden while the
        // comparison closes, yet they are still on the way back.
        Leave({"Equipment/Filter", "Equipment/Chosen", "Armor List", "Worn Details"});
        Look("Weapon Tab", "hero-weapon");
        Look("Weapon Slot", "hero-weapon-details");
        Leave({"Worn Details", "Hero Window"});
    }

    static void TourBags() {
        Click("Bag Button");
        // One word gives the tab, the list and the picture: "Weapons" leads to "Weapons Tab",
        // "Inventory/Weapons" and "bags-weapons". A bag without a tile would break front(), which
        // is why FillBags must come before.
        for (const std::string bag : {"Weapons", "Armor", "Materials"}) {
            Click(bag + " Tab");
            Click(TilesOf("Inventory/" + bag).front()->GetNode());
            Inspect("bags-" + ToLower(bag));
        }
        Leave({"Inventory/Details", "Inventory"});
    }

    static void TourStore() {
        Look("Store Button", "store");
        // The first ware is really bought, which takes the tour through the window of bought
        // goods. The last ware is only opened in the cart and left again.
        Click(*At("Shelves/Content").GetChild(0));
        Inspect("cart-package");
        Click("Cart/Yes");
        Driver::Play(1.5f, 10);
        Click(At("Bought").GetBelow<WareSlot>(false)->GetNode());
        Inspect("bought");
        Click("Bought/Continue");
        Click(*At("Shelves/Content").GetChildren().back());
        Look("More", "cart");
        Leave({"Cart", "Store"});
    }
};

// The order matters. The empty bag and the bare hero can only be pictured before FillBags, and the
// tours of hero, bags and store need what it gives. Each part leaves all its windows, so the next
// one starts from the bare hall.
TEST_P(DisplayTourTest, EveryScreenOpensFitsAndCloses) {
    ReachTitle();
    TourTitle();

    ReachHome();
    Driver::Play(2, 10);
    Inspect("home");
    Click("Bag Button");
    // The hint for an empty list stays in the scene and is only faded. It has alpha 0 over the
    // weapons, as the heroes own some from the start, and alpha 1 over the armor, of which there
    // is none yet.
    EXPECT_EQ(CanvasGroup::FindAlpha(At("Weapons/Empty")), 0);
    Look("Armor Tab", "bags-empty");
    EXPECT_EQ(CanvasGroup::FindAlpha(At("Armor Bag/Empty")), 1);
    Leave({"Inventory"});
    Click("Hero Button");
    Look("Equipment Tab", "hero-bare");
    Click("State Tab");
    Leave({"Hero Window"});

    FillBags(3);
    TourHero();
    TourBags();
    TourStore();
    OpenDungeonChoice();
    Look("Depth 2", "dungeon-choice");
    Leave({"Dungeon Choice"});
    Click("News Button");
    Leave({"Announcements"});
    Look("Menu Button", "home-menu");
    Click("Open Settings");
    Look("Audio Tab", "home-settings");
    Leave({"Settings Window"});
    EXPECT_NO_THROW(Click("Menu Button")) << "nothing is left open";
}

// The wide display has an aspect of 64 to 27 instead of 16 to 9, so boards anchored to a side are
// tried at another distance from the middle.
INSTANTIATE_TEST_SUITE_P(Screens, DisplayTourTest,
                         testing::Values(Display{"English", true, {1280, 720}}, Display{"Chinese", false, {1280, 720}},
                                         Display{"Wide", true, {2560, 1080}}),
                         testing::PrintToStringParamName());

/// Presses each control of a scene once; the copies of one template in a list count as one.
class ControlsTest : public TourTest {
protected:
    /// The names of controls that are left alone, and of those that were pressed.
    std::set<std::string> spared, pressedNames;

    /// Presses all that comes into reach from here, and what leads back last. Returns whether there was anything new.
    bool PressAllInReach() {
        // The controls are searched anew after each press, since a press may open, close or
        // rebuild windows. No path is pressed twice, so the loop ends once the reachable paths run
        // out.
        const std::size_t before = pressedPaths.size();
        for (;;) {
            std::vector<Control*> controls = Hands::FindPressable();
            std::erase_if(controls, [&](const Control* control) {
                return spared.contains(control->GetNode().name) || pressedPaths.contains(control->GetNode().GetPath());
            });
            if (controls.empty()) return pressedPaths.size() > before;
            // LeadsAway is false for ordinary controls, and false sorts before true. So a window's
            // own buttons come first, and "Close" or another tab only when nothing else is left.
            const Control* next = *std::ranges::min_element(controls, {}, &LeadsAway);
            // Path and name are noted before the press, because the press may destroy the control.
            // The path decides what is pressed again, so a "Yes" in two windows is pressed in
            // both, while FindForgotten asks for the name alone.
            pressedPaths.insert(next->GetNode().GetPath());
            pressedNames.insert(next->GetNode().name);
            Hands::Press(next);
            Driver::Play(0.3f, 10);
        }
    }
    /// Takes a way in as often as something new is found behind it. The base is a button of the bare scene.
    void Explore(const std::string& base, const std::function<void()>& enter) {
        // A press can close the window before everything in it was reached, so the way is taken
        // again until a whole pass finds nothing new. Even a window emptied at the first attempt
        // is therefore entered twice.
        do {
            // Escape is sent until the base button can be pressed again. After 21 attempts in vain
            // this throws, as a window that ignores Escape would otherwise hang the test.
            for (int tries = 0; !Hands::FindPressable(base); ++tries) {
                if (tries > 20) throw std::runtime_error("Escape does not lead back to " + base);
                Escape();
            }
            enter();
        } while (PressAllInReach());
    }
    void Explore(const std::string& base, const std::vector<std::string>& buttons) {
        Explore(base, [&] {
            // What was pressed before may have taken a step away, as an empty slot needs no "Change".
            for (const std::string& button : buttons)
                if (IsShown(button)) Click(button);
        });
    }
    /// Returns the names of buttons and toggles, hidden ones too, of which none was pressed or spared.
    std::set<std::string> FindForgotten() const {
        // Names are compared here, not paths, so a name counts as done once one control that bears
        // it was pressed anywhere.
        std::set<std::string> names;
        for (const Control* control : Driver::Find("Screens")->GetAllBelow<Control>()) {
            const std::string& name = control->GetNode().name;
            if (Cast<ClickHandler>(control) && !spared.contains(name) && !pressedNames.contains(name))
                names.insert(name);
        }
        return names;
    }

private:
    std::set<std::string> pressedPaths;

    static bool LeadsAway(const Control* control) {
        const std::string& name = control->GetNode().name;
        return name.starts_with("Close") || name.ends_with(" Tab") || name == "No" || name == "Continue";
    }
};

// Each way ends at a window or tab, and the empty one presses what the title itself offers.
// Comparing with an empty set, instead of asking for its size, makes a failure print the forgotten
// names.
TEST_F(ControlsTest, EveryControlOfTheTitleCanBePressed) {
    // These leave the title or need a service; TitleTest has them.
    spared = {"Quick Start", "Exit", "Quit", "Local Login", "Own Account"};
    ReachTitle();
    const std::vector<std::string> ways[] = {{},
                                             {"Log In"},
                                             {"Menu/Register"},
                                             {"Line/Link"},
                                             {"Menu/Settings", "Graphics Tab"},
                                             {"Menu/Settings", "Audio Tab"},
                                             {"Menu/Settings", "Layout Tab"}};
    for (const auto& way : ways) Explore("Log In", way);
    EXPECT_EQ(FindForgotten(), std::set<std::string>());
}

TEST_F(ControlsTest, EveryControlAtHomeCanBePressed) {
    // These leave the hall, need a service or change the hero under the tour; other tests have them.
    spared = {"Start", "Log Out", "Account", "Survey Button", "Choose"};
    // These are hidden or only show something.
    spared.insert({"Cards", "Cards Button", "Goods", "Number"});
    ReachHome();
    FillBags(1);
    // This has to follow FillBags, which sets the same purse to 700.
    Purse().SetFate(100'000);
    const std::vector<std::string> ways[] = {
        {"Hero Button", "State Tab"},
        {"Hero Button", "Cultivation Tab"},
        {"Hero Button", "Equipment Tab"},
        {"Hero Button", "Equipment Tab", "Head Slot", "Change"},
        {"Hero Button", "Equipment Tab", "Head Slot", "Change", "Armor List/Ware"},
        {"Hero Button", "Equipment Tab", "Body Slot", "Change", "Armor List/Ware", "Compare"},
        {"Hero Button", "Equipment Tab", "Weapon Slot", "Change"},
        {"Hero Button", "Weapon Tab"},
        {"Hero Button", "Weapon Tab", "Weapon Slot", "Change"},
        {"Hero Button", "Weapon Tab", "Weapon Slot", "Change", "Weapon List/Ware"},
        {"Hero Button", "Weapon Tab", "Weapon Slot", "Change", "Weapon List/Ware", "Compare"},
        {"Bag Button", "Weapons Tab"},
        {"Bag Button", "Armor Tab"},
        {"Bag Button", "Materials Tab"},
        {"Store Button"},
        {"Menu Button"},
        {"Menu Button", "Open Settings", "Graphics Tab"},
        {"Menu Button", "Open Settings", "Audio Tab"},
        {"Menu Button", "Open Settings", "Layout Tab"},
        {},
    };
    for (const auto& way : ways) Explore("Hero Button", way);
    // Wares made from one template share a path, so the plain way into the store presses only one
    // of them. The last ware is therefore opened by hand, and its cart is searched like any other
    // window.
    Explore("Hero Button", [] {
        Click("Store Button");
        Click(*At("Shelves/Content").GetChildren().back());
    });
    // The window that shows gained items has no button in the hall, so it is opened directly with
    // a freshly generated weapon of the first hero's class.
    Explore("Hero Button", [] {
        const auto piece = MakeRef<FCultivateDescribeContext>();
        CultivateItemDirectorLeaf::Get()->GenerateEquip(Hero(0).heroClassChunk->_heroSource->_career->weaponClass,
                                                        piece);
        Screens()._homeWindow->DisplayItems({piece});
        Driver::Play(1.5f, 10);
    });
    Explore("Hero Button", [] {
        // The weapon is given inside the way, so every pass has a new spare one to open, even if
        // the pass before did away with its own.
        const CultivateItemChunk* spare = GiveWeapon(Hero(0));
        Click("Bag Button");
        Click("Weapons Tab");
        ClickTile("Weapons", spare);
    });
    Explore("Hero Button", &OpenDungeonChoice);
    EXPECT_EQ(FindForgotten(), std::set<std::string>());
}

} // namespace
} // namespace Zorvan::Game
