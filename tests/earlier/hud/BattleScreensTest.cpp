/*
 * Works the screens of a battle as a player would, by clicks, keys and held buttons, and checks
 * what they show and what they cost. Each test enters a run, brings about a situation such as an
 * opened chest, a defeat or a boss fight, and then finds the widgets by their routes. Stones, fate
 * and wisdom are set or noted beforehand, so that each price can be read from what is left.
 * Waiting for windows, camera and hero between the steps matters, because input that comes too
 * early goes to the wrong screen or to none.
 */
#include <ranges>

#include "earlier/buildings/BuildingGenerator.h"
#include "earlier/drops/FinalSource.h"
#include "earlier/dungeon/DungeonTest.h"
#include "earlier/groups/TalentBook.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemGenerator.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/screens/battle/BattleSettingWindow.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "earlier/screens/battle/EarlierDropItemSlot.h"
#include "earlier/screens/battle/EarlierHeroInventoryWindow.h"
#include "earlier/screens/battle/InventoryWindow.h"
#include "earlier/screens/battle/SelectionWindow_Deprecate.h"
#include "earlier/screens/battle/TreasureButton.h"
#include "engine/ui/RichLabel.h"
#include "engine/ui/Slider.h"
#include "game/ScreenHands.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game::Earlier {

namespace {

/// Each test runs in English and in Chinese.
class BattleScreensTest : public DungeonTest, protected ScreenHands, public testing::WithParamInterface<bool> {
protected:
    // The language is chosen between the start of the game and that of the run, so the screens of
    // the run come up in it.
    static void Enter(std::vector<RoomOrder> orders = {}) {
        StartGame();
        CultureText::SetEnglish(GetParam());
        Begin(std::move(orders));
    }
    // Makes one chest with the named pickup and walks to the first in the room, so the room must
    // hold no other chest before it. It stops short of opening, for tests that look at the prompt.
    static void StandAtChest(const std::string& name) {
        GetRoom().buildingGenerator->Generate(GetRoom(), {&LoadPickup(name)});
        Play(1);
        StandAt(*GetRoom().chests.at(0));
        Play(0.3f);
    }
    // Goes on from the prompt to the open offer. The last second lets the cards come to rest
    // before they are clicked.
    static void OpenChest(const std::string& name) {
        StandAtChest(name);
        Inspect("prompt-" + name);
        Click("Pickup/Use");
        PlayUntil("the offer", &IsOfferOpen);
        Play(1);
    }
    // Counts from 0. The item of a card changes with a reroll, so callers ask for it again
    // afterwards.
    static EarlierDropItemSlot& GetCard(int index) {
        return *At("Offer/Cards").GetAllBelow<EarlierDropItemSlot>().at(index);
    }
    // Makes an item for the hero without putting it on. Callers mount it themselves, or use it
    // only for its title or as something to choose from.
    static Item& Spawn(const std::string& path) {
        ItemSource& source = Load<ItemSource>("items/" + path + ".json");
        source.Init();
        return *source.Spawn(&GetHero());
    }
    // Needs a living hero, and returns when the defeat screen has settled and can be clicked.
    static void Die() {
        Slay(GetHero());
        PlayUntil("the defeat", [] { return IsShown("Defeat"); });
        Settle();
    }
    static void Hold(const std::string& route, float seconds) {
        // The point is worked out before the press, because the held button may vanish with its
        // screen before the release.
        const Vec2 point = UiRect::Of(At(route)).GetScreenRect().GetCenter();
        Pointer::Press(point);
        Play(seconds);
        if (IsShown("Defeat")) Inspect("holding");
        Pointer::Release(point);
    }
    /// Shows a screen of which nothing in the game opens any more.
    template<class T> static T& AddSpare(const std::string& name) {
        Assets::AddFolder(ZORVAN_TEST_DATA);
        Node& node = Instantiate(*Assets::Load<Node>("spare/" + name + ".json"), Driver::Find("Screens"));
        // All spare screens get the same name, so that routes beginning with it work whatever the
        // file was called.
        node.name = "Spare";
        return *node.Get<T>();
    }

    // Stones lie with the hero of the current run, while fate and wisdom lie with the player. Both
    // are looked up anew at each call, so no reference outlives a change of hero.
    static PercentInt& GetStones() { return GetHero().inventory->stone; }
    static PlayerInventory& GetPurse() { return *PlayerInventory::GetMain(); }
};

// The parameter is true for English and false for Chinese.
INSTANTIATE_TEST_SUITE_P(, BattleScreensTest, testing::Bool());

TEST_P(BattleScreensTest, AShopSellsAndRerollsOnlyForStonesAndCanBeLeft) {
    Enter();
    // Without a single stone, neither buying nor rerolling may be possible, even with a card
    // selected.
    GetStones().value = 0;
    OpenChest("shop");
    Click(GetCard(0).GetNode());
    Inspect("shop");
    EXPECT_FALSE(CanPress("Offer/Buy"));
    EXPECT_FALSE(CanPress("Offer/Redraw"));
    Escape();
    // The window closing is not enough. The hero must also take orders again before he can use the
    // chest a second time.
    PlayUntil("the hero to be free", [] { return !IsOfferOpen() && !GetHero().controller->waiting; });
    WaitForCamera();

    GetStones().value = 1000;
    // The first round leaves by the button and shows that the chest can be opened again. The
    // second stops with the offer open for what follows.
    for (const bool isLeft : {true, false}) {
        Use(*GetRoom().chests.at(0));
        PlayUntil("the offer", &IsOfferOpen);
        Play(1);
        if (!isLeft) break;
        Click("Offer/Leave");
        PlayUntil("the hero to be free", [] { return !IsOfferOpen() && !GetHero().controller->waiting; });
        WaitForCamera();
    }
    // The handle turns null if the reroll destroys the item, and the comparison below holds in
    // that case too.
    const Ptr<Item> offered = GetCard(0).GetItem();
    Click("Offer/Redraw");
    Play(1);
    const int left = 1000 - GetBattle().itemGenerator->shopRerollCost;
    EXPECT_EQ(GetStones().value, left);
    const Item* item = GetCard(0).GetItem();
    EXPECT_NE(item, offered.Get());

    // Price and source are read before the purchase, while the card still holds the item.
    const int price = item->GetStoneCost();
    const ItemSource* source = item->GetSource();
    Click(GetCard(0).GetNode());
    // Two quick taps must pay once. The stones left below are short of a single price.
    Driver::DoubleTap("Offer/Table/Buy", 0.05f);
    PlayUntil("the offer to close", [] { return !IsOfferOpen(); });
    EXPECT_EQ(GetStones().value, left - price);
    EXPECT_TRUE(GetHero().inventory->Contains(source));
}

TEST_P(BattleScreensTest, ABuffPaysForOneRerollOfAChest) {
    Enter();
    Spawn("amulets/second_look").Mount();
    GetStones().value = 25;
    OpenChest("amulet");
    EXPECT_FALSE(IsShown("Offer/Leave"));
    const Ptr<Item> offered = GetCard(0).GetItem();
    Click("Offer/Redraw");
    Play(1);
    EXPECT_NE(GetCard(0).GetItem(), offered.Get());
    // The reroll took 10 of the 25 stones. The 15 left would pay for another, yet the button is
    // gone, because the buff grants only one.
    EXPECT_EQ(GetStones().value, 15);
    EXPECT_FALSE(IsShown("Offer/Redraw"));
    TakeOffer();
}

TEST_P(BattleScreensTest, TheChoiceAtTheEndOfARunCostsWisdomOnce) {
    Enter();
    const int wisdom = GetPurse().wisdom.value;
    OpenChest("final_suite");
    const int price = GetCard(1).GetFinal()->GetWisdomCost();
    EXPECT_FALSE(IsShown("Offer/Cards/Name"));
    Click(GetCard(1).GetNode());
    EXPECT_EQ(At("Offer/Description/Lines/Content").GetChildCount(), 1);
    Inspect("final");
    Click("Offer/Take");
    // Picks again right after the click, past the button, to show that the price is not taken
    // twice.
    GetOffer().Pick();
    Play(2);
    EXPECT_EQ(GetPurse().wisdom.value, wisdom - price);
    Click(*At("Received/Content").GetFirstChild());
    Inspect("received");
    Click("Received/Continue");
    PlayUntil("the chests to go", [] { return GetRoom().chests.empty(); });
}

TEST_P(BattleScreensTest, ARebirthIsBoughtByAnsweringOrByHoldingAndIsSaved) {
    Enter();
    const int cost = GetPurse().fateRebornCost;
    // One fate too little: the rebirth does not even ask, and the way to the store is offered
    // instead.
    GetPurse().fate = cost - 1;
    Die();
    Click("Defeat/Rise");
    EXPECT_FALSE(IsShown("Rise Question"));
    Inspect("defeat");
    Click("Defeat/More Fate");
    EXPECT_TRUE(IsShown("Store"));
    Escape();

    // Enough for two rebirths and 7 over, so the rest tells exactly how many were paid.
    GetPurse().fate = 2 * cost + 7;
    // Letting go after 0.9 seconds is too early to count as an answer. It leads to the question,
    // as a click does.
    Hold("Defeat/Rise", 0.9f);
    Settle();
    EXPECT_FALSE(GetHero().alive);
    Inspect("defeat-question");
    Click("Rise Question/Yes");
    // He must be free again as well as alive before he is slain the second time.
    PlayUntil("the first rebirth", [] { return GetHero().alive && !GetHero().controller->waiting; });

    Die();
    // Held for 1.6 seconds, the button raises him with no question.
    Hold("Defeat/Rise", 1.6f);
    PlayUntil("the second rebirth", [] { return GetHero().alive; });
    // Starting the game anew shows that the payment was saved and not just kept in memory.
    Restart();
    ReachHome();
    EXPECT_EQ(GetPurse().fate, 7);
}

TEST_P(BattleScreensTest, GivingUpLeadsHomeFromTheDefeatAndFromThePause) {
    Enter();
    Die();
    Click("Defeat/Give Up");
    Click("Give Up Question/Yes");
    Inspect("farewell");
    WaitForHome();

    // Giving up ended the run, so each further way out needs a new one. This time the button is
    // held and no question is answered.
    EnterDungeon();
    WaitForCamera();
    Die();
    Hold("Defeat/Give Up", 1.6f);
    EXPECT_FALSE(IsShown("Defeat"));
    WaitForHome();

    EnterDungeon();
    WaitForCamera();
    Escape();
    EXPECT_TRUE(GameSystem::Get()->IsPaused());
    Inspect("pause");
    Click("Pause/Give Up");
    Click("Pause/Question/Yes");
    WaitForHome();
    // The pause belonged to the run and must not follow the player home.
    EXPECT_FALSE(GameSystem::Get()->IsPaused());
}

TEST_P(BattleScreensTest, TheBossPanelShowsWhicheverBossStillStands) {
    Enter({{RoomType::enter, {}}, {RoomType::midBoss, {{PickupGroup::major, 100}}}, {RoomType::midBoss, {}}});
    PassGate();
    // The room brings one boss of its own and this adds another, so that one panel has two to
    // choose from.
    GetBattle().enemyGenerator->SpawnBoss();
    PlayUntil("both bosses", [] { return GetArea().GetLivingEnemies().size() == 2; });
    Inspect("boss");
    std::vector<Enemy*> bosses = GetArea().GetLivingEnemies();
    // They are slain in the reverse of their order in the list, so a panel that merely kept to the
    // first boss would not be put to the test by the first death.
    std::ranges::reverse(bosses);
    for (const Enemy* boss : bosses) {
        EXPECT_GT(At("Boss/Boss Health").Get<Slider>()->GetValue(), 0.5f);
        // The health is emptied first, so a bar that stayed with the fallen boss would read 0 and
        // fail the check in the next round.
        boss->proxySkill->health.value = 0;
        Slay(*boss);
        Play(0.1f);
    }
    EXPECT_FALSE(IsShown("Boss/Boss Health"));
}

TEST_P(BattleScreensTest, TheTreasureButtonsShowTreasuresBeforeAmuletsWithAMagicAndAKeywordIsExplained) {
    Enter();
    Spawn("amulets/keen_edge").Mount();
    Item& censer = Spawn("amulets/censer");
    censer.Mount();
    Settle();
    Inspect("treasures");
    EXPECT_EQ(At("Treasure 1").Get<TreasureButton>()->GetSkill(), &censer);
    // Two amulets are worn, but only the censer has a magic to press. The other takes up no
    // button.
    EXPECT_FALSE(At("Treasure 2").Get<TreasureButton>()->GetSkill());

    Item& gong = Spawn("treasures/gong");
    gong.Mount();
    Settle();
    EXPECT_EQ(At("Treasure 1").Get<TreasureButton>()->GetSkill(), &gong);
    // The gong was mounted last and still takes the first button, pushing the censer to the
    // second.
    EXPECT_EQ(At("Treasure 2").Get<TreasureButton>()->GetSkill(), &censer);

    Click("Inventory Button");
    Click("Inventory/Relic Tab");
    // The page in the inventory is ordered differently from the buttons: here the gong comes
    // third.
    EXPECT_EQ(At("Relic Page/3").Get<EarlierSkillSlot>()->GetSkill(), &gong);
    Click("Relic Page/2");
    Click("Inventory/Explain");
    EXPECT_TRUE(At("Skill Instruction/Keywords").GetBelow<RichLabel>(false));
    Inspect("instruction-keywords");
}

TEST_P(BattleScreensTest, TheButtonSaysWhetherItOpensOrEnters) {
    Enter();
    StandAtChest("amulet");
    EXPECT_EQ(Read("Pickup/Use"), GetParam() ? "Open [F]" : "打开 [F]");
    GetRoom().MoveNext();
    const PickupBuilding& gate = *GetRoom().gates.at(0);
    // The gate can be used only once its trigger is active, so he must not be placed there
    // earlier.
    PlayUntil("the gate", [&] { return gate.pickupTrigger->GetNode().IsActive(); });
    StandAt(gate);
    EXPECT_EQ(Read("Pickup/Use"), GetParam() ? "Enter [F]" : "进入 [F]");
}

TEST_P(BattleScreensTest, TheKeyOpensNoChestBehindTheInventory) {
    Enter();
    StandAtChest("amulet");
    Click("Inventory Button");
    Interact();
    Escape();
    // Gives a press that was merely held back by the inventory the time to open the chest after
    // all.
    Play(1);
    EXPECT_FALSE(IsOfferOpen());
}

TEST_P(BattleScreensTest, TheInventoryDescribesAndExplainsWhatTheHeroCarries) {
    Enter();
    for (const char* path : {"runes/haste", "amulets/venom", "amulets/daze"}) Spawn(path).Mount();
    GetHero().proxySkill->SetShieldMax(50);
    GetHero().proxySkill->SetShield(30);
    // The window of a won fight is shown directly, without a fight, and has to be closed before
    // the battle screen can be looked at.
    GetBattle().battleWindow->ShowClearWindow();
    Settle();
    Click("Won/Continue");
    Inspect("fight");
    EXPECT_EQ(At("Hero/Buffs").GetChildCount(), 1);

    Click("Inventory Button");
    EXPECT_TRUE(GameSystem::Get()->IsPaused());
    Inspect("inventory-hero");
    for (const std::string slot : {"Weapon", "Main"}) {
        Click("Inventory/In Use/" + slot);
        Inspect("inventory-" + slot);
        Click("Inventory/Explain");
        Inspect("instruction-" + slot);
        Escape();
    }
    Click("Inventory/Relic Tab");
    Click("Relic Page/1");
    // A second copy is made only for its title, which keeps the check the same in both languages.
    // It is never mounted.
    EXPECT_EQ(Read("Inventory/Description/Name"), Spawn("amulets/venom").GetTitle().GetText());
    Inspect("inventory-amulet");
    Click("Inventory/Explain");
    // An amulet has neither promotions nor a kind, so those parts must be hidden and not left over
    // from the weapon or spell explained before.
    EXPECT_FALSE(IsShown("Skill Instruction/Promotion Tab"));
    EXPECT_FALSE(IsShown("Skill Instruction/Kind"));
    Inspect("instruction-amulet");
    // The first escape closes the explanation and the second the inventory, which ends the pause.
    Escape();
    Escape();
    EXPECT_FALSE(GameSystem::Get()->IsPaused());
}

TEST_P(BattleScreensTest, StonesFillALevelOfTheTalentBookOfWhichOneTalentIsThenChosen) {
    Enter();
    GetStones().value = 60;
    Click("Talent Button");
    EXPECT_TRUE(GameSystem::Get()->IsPaused());
    EXPECT_FALSE(IsShown("Talent Book/Gear Tab"));
    Inspect("talents-hint");
    // The same button first pays into the level and later, with a talent selected, chooses it.
    // Payments and choice together take 50 of the 60 stones.
    for (int payment = 0; payment < 5; ++payment) Click("Talent Book/Talents/Act");
    Click("Talent Book/Talents/First");
    Click("Talent Book/Talents/Act");
    Inspect("talents");
    const TalentGroup& level = *GetHero().GetNode().GetBelow<TalentBook>()->groups.at(0);
    ASSERT_TRUE(level.GetActiveTalent());
    EXPECT_EQ(GetStones().value, 10);
    Escape();
    EXPECT_FALSE(IsShown("Talent Book"));
    EXPECT_FALSE(GameSystem::Get()->IsPaused());
}

TEST_P(BattleScreensTest, ThePlainWindowsMountAnItemAndGiveUp) {
    Enter();
    auto& selection = AddSpare<SelectionWindow_Deprecate>("selection_window");
    selection.Init();
    // Neither item is mounted yet. Taking the second one must put exactly that into the inventory
    // and end the pause.
    selection.Open({&Spawn("amulets/venom"), &Spawn("amulets/daze")}, nullptr, false);
    Settle();
    EXPECT_TRUE(GameSystem::Get()->IsPaused());
    Click("Spare/Second");
    Inspect("plain-selection");
    Click("Spare/Take");
    EXPECT_TRUE(GetHero().inventory->Contains(&Load<ItemSource>("items/amulets/daze.json")));
    EXPECT_FALSE(GameSystem::Get()->IsPaused());

    InventoryWindow& inventory = *GetBattle().battleWindow->inventoryWindow_Deprecate;
    inventory.Show(static_cast<int>(SkillGroupId::amulet));
    Settle();
    EXPECT_EQ(At("Talent Book/Description/Content").GetChildCount(), 1);
    Inspect("plain-inventory");
    inventory.Close();

    AddSpare<Widget>("pickup");
    Settle();
    Click("Spare/View");
    // This word is expected in both languages, unlike the texts of the other screens.
    EXPECT_EQ(Read("Spare/View"), "Cancel");
    // The next spare screen goes by the same name, so this one has to leave first.
    At("Spare").Destroy();

    auto& settings = AddSpare<BattleSettingWindow>("battle_settings");
    // The window is given its battle before it opens, since giving up from it has to end that
    // battle and lead home.
    settings.Init(&GetBattle());
    settings.Open();
    Settle();
    Click("Spare/Give Up");
    Click("Spare/Question/Yes");
    WaitForHome();
}

} // namespace

} // namespace Zorvan::Game::Earlier
