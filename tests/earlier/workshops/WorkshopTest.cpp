/*
 * Plays the windows of the home screen as a player would, by tapping elements named by their path,
 * and checks the inventory behind them. Tests usually put wares or fate straight into the
 * inventory, open a window, tap through it and compare what is left. ComeBack ends the game in
 * between, so that whatever is read afterwards must have been saved. The shared helpers wait after
 * a tap because windows need time to open, animate and fill their tiles. Pointers to wares are
 * compared before such a restart, while counts, titles or sources are used after it.
 */
#include "earlier/Authored.h"
#include "earlier/EarlierGameTest.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/player/WareProducer.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/wares/EarlierBagView.h"
#include "earlier/screens/wares/EarlierWarePropertyView.h"
#include "earlier/screens/wares/EarlierWareSlot.h"
#include "earlier/screens/wares/EquipWareUpgradeWindow.h"
#include "earlier/wares/RoleProxy.h"
#include "earlier/wares/SkillWare.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/WareSource.h"
#include "earlier/wares/WeaponWare.h"
#include "engine/platform/TimeZone.h"
#include "game/ScreenHands.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

/// Each test runs in English and in Chinese.
class WorkshopTest : public EarlierGameTest, protected ScreenHands, public testing::WithParamInterface<bool> {
protected:
    // ComeBack runs last because it is what sets the language of the test, and the home screen has
    // to be built after that.
    WorkshopTest() {
        ReachHome();
        SkipTutorials();
        ComeBack();
    }

    /// Ends the program as a kill would, and returns home.
    static void ComeBack() {
        PlayerController::GetMain()->GetNode().DestroyNow(); // Otherwise it would save once more.
        Restart();
        StartGame();
        // The language is set once the game has started but before home is reached, so the screens
        // there are made in it.
        CultureText::SetEnglish(GetParam());
        ReachHome();
    }

    static HomeCanvas& GetCanvas() { return *HomeCanvas::GetMain(); }
    static PlayerInventory& GetInventory() { return *PlayerInventory::GetMain(); }
    static Role& GetRole() { return *PlayerController::GetMain()->playingRole; }
    static void Wait(float seconds = 0.5f) { Driver::Play(seconds, 30); }
    /// Clicks, waits so many seconds in all, and checks that all texts fit.
    static void Tap(const std::string& element, float seconds = 0.5f) {
        Click(element);
        // The click itself accounts for 0.3 s of the time asked for, so no caller may ask for
        // less. With exactly 0.3 s the check follows at once.
        Wait(seconds - 0.3f);
        // The last part of the path is the element's own name: "Gacha Window/Gift" is inspected as
        // "Gift".
        Inspect(Split(element, '/').back());
    }
    static void Open(void (HomeCanvas::*open)()) {
        (GetCanvas().*open)();
        Wait(1);
    }

    static WareSource& GetStuff(const std::string& name) {
        return *Assets::Load<WareSource>("earlier/wares/stuffs/" + name + ".json");
    }
    static int CountStuffs() { return PlayerInventory::CountStack(GetInventory().stuff->wares); }
    static void GiveStuffs() {
        // Three stacks of 200 make costs affordable, so a test can look at what is made rather
        // than at what it takes.
        for (const char* name : {"ore", "silk", "herb"}) GetInventory().StackWare(GetStuff(name), 200);
    }
    // The suite is an index into the producer's list, and at() throws if it is out of range. The
    // piece belongs to the inventory; the reference returned must not be used once the piece is
    // dissolved or the game restarted.
    static SuiteWare& GivePiece(SuiteGroupId group, int potential, std::size_t suite = 0) {
        WareSource& source = *HomeGameMode::GetMain()->equipProducer->suites.at(suite)->GetSuiteWareSource(group);
        return *Cast<SuiteWare>(WareProducer::SpawnEquip(source, potential, GetInventory()));
    }
    /// Taps the first tile that is shown below an element.
    static void TapFirstTile(const std::string& list) {
        Click(Ptr(At(list).GetBelow<WareSlot>(false))->GetNode());
        Wait();
    }
    using Wares = std::vector<Ware*>;
    /// Returns the wares that the tiles below an element show, in their order.
    static Wares ReadTiles(const std::string& list) {
        Wares wares;
        // Empty tiles and hidden ones are skipped, so the result can be compared directly with the
        // wares a player would see.
        for (const EarlierWareSlot* tile : At(list).GetAllBelow<EarlierWareSlot>())
            if (tile->ware && tile->GetNode().IsActiveInHierarchy()) wares.push_back(tile->ware);
        return wares;
    }
    static Ware* ReadDetails(const std::string& view) { return At(view).Get<EarlierWarePropertyView>()->ware; }
};

// The parameter is passed to SetEnglish: true runs a test in English, false in Chinese.
INSTANTIATE_TEST_SUITE_P(, WorkshopTest, testing::Bool());

TEST_P(WorkshopTest, TenWishesAreRevealedOneByOneAndEnterTheHistory) {
    const int cost = HomeGameMode::GetMain()->gachaMachine->rollCost;
    // Exactly ten wishes and a remainder of 3, so a price that is taken twice or not at all shows
    // in what is left.
    GetInventory().fate = 10 * cost + 3;
    Open(&HomeCanvas::OpenGachaMachine);
    Tap("Gacha Window/Gift");
    Tap("Gacha Window/Close Item");
    Tap("Gacha Window/Ten", 0.8f);
    // Going back in the middle of the reveal must not close the window, which the taps below still
    // need.
    Driver::PressBack();
    Wait(1.5f);
    EXPECT_EQ(GetInventory().fate, 3);
    Click("Gacha Window/Next", 0.1f);
    Wait();
    Tap("Gacha Window/Skip", 2);
    EXPECT_EQ(At("Gacha Window/Prizes").GetChildren().size(), 10u);
    Click("Gacha Window/Take All", 0.02f);
    Wait();
    // With 3 fate left this second request cannot be paid, so the history must stay at ten
    // results.
    Tap("Gacha Window/Ten");
    EXPECT_EQ(HomeGameMode::GetMain()->gachaMachine->history.results.size(), 10u);

    Tap("Gacha Window/Past");
    Tap("Gacha Window/Older");
    EXPECT_EQ(Read("Gacha Window/History/Page"), "2/2");
    Tap("Close History");
    Tap("Machine/Explain");
}

TEST_P(WorkshopTest, AWishThatIsKilledDuringItsAnimationIsPaidAndWon) {
    GetInventory().fate = 1000;
    Open(&HomeCanvas::OpenGachaMachine);
    // The restart comes only 0.3 s after the tap. Price and prize therefore have to be saved when
    // the wish begins, not when its animation ends.
    Tap("Gacha Window/Once", 0.3f);
    ComeBack();
    const GachaMachine& machine = *HomeGameMode::GetMain()->gachaMachine;
    EXPECT_EQ(GetInventory().fate, 1000 - machine.rollCost);
    EXPECT_EQ(machine.history.results.size(), 1u);

    GivePiece(SuiteGroupId::head, 20);
    GetCanvas().gachaMachineWindow->DebugDropItmes(3);
    ComeBack();
    // One wish from before and three dropped just now make four.
    EXPECT_EQ(HomeGameMode::GetMain()->gachaMachine->history.results.size(), 4u);
}

TEST_P(WorkshopTest, AWindowThatIsOpenAtFourOClockBeginsANewDayAndADoubleClickRollsOnce) {
    const auto setHour = [](int hour) {
        // The hour is meant as local time and turned into UTC, since the clock is set in UTC.
        DateTime::SetUtcNow(TimeZone::ToUtc(DateTime::FromParts({2030, 6, 1, hour, 0})));
    };
    GachaMachine& machine = *HomeGameMode::GetMain()->gachaMachine;
    GetInventory().fate = 1000;
    setHour(3);
    machine.Roll(1);
    // Adding what is left uses up the day's wishes without paying for them, so the click below is
    // refused and the fate stays at 1000.
    machine.dailyRollCount += machine.GetDailyRollLeft();
    Open(&HomeCanvas::OpenGachaMachine);
    Click("Gacha Window/Once");
    EXPECT_EQ(GetInventory().fate, 1000);

    setHour(5);
    // The window has been open since before four o'clock. The first tap must notice the new day
    // and start the count again, and the second, 0.05 s later, must not wish once more.
    Driver::DoubleTap("Machine/Once", 0.05f);
    // The set time would otherwise stay in force for whatever runs after this point.
    DateTime::UseRealClock();
    EXPECT_EQ(machine.dailyRollCount, 1);
    EXPECT_EQ(GetInventory().fate, 1000 - machine.rollCost);
}

TEST_P(WorkshopTest, TheForgeMakesTheChosenPieceOnlyForMaterials) {
    Open(&HomeCanvas::OpenEquipGenerator);
    Tap("Forge Window/Parts/Foot");
    Tap("Forge Window/Make", 2.5f);
    // Without materials the button must not make anything, even after the time that a piece takes
    // to appear.
    EXPECT_TRUE(GetInventory().suite->wares.empty());

    GiveStuffs();
    const int before = CountStuffs();
    Tap("Forge Window/Make", 1);
    // The materials are gone after the first second, while the piece is shown later; the further
    // 1.5 s wait for that.
    EXPECT_LT(CountStuffs(), before);
    Wait(1.5f);
    TapFirstTile("Forge Window/Made");
    ComeBack();
    EXPECT_EQ(GetInventory().GetSuites(SuiteGroupId::foot).size(), 1u);
}

TEST_P(WorkshopTest, APieceIsKeptWhenTheGameIsKilledBeforeItIsShown) {
    GiveStuffs();
    const int before = CountStuffs();
    Open(&HomeCanvas::OpenEquipGenerator);
    Tap("Forge Window/Make", 1);
    // This confirms that the kill falls between payment and display. If the piece were already
    // shown, the test would no longer cover that gap.
    EXPECT_FALSE(IsShown("Forge Window/Made"));
    const int left = CountStuffs();
    EXPECT_LT(left, before);
    ComeBack();
    EXPECT_EQ(CountStuffs(), left);
    EXPECT_EQ(GetInventory().suite->wares.size(), 1u);
}

TEST_P(WorkshopTest, APieceThatIsDissolvedBeforeItIsShownLeavesTheForgeReady) {
    GiveStuffs();
    Open(&HomeCanvas::OpenEquipGenerator);
    Tap("Forge Window/Make", 1);
    // The forge is still waiting to show this piece. It has to cope with a ware that has vanished,
    // and must not leave its button blocked.
    GetInventory().suite->wares.at(0)->Kill();
    Wait(1.5f);
    EXPECT_FALSE(IsShown("Forge Window/Made"));
    EXPECT_TRUE(CanPress("Forge Window/Make"));
}

TEST_P(WorkshopTest, TheCauldronBrewsAnElixir) {
    GiveStuffs();
    Open(&HomeCanvas::OpenElixirGenerator);
    Tap("Elixir Window/Make", 2.5f);
    ASSERT_EQ(GetInventory().elixir->wares.size(), 1u);
    const WareDescriptionStream& description = GetInventory().elixir->wares.front()->GetDesciptionStream();
    EXPECT_EQ(description.mainProperties.size(), 1u);
    EXPECT_FALSE(description.subProperties.empty());
}

TEST_P(WorkshopTest, AnElixirIsDrunkFromTheBagOnceAndForGood) {
    // Adding up the three attributes makes the check independent of which of them the elixir
    // raises.
    const auto sum = [] {
        const RoleAttributes<int, float> now = GetRole().proxy->GetAttributes();
        return now.power + now.intellect + now.spirit;
    };
    const int before = sum();
    WareProducer::SpawnEquip(*Ptr(GetInventory().GetWareSource("elixir")), 0, GetInventory());
    Open(&HomeCanvas::OpenPlayerInventory);
    Tap("Inventory/Elixirs Tab");
    TapFirstTile("Inventory/Elixirs");
    Inspect("elixir");
    Tap("Inventory/Details/Buttons/Equip");
    EXPECT_TRUE(GetInventory().elixir->wares.empty());
    EXPECT_FALSE(IsShown("Inventory/Details"));
    const int after = sum();
    EXPECT_GT(after, before);
    // After the restart the elixir must still be gone and its gain still there; if one were saved
    // without the other, it could be drunk twice or be lost.
    ComeBack();
    EXPECT_TRUE(GetInventory().elixir->wares.empty());
    EXPECT_EQ(sum(), after);
}

TEST_P(WorkshopTest, DissolvingSparesWhatIsLockedWornOrTooGood) {
    // Three pieces each have one reason to be spared: a lock, a wearer, or a potential of 100. The
    // fourth has none and is the only one that may go.
    GivePiece(SuiteGroupId::head, 20).locked = true;
    GivePiece(SuiteGroupId::body, 20).Mount(GetRole());
    GivePiece(SuiteGroupId::hand, 100);
    const Ptr<SuiteWare> plain = &GivePiece(SuiteGroupId::foot, 20);
    const int before = CountStuffs();
    Open(&HomeCanvas::OpenEquipGenerator);
    Tap("Forge Window/Dissolve Tab");
    Tap("Forge Window/Limit");
    Tap("Forge Window/Filter Done");
    // One piece is chosen by hand and the rest is left to the filling, so both ways have to
    // respect the exceptions.
    TapFirstTile("Crucible");
    TapFirstTile("Forge Window/Choice");
    Tap("Forge Window/Close List");
    Tap("Forge Window/Fill Up");
    Tap("Forge Window/Dissolve All");
    EXPECT_FALSE(plain);
    EXPECT_GT(CountStuffs(), before);
    ComeBack();
    EXPECT_EQ(GetInventory().suite->wares.size(), 3u);
}

TEST_P(WorkshopTest, UpgradesGoThroughALevelAndCannotBeLeftWhileTheyPlay) {
    GiveStuffs();
    const SuiteWare& piece = GivePiece(SuiteGroupId::head, 150);
    Open(&HomeCanvas::OpenPlayerInventory);
    TapFirstTile("Inventory/Weapons");
    Tap("Inventory/Armor Tab");
    TapFirstTile("Inventory/Armor");
    Tap("Inventory/Upgrade");
    // Three steps fill the level and the fourth breaks through to the next one, which is why
    // another button is tapped in the last round.
    for (int step = 0; step < 4; ++step) {
        Tap(step < 3 ? "Step Up" : "Upgrade Window/Break Through", 0.3f);
        // Back is pressed while the upgrade plays. The window must ignore it, as the check that it
        // is still active shows at the end.
        Driver::PressBack();
        PlayUntil(
            "the outcome", [] { return IsShown("Upgrade Window/Outcome"); }, 4);
        Wait();
        Tap("Upgrade Window/Outcome/Take");
    }
    EXPECT_TRUE(GetCanvas().equipWareUpgradeWindow->GetNode().IsActive());
    EXPECT_EQ(piece.GetLevel(), 1);
    // The piece began with a potential of 150, so the four upgrades must have used up at least 20
    // of it.
    EXPECT_LE(piece.GetPotential().value, 130);
}

TEST_P(WorkshopTest, TheStoreSellsAPackageForFate) {
    GetInventory().fate = 100;
    const int before = CountStuffs();
    Open(&HomeCanvas::OpenGachaMachine);
    Tap("Gacha Window/Store", 1); // it opens in front of the shrine
    Click(At("Store/Shelves").GetBelow<Button>()->GetNode());
    Tap("Store/Cart/Yes", 1);
    ComeBack();
    // The package costs 60 of the 100 fate and brings 25 materials; both are read after a restart,
    // so the purchase has to be saved as a whole.
    EXPECT_EQ(GetInventory().fate, 40);
    EXPECT_EQ(CountStuffs(), before + 25);
}

TEST_P(WorkshopTest, TheHeroScreenCultivatesDressesAndChangesTheRole) {
    PlayerController& player = *PlayerController::GetMain();
    Role& other = *player.Promote(*Assets::Load<Role>("earlier/roles/warden.json"), 1);
    // The better piece is worn by the other role, so taking it means an exchange that has to be
    // confirmed, and not a simple change.
    SuiteWare &own = GivePiece(SuiteGroupId::head, 50), &borrowed = GivePiece(SuiteGroupId::head, 150);
    own.Mount(GetRole());
    borrowed.Mount(other);
    GetInventory().exp = 5000;
    Open(&HomeCanvas::OpenRole);
    Tap("Hero Window/Cultivation Tab");
    Tap("Hero Window/Short/Act");
    EXPECT_GT(GetRole().cultivation->divine, 0);

    Tap("Hero Window/Equipment Tab");
    Tap("Head Slot");
    Tap("Equipment/Worn Details/Change");
    TapFirstTile("Armor List/Bag");
    Tap("Equipment/Chosen/Swap");
    Tap("Swap Question/Yes");
    // Both sides are checked, because a swap that moved just one piece would leave a role bare or
    // a piece with two wearers.
    EXPECT_EQ(GetRole().inventory->head, &borrowed);
    EXPECT_EQ(other.inventory->head, &own);

    Tap("Hero Window/Weapon Tab");
    Tap("Weapon Page/Role");
    Tap("Weapon Page/Main");
    Tap("Skill Details/Close Item");
    Tap("Soul 1");
    TapFirstTile("Skill List");
    Tap("Skill List/Close List");
    // Tapping a class only shows it; the playing role changes with Choose.
    Click(*At("Hero Window/Classes").GetChildren().back());
    Tap("Hero Window/Choose");
    EXPECT_EQ(player.playingRole, &other);
}

TEST_P(WorkshopTest, EscapeClosesTheDetailsThenTheListThenTheWindow) {
    GivePiece(SuiteGroupId::head, 20);
    Tap("Bag Button");
    Tap("Inventory/Armor Tab");
    TapFirstTile("Armor Bag");
    // The names stand in the order in which they have to close, the innermost first.
    Leave({"Inventory/Details", "Inventory"});

    Tap("Cards Button");
    TapFirstTile("Skill Window/Main Bag");
    Leave({"Skill Window/Details", "Skill Window"});

    Tap("Hero Button");
    Tap("Hero Window/Equipment Tab");
    Tap("Head Slot");
    TapFirstTile("Armor List/Bag");
    Leave({"Equipment/Chosen", "Armor List"});
    Tap("Hero Window/Weapon Tab");
    Tap("Soul 1");
    TapFirstTile("Skill List");
    Leave({"Skill Details", "Skill List", "Hero Window"});

    Open(&HomeCanvas::OpenEquipGenerator);
    Tap("Forge Window/Dissolve Tab");
    TapFirstTile("Crucible");
    TapFirstTile("Forge Window/Choice");
    Leave({"Piece Details", "Choice"});
    TapFirstTile("Crucible");
    // A piece that lies in the crucible can be taken out again, so its details offer a button that
    // must disappear together with them.
    EXPECT_TRUE(IsShown("Take Out"));
    Leave({"Piece Details"});
    EXPECT_FALSE(IsShown("Take Out"));
    Leave({"Forge Window"});
}

TEST_P(WorkshopTest, TheFilterSortsTheArmorAndNarrowsItToOneSet) {
    Ware* middling = &GivePiece(SuiteGroupId::head, 60);
    Ware* best = &GivePiece(SuiteGroupId::body, 90, 1);
    Ware* worst = &GivePiece(SuiteGroupId::foot, 30);
    Tap("Bag Button");
    Tap("Inventory/Armor Tab");
    Tap("Inventory/Sort");
    Tap("First Key/By Potential");
    // The potentials 90, 60 and 30 come in falling order at first, and the Order button turns them
    // round.
    EXPECT_EQ(ReadTiles("Armor Bag"), (Wares{best, middling, worst}));
    Tap("First Key/Order");
    EXPECT_EQ(ReadTiles("Armor Bag"), (Wares{worst, middling, best}));
    EXPECT_TRUE(IsShown("Key 2"));
    Tap("Second Key/None");
    EXPECT_FALSE(IsShown("Key 2"));
    // The best piece is the one from another suite, so this choice must leave it alone in the bag.
    Click(*At("Filter/Suites/Content").GetChild(2));
    EXPECT_EQ(ReadTiles("Armor Bag"), Wares{best});
    Tap("Filter/Suites/All");
    Tap("Filter/Close");
    EXPECT_FALSE(IsShown("Filter"));
    // Closing the filter keeps its order, and lifting the choice of a suite brings the other
    // pieces back.
    EXPECT_EQ(ReadTiles("Armor Bag"), (Wares{worst, middling, best}));
}

TEST_P(WorkshopTest, TheHerosArmorListHasAFilterOfItsOwnWhoseLastKeyDecidesTies) {
    Ware* worse = &GivePiece(SuiteGroupId::head, 30);
    Ware* better = &GivePiece(SuiteGroupId::head, 90);
    Tap("Hero Button");
    Tap("Hero Window/Equipment Tab");
    Tap("Head Slot");
    Tap("Armor List/Sort");
    // Both pieces are new and have the same level, so the first key leaves a tie and a later key
    // must decide it.
    Tap("First Key/By Level");
    Tap("Second Key/None");
    EXPECT_FALSE(IsShown("Armor List/Key 2"));
    // The attributes follow the four keys that every piece has.
    Click(*At("Second Key/Content").GetChild(4));
    EXPECT_TRUE(IsShown("Armor List/Key 2"));
    Tap("Second Key/None");
    // The second key is empty here; the sorting has to pass over it and go on to the third.
    Tap("Third Key/By Potential");
    EXPECT_EQ(ReadTiles("Armor List/Bag"), (Wares{better, worse}));
    Tap("Third Key/Order");
    EXPECT_EQ(ReadTiles("Armor List/Bag"), (Wares{worse, better}));
}

TEST_P(WorkshopTest, ABagCanLetThePlayerSelectSeveralWaresAndForgetsThemWhenItIsHidden) {
    for (const int potential : {30, 60}) GivePiece(SuiteGroupId::head, potential);
    Tap("Bag Button");
    Tap("Inventory/Armor Tab");
    auto& bag = *At("Armor Bag").GetBelow<EarlierBagView>();
    // The flag is set on the living view, since the bag of this window does not normally allow
    // several choices.
    Authored<bool>(bag, "_multiSelectable") = true;
    const std::vector<EarlierWareSlot*> tiles = bag.GetWareSlots();
    // The third tap hits a tile that is already chosen and takes it out again, so only the second
    // tile is left.
    for (const int chosen : {0, 1, 0}) {
        Click(tiles.at(chosen)->GetNode());
        Wait();
    }
    EXPECT_EQ(bag.GetSelectedSlots(), std::vector<Ptr<WareSlot>>{tiles[1]});
    EXPECT_FALSE(tiles[0]->IsSelected());
    EXPECT_TRUE(tiles[1]->IsSelected());
    // Another tab hides the bag, which must drop both its list and the marks on the tiles.
    Tap("Inventory/Materials Tab");
    EXPECT_TRUE(bag.GetSelectedSlots().empty());
    EXPECT_FALSE(tiles[1]->IsSelected());
}

TEST_P(WorkshopTest, TheLockButtonLocksAndUnlocksAPieceForGood) {
    GivePiece(SuiteGroupId::head, 20);
    // The second round starts from the lock that the first one saved, so the same button is tested
    // in both directions.
    for (const bool isLocked : {true, false}) {
        Tap("Bag Button");
        Tap("Inventory/Armor Tab");
        TapFirstTile("Armor Bag");
        Tap("Inventory/Details/Lock Button");
        ComeBack();
        EXPECT_EQ(Cast<SuiteWare>(GetInventory().suite->wares.at(0))->locked, isLocked);
    }
}

TEST_P(WorkshopTest, AWornPieceIsComparedWithAnotherAndTakenOff) {
    SuiteWare &worn = GivePiece(SuiteGroupId::head, 50), &spare = GivePiece(SuiteGroupId::head, 150);
    worn.Mount(GetRole());
    // The worn state is saved before the tapping begins. Otherwise the last check, that the head
    // is bare after a restart, would hold even if taking the piece off were never saved.
    PlayerController::GetMain()->SaveAll();
    Tap("Hero Button");
    Tap("Hero Window/Equipment Tab");
    Tap("Head Slot");
    Tap("Equipment/Worn Details/Change");
    TapFirstTile("Armor List/Bag");
    // Choosing a piece hides the worn one; the comparison then shows both, each in its own view.
    EXPECT_FALSE(IsShown("Equipment/Worn Details"));
    Tap("Equipment/Chosen/Compare");
    EXPECT_EQ(ReadDetails("Equipment/Chosen"), &spare);
    EXPECT_EQ(ReadDetails("Equipment/Worn Details"), &worn);
    Tap("Equipment/Close Comparison");
    EXPECT_FALSE(IsShown("Equipment/Worn Details"));

    Tap("Armor List/Close List");
    Tap("Equipment/Worn Details/Change");
    Tap("Equipment/Worn Details/Take Off");
    EXPECT_TRUE(ReadTiles("Head Slot").empty());
    ComeBack();
    EXPECT_FALSE(GetRole().inventory->head);
    // Taking a piece off returns it to the bag and does not destroy it, so both pieces are still
    // there.
    EXPECT_EQ(GetInventory().suite->wares.size(), 2u);
}

TEST_P(WorkshopTest, AChangedWeaponStaysInTheRolesHand) {
    const auto getWeapon = [](const std::string& name) {
        return Assets::Load<WareSource>("earlier/items/weapons/" + name + ".json");
    };
    Ware* former = GetRole().inventory->weapon;
    Ware* spare = GetInventory().Promote(*getWeapon("ruby_staff"), 1);
    GetInventory().Promote(*getWeapon("frost_staff"), 1); // It is for another class, and is not listed.
    PlayerController::GetMain()->SaveAll();
    Tap("Hero Button");
    Tap("Hero Window/Weapon Tab");
    Tap("Weapon Page/Weapon Slot");
    Tap("Weapon Page/Worn Details/Change");
    ASSERT_EQ(ReadTiles("Weapon List"), Wares{spare});
    TapFirstTile("Weapon List");
    Tap("Weapon Page/Chosen/Swap");
    EXPECT_EQ(ReadTiles("Weapon Page/Weapon Slot"), Wares{spare});
    // The former weapon has to give up its owner as well, or it would still count as held. This is
    // read before the restart, while the pointer is still good.
    EXPECT_FALSE(former->owner);
    ComeBack();
    EXPECT_EQ(GetRole().inventory->weapon->source, getWeapon("ruby_staff"));
}

TEST_P(WorkshopTest, OnlyASkillThatThePlayerHoldsEntersASoulSlotAndItCanBeTakenOut) {
    const auto openSlot = [](const std::string& slot) {
        Tap("Hero Button");
        Tap("Hero Window/Weapon Tab");
        Tap(slot);
    };
    openSlot("Soul 2");
    Tap("Skill List/Common Tab");
    Tap("Skill List/Element Tab");
    TapFirstTile("Skill List/Elements");
    // A skill that the player does not hold can be looked at, but there must be no button to equip
    // it.
    EXPECT_FALSE(IsShown("Skill Details/Equip"));
    Ware* skill = ReadDetails("Skill Details");
    PlayerController::GetMain()->skillInventory->Promote(*skill->source, 1);
    PlayerController::GetMain()->SaveAll();
    TapFirstTile("Skill List/Elements");
    Tap("Skill Details/Equip");
    EXPECT_EQ(ReadTiles("Soul 2"), Wares{skill});
    // The title is kept as text, because the ware behind the pointer belongs to the session that
    // ends in the next step.
    const std::string title = skill->GetTitle().GetText();

    ComeBack();
    // Slots are counted from 0, so index 1 is "Soul 2". The assertion stops the test before an
    // empty slot is read.
    ASSERT_TRUE(GetRole().inventory->soulSkills.at(1));
    EXPECT_EQ(GetRole().inventory->soulSkills[1]->GetTitle().GetText(), title);
    openSlot("Soul 1");
    Tap("Skill List/Element Tab");
    TapFirstTile("Skill List/Elements");
    Tap("Skill Details/Equip");
    EXPECT_EQ(ReadTiles("Soul 1").size(), 1u);
    // The same skill was chosen again for the first slot, so it has to move there instead of
    // filling both.
    EXPECT_EQ(ReadTiles("Soul 2"), Wares{}) << "a skill fills one slot";

    ComeBack();
    openSlot("Soul 1");
    Tap("Skill Details/Change");
    Tap("Skill Details/Take Off");
    ComeBack();
    EXPECT_FALSE(GetRole().inventory->soulSkills.at(0));
}

TEST_P(WorkshopTest, TheAmountBarBuysSeveralBatchesButNoMoreThanFatePaysFor) {
    GetInventory().fate = 100;
    const int before = CountStuffs();
    Tap("Store Button");
    Click(*At("Store/Shelves/Content").GetChildren().back());
    // One batch is the least that can be bought, so the bar starts with this button disabled.
    EXPECT_FALSE(CanPress("Amount Bar/Less"));
    Tap("Amount Bar/More");
    // Two batches for 30 mean 15 each. Six cost 90, and a seventh would make 105, more than the
    // 100 at hand, so the slider has to stop at six.
    EXPECT_EQ(Read("Cart/Total"), "30");
    Click("Amount Bar/Slider", 0.99f);
    EXPECT_EQ(Read("Cart/Total"), "90");
    EXPECT_FALSE(CanPress("Amount Bar/More"));
    Tap("Amount Bar/Less");
    Tap("Store/Cart/Yes", 1);
    // One batch less makes five: 5 * 15 = 75 is paid and 25 is left. The five batches bring 25
    // materials, five from each.
    EXPECT_EQ(GetInventory().fate, 25);
    EXPECT_EQ(CountStuffs(), before + 25);
}

} // namespace Zorvan::Game::Earlier
