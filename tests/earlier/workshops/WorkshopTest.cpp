#include "earlier/EarlierGameTest.h"
#include "earlier/drops/GachaMachine.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleCultivation.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/player/WareProducer.h"
#include "earlier/screens/gacha/GachaMachineWindow.h"
#include "earlier/screens/menus/HomeCanvas.h"
#include "earlier/screens/wares/EquipWareUpgradeWindow.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/SuiteWare.h"
#include "earlier/wares/WareSource.h"
#include "game/ScreenHands.h"
#include "game/screens/wares/WareSlot.h"

namespace Zorvan::Game::Earlier {

class WorkshopTest : public EarlierGameTest, protected ScreenHands {
protected:
    WorkshopTest() {
        ReachHome();
        SkipTutorials();
        ComeBack();
    }

    /// Ends the program as a kill would, and returns home.
    static void ComeBack() {
        Restart();
        ReachHome();
    }

    static HomeCanvas& GetCanvas() { return *HomeCanvas::GetMain(); }
    static PlayerInventory& GetInventory() { return *PlayerInventory::GetMain(); }
    static Role& GetRole() { return *PlayerController::GetMain()->playingRole; }
    static void Wait(float seconds = 0.5f) { Driver::Play(seconds, 30); }
    /// Clicks, waits so many seconds in all, and checks that all texts fit.
    static void Tap(const std::string& element, float seconds = 0.5f) {
        Click(element);
        Wait(seconds - 0.3f);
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
        for (const char* name : {"ore", "silk", "herb"}) GetInventory().StackWare(GetStuff(name), 200);
    }
    static SuiteWare& GivePiece(SuiteGroupId group, int potential) {
        WareSource& source = *HomeGameMode::GetMain()->equipProducer->suites.front()->GetSuiteWareSource(group);
        return *Cast<SuiteWare>(WareProducer::SpawnEquip(source, potential, GetInventory()));
    }
    /// Taps the first tile that is shown below an element.
    static void TapFirstTile(const std::string& list) {
        Click(Ptr(At(list).GetBelow<WareSlot>(false))->GetNode());
        Wait();
    }
};

TEST_F(WorkshopTest, TenWishesAreRevealedOneByOneAndEnterTheHistory) {
    const int cost = HomeGameMode::GetMain()->gachaMachine->rollCost;
    GetInventory().fate = 10 * cost + 3;
    Open(&HomeCanvas::OpenGachaMachine);
    Tap("Gacha Window/Gift");
    Tap("Gacha Window/Close Details");
    Tap("Gacha Window/Ten", 0.8f);
    Driver::PressBack();
    Wait(1.5f);
    EXPECT_EQ(GetInventory().fate, 3);
    Click("Gacha Window/Next", 0.1f);
    Wait();
    Tap("Gacha Window/Skip", 2);
    EXPECT_EQ(At("Gacha Window/Prizes").GetChildren().size(), 10u);
    Click("Gacha Window/Take All", 0.02f);
    Wait();
    Tap("Gacha Window/Ten");
    EXPECT_EQ(HomeGameMode::GetMain()->gachaMachine->history.results.size(), 10u);

    Tap("Gacha Window/Past");
    Tap("Gacha Window/Older");
    EXPECT_EQ(Read("Gacha Window/History/Page"), "2/2");
    Tap("Close History");
    Tap("Machine/Explain");
}

TEST_F(WorkshopTest, AWishThatIsKilledDuringItsAnimationIsPaidAndWon) {
    GetInventory().fate = 1000;
    Open(&HomeCanvas::OpenGachaMachine);
    Tap("Gacha Window/Once", 0.3f);
    ComeBack();
    const GachaMachine& machine = *HomeGameMode::GetMain()->gachaMachine;
    EXPECT_EQ(GetInventory().fate, 1000 - machine.rollCost);
    EXPECT_EQ(machine.history.results.size(), 1u);
}

TEST_F(WorkshopTest, TheForgeMakesTheChosenPieceOnlyForMaterials) {
    Open(&HomeCanvas::OpenEquipGenerator);
    Tap("Forge Window/Parts/Foot");
    Tap("Forge Window/Make", 2.5f);
    EXPECT_TRUE(GetInventory().suite->wares.empty());

    GiveStuffs();
    const int before = CountStuffs();
    Tap("Forge Window/Make", 1);
    EXPECT_LT(CountStuffs(), before);
    Wait(1.5f);
    TapFirstTile("Forge Window/Made");
    ComeBack();
    EXPECT_EQ(GetInventory().GetSuites(SuiteGroupId::foot).size(), 1u);
}

TEST_F(WorkshopTest, TheCauldronBrewsAnElixir) {
    GiveStuffs();
    Open(&HomeCanvas::OpenElixirGenerator);
    Tap("Elixir Window/Make", 2.5f);
    EXPECT_EQ(GetInventory().elixir->wares.size(), 1u);
}

TEST_F(WorkshopTest, DissolvingSparesWhatIsLockedWornOrTooGood) {
    GivePiece(SuiteGroupId::head, 20).locked = true;
    GivePiece(SuiteGroupId::body, 20).Mount(GetRole());
    GivePiece(SuiteGroupId::hand, 100);
    const Ptr<SuiteWare> plain = &GivePiece(SuiteGroupId::foot, 20);
    const int before = CountStuffs();
    Open(&HomeCanvas::OpenEquipGenerator);
    Tap("Forge Window/Dissolve Tab");
    Tap("Forge Window/Limit");
    Tap("Forge Window/Filter Done");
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

TEST_F(WorkshopTest, UpgradesGoThroughALevelAndCannotBeLeftWhileTheyPlay) {
    GiveStuffs();
    const SuiteWare& piece = GivePiece(SuiteGroupId::head, 150);
    Open(&HomeCanvas::OpenPlayerInventory);
    TapFirstTile("Inventory/Weapons");
    Tap("Inventory/Armor Tab");
    TapFirstTile("Inventory/Armor");
    Tap("Inventory/Upgrade");
    for (int step = 0; step < 4; ++step) {
        Tap(step < 3 ? "Step Up" : "Upgrade Window/Break Through", 0.3f);
        Driver::PressBack();
        PlayUntil(
            "the outcome", [] { return IsShown("Upgrade Window/Outcome"); }, 4);
        Wait();
        Tap("Upgrade Window/Outcome/Take");
    }
    EXPECT_TRUE(GetCanvas().equipWareUpgradeWindow->GetNode().IsActive());
    EXPECT_EQ(piece.GetLevel(), 1);
    EXPECT_LE(piece.GetPotential().GetValue(), 130);
}

TEST_F(WorkshopTest, TheStoreSellsAPackageForFate) {
    GetInventory().fate = 100;
    const int before = CountStuffs();
    Open(&HomeCanvas::OpenStore);
    Click(At("Store/Shelves").GetBelow<Button>()->GetNode());
    Tap("Store/Cart/Yes", 1);
    ComeBack();
    EXPECT_EQ(GetInventory().fate, 40);
    EXPECT_EQ(CountStuffs(), before + 25);
}

TEST_F(WorkshopTest, TheHeroScreenCultivatesDressesAndChangesTheRole) {
    PlayerController& player = *PlayerController::GetMain();
    Role& other = *player.Promote(*Assets::Load<Role>("earlier/roles/warden.json"), 1);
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
    EXPECT_EQ(GetRole().inventory->head, &borrowed);
    EXPECT_EQ(other.inventory->head, &own);

    Tap("Hero Window/Weapon Tab");
    Tap("Weapon Page/Role");
    Tap("Weapon Page/Main");
    Tap("Skill Details/Close Details");
    Tap("Soul 1");
    TapFirstTile("Skill List");
    Tap("Skill List/Close List");
    Click(*At("Hero Window/Classes").GetChildren().back());
    Tap("Hero Window/Choose");
    EXPECT_EQ(player.playingRole, &other);
}

} // namespace Zorvan::Game::Earlier
