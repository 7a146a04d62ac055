/*
 * Plays dungeon runs through their screens: it clicks and steers as a player would, lets the game
 * run on, and compares labels, bars and opacities with the state behind them. The fixtures for
 * runs enter the dungeon before a test body starts, while the tests about the birth and the exit
 * gate begin earlier and go there themselves. Offers open either from a chest at the hero's feet
 * or straight from the card director. Screens slide and fade, so most steps play some time between
 * a click and the check that follows it.
 */
#include <set>

#include "../HeroAttributes.h"
#include "../home/HomeTest.h"
#include "engine/input/Input.h"
#include "engine/render/Window.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/WorldCanvas.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/debug/GameDebug.h"
#include "game/dungeon/arenas/CombatArena.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/chests/ChestConsume.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/GateDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/legions/LegionRune.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/items/cards/Card.h"
#include "game/items/cards/ChestCategory.h"
#include "game/items/cards/PremiumCategory.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/player/DungeonPlayerController.h"
#include "game/player/HeroInventory.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/ItemDescriptionText.h"
#include "game/screens/PercentBar.h"
#include "game/screens/battle/BattleStatePanel.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/DropItemSlot.h"
#include "game/screens/battle/DropItemWindow.h"
#include "game/screens/battle/DungeonMissionClearWindow.h"
#include "game/screens/battle/DungeonTitleWidget.h"
#include "game/shell/AssetRegistry.h"
#include "journey/SimplePlayer.h"
#include "tree/domain/PlayerInput.h"

namespace Zorvan::Game {
namespace {

/// Plays a run from its first room on, and looks at its screens.
class RunScreensTest : public HomeTest {
protected:
    // Tests read the hero's state, position and controllability through this. SetUp fills it, so a
    // fixture that overrides SetUp has to call this one.
    Ptr<HeroBranch> hero;

    void SetUp() override { hero = ReachDungeon(); }

    // Asks the HUD anew on each call, so it works only once a run has its HUD.
    static const DungeonCanvasDefine& Windows() { return *DungeonHUDLeaf::Get()->GetCanvas(); }
    static HeroCraftBagLeaf& Stones() { return *HeroInventoryLeaf::Get()->craftBagLeaf; }
    static std::size_t CountTakenCards() { return HeroInventoryLeaf::Get()->GetCardArchives().size(); }
    // Looks the card up on each call, because a redraw replaces the nodes. A reference kept from
    // before a redraw would point to a card that is gone.
    static Node& Card(int index) { return *Ptr(At("Offer/Cards").GetChild(index))->FindChild("Card"); }
    // An open offer takes control from the hero, so the tests use this to tell whether the player
    // is back in the run.
    bool IsControllable() const { return hero->GetCommonRoleBehavior()->IsControllable(); }

    /// Puts a chest at the hero's feet and waits for its prompt.
    void StandAtChest(EChestCategory category) {
        ChestChunk* chestClass = DungeonStageTableAsset::GetCommon().GetChestClass(category);
        // The chest appears exactly where the hero stands, so its prompt comes up without any
        // walking.
        ChestDirectorLeaf::Get()->GenerateChest(chestClass, FTransform(hero->GetNode().GetPosition()), nullptr,
                                                nullptr);
        PlayUntil("the prompt", [] { return IsShown("Prompt/Use"); });
        Driver::Play(0.3f);
    }
    // Needs the prompt that StandAtChest waits for. The half second at the end lets the offer come
    // in before a test clicks on it.
    static void UseChest() {
        Click("Prompt/Use");
        PlayUntil("the offer", [] { return IsShown("Offer"); });
        Driver::Play(0.5f);
    }
    // Opens an offer without a chest or a prompt, for tests that need several in a row or care
    // only for the cards.
    static void Offer(EChestCategory category) {
        CardDirectorLeaf::Get()->Generate(category, nullptr);
        Driver::Play(0.5f);
    }
    // The card has to be chosen first, because the button that takes it is hidden until then.
    static void Take(int index) {
        Click(Card(index));
        Click("Offer/Take");
        Driver::Play(0.5f);
    }
};

/// Plays each test in English, and on a very wide screen in Chinese. It leaves pictures of what it has seen.
class BattleScreensTest : public RunScreensTest, public testing::WithParamInterface<bool>, protected HeroAttributes {
protected:
    // The language is set before the run begins, so that its screens are built in it. The window
    // is widened only once the run is there, and the step after it gives the layout a frame to
    // follow.
    void SetUp() override {
        CultureText::SetEnglish(GetParam());
        RunScreensTest::SetUp();
        if (!GetParam()) Zorvan::Window::SetSize({2560, 1080});
        Driver::Step();
    }
};

TEST_P(BattleScreensTest, TheHudFollowsTheHeroAndItsButtonsCast) {
    HeroRoleStateLeaf& state = *hero->GetHeroState();
    // Health below its maximum makes the two numbers of the label differ, so a label that showed
    // one of them twice would fail.
    state.AddHealth(-10);
    Stones().SetStone(42);
    Driver::Step();
    EXPECT_EQ(Read("Hero/Health"), Format("{0}/{1}", RoundToInt(state.GetHealth()), RoundToInt(state.GetHealthMax())));
    EXPECT_EQ(Read("Hero/Mana"), Format("{0}/{1}", RoundToInt(state.GetMana()), RoundToInt(state.GetManaMax())));
    EXPECT_EQ(Read("Hero/Stones"), "42");
    EXPECT_TRUE(Read("Arena/Room").starts_with("1-"));

    // The mouse button is released somewhere else.
    Pointer::Press(UiRect::Of(At("Wands/Dash")).GetScreenRect().GetCenter());
    Driver::Play(0.2f);
    // The dash has to start from the press alone: the release lands away from the button, and the
    // cooldown must be running all the same.
    Pointer::Release({640, 360});
    EXPECT_GT(At("Wands/Dash/Cooldown").Get<Slider>()->GetValue(), 0.3f);
    Windows()._battleWindow->GetBattleStatePanel()->AnnotateArenaClear("Excellent");
    Driver::Play(0.25f);
    Inspect("battle");
    // Eight seconds outlast both the cooldown of the dash and the announcement, so both must be
    // back at zero.
    Driver::Play(8, 20);
    EXPECT_EQ(At("Wands/Dash/Cooldown").Get<Slider>()->GetValue(), 0);
    EXPECT_EQ(At("Achievement").Get<CanvasGroup>()->alpha, 0);

    DungeonHUDLeaf::Get()->SetRightMargin(4);
    DungeonHUDLeaf::Get()->SetLeftMargin(0);
    EXPECT_EQ(UiRect::Of(At("Lower/Wands")).GetAnchoredPosition().x, -45);
    EXPECT_EQ(UiRect::Of(At("Stick")).GetAnchoredPosition().x, -80);

    std::string called;
    Windows()._battleWindow->ShowBlackScreen(EffectState::fade, [&] { called += "replaced"; });
    // No frame passes between the two calls, so the second fade replaces the first before it can
    // finish. Only the callback of the second may run, which leaves "black" and not
    // "replacedblack".
    Windows()._battleWindow->ShowBlackScreen(EffectState::fade, [&] { called += "black"; });
    Driver::Play(1);
    Windows()._battleWindow->ShowBlackScreen(EffectState::appear);
    Driver::Play(1);
    EXPECT_EQ(called, "black");
}

TEST_P(BattleScreensTest, AWandThatCannotBePaidIsMarked) {
    HeroRoleStateLeaf& state = *hero->GetHeroState();
    EXPECT_FALSE(IsShown("Wands/Magic/No Mana"));
    // Takes away exactly what is left. At zero mana the magic wand must be marked, while the main
    // wand must not be.
    state.AddMana(-state.GetMana());
    Driver::Step(2);
    EXPECT_TRUE(IsShown("Wands/Magic/No Mana"));
    EXPECT_FALSE(IsShown("Wands/Main/No Mana"));
    Inspect("no-mana");
    state.AddMana(state.GetManaMax());
    Driver::Step(2);
    EXPECT_FALSE(IsShown("Wands/Magic/No Mana"));
}

/// Stands in for the hero and notes which input buttons are held.
class HeldButtonsLeaf : public PlayerInputLeaf {
    ZORVAN_CLASS(HeldButtonsLeaf, PlayerInputLeaf)
public:
    // Being a set, it stays the same when a held button reports its use again in later frames, and
    // a cancel for a button that is not held does nothing.
    std::set<int> held;

    void Use(FPlayerInputProbeContext* context) override { held.insert(context->buttonIdValue); }
    void Cancel(FPlayerInputProbeContext* context) override { held.erase(context->buttonIdValue); }
};

TEST_F(RunScreensTest, TreasureButtonsHoldTheInputButtonsAfterThoseOfTheWands) {
    const TemporaryFolder content;
    // The second of the three treasure slots is left empty on purpose. An empty slot still counts,
    // so the first button holds input button 4 and the third holds 6, not 5.
    content.Write("treasure_window.json", R"({
        "from": "screens/battle/fight/window.json",
        "BattleWindow": {"treasureButtons": ["#First Treasure", null, "#Third Treasure"]},
        "children": {
            "First Treasure": {"from": "screens/battle/fight/wand_button.json", "UiRect": {"position": [-100, 0]}},
            "Third Treasure": {"from": "screens/battle/fight/wand_button.json", "UiRect": {"position": [100, 0]}}
        }
    })");
    Assets::AddFolder(content.GetPath());
    // The new window goes beside the real one, under the same parent, so that its buttons get
    // places on the screen that the pointer can press.
    BattleWindow& window = Instantiate(*Assets::Load<BattleWindow>("treasure_window.json"),
                                       Windows()._battleWindow->GetNode().GetParent());
    window.Construct();
    window.Init(static_cast<FProbe*>(nullptr));
    auto* input = NewOwned<HeldButtonsLeaf>(hero.Get());
    DungeonPlayerControllerBranch::Get()->GetInputListener()->SetInput(input);
    Driver::Step();

    for (const auto& [name, id] : {std::pair("First Treasure", 4), {"Third Treasure", 6}}) {
        const Vec2 place = UiRect::Of(At(name)).GetScreenRect().GetCenter();
        Pointer::Press(place);
        Settle();
        // Comparing the whole set also shows that no other input button is held along with the
        // expected one.
        EXPECT_EQ(input->held, std::set{id}) << name;
        Pointer::Release(place);
        Driver::Play(0.5f, 10);
        EXPECT_TRUE(input->held.empty()) << name;
    }
}

TEST_P(BattleScreensTest, AFightShowsItsScoreAndTheGaugesOfThoseWhoAreHurt) {
    EXPECT_FALSE(IsShown("Arena/Score"));
    GameDebugLeaf::Get()->JumpCombatArea(0, 1);
    SimplePlayer player;
    // Gives null until there is a gauge in the world, which is why the wait below checks it before
    // it reads the bar.
    const auto findGauge = [] { return Scenes::Find<WorldCanvas>(); };
    // The simple player fights one frame per check. The wait ends once the score is above a tenth
    // and the gauge that is found above three tenths, so that the picture shows both partly
    // filled.
    PlayUntil(
        "a beast that is hurt",
        [&] {
            player.PlayFrame();
            return IsShown("Arena/Score") && At("Arena/Score").Get<PercentBar>()->GetProgress() > 0.1f && findGauge() &&
                   findGauge()->Get<PercentBar>()->GetProgress() > 0.3f;
        },
        40);
    // The gauge hangs below the role it belongs to, so its owner is found by going up from it.
    const BattleRoleStateLeaf& state = *findGauge()->GetNode().GetAbove<BattleRoleBranch>()->GetRoleState();
    // Half a point of tolerance allows for a maximum that the bar has rounded.
    EXPECT_NEAR(findGauge()->Get<PercentBar>()->GetValue().max, state.GetHealthMax(), 0.5f);
    EXPECT_TRUE(IsShown("Arena/Timer"));
    EXPECT_FALSE(IsShown("Arena/Boss"));
    Inspect("fight");
}

TEST_P(BattleScreensTest, TheBarOfABossFillsWhileItIsBornAndThenShowsItsHealth) {
    GameDebugLeaf::Get()->JumpMiddleBossArea();
    PlayUntil("the boss", [] { return IsShown("Arena/Boss"); });
    const PercentBar& bar = *At("Boss Health").Get<PercentBar>();
    Driver::Play(0.3f);
    // Soon after it appears the bar must still be filling. A bar that showed the boss's full
    // health at once would fail here.
    EXPECT_LT(bar.GetProgress(), 0.6f);
    // Goes through 70 frames of a thirtieth of a second, about 2.3 seconds, one by one, so that a
    // bar that vanishes for a single frame is caught too.
    for (int frame = 0; frame < 70; ++frame) {
        Driver::Step(1, 1.0f / 30);
        ASSERT_TRUE(IsShown("Arena/Boss")) << "in frame " << frame;
    }
    SimplePlayer player;
    PlayUntil("a hit", [&] {
        player.PlayFrame();
        // A maximum of 100 is taken to mean that the bar still shows the birth. Any other maximum
        // means health, and less than 97 percent of it means that a blow has landed.
        return bar.GetValue().max != 100 && bar.GetProgress() < 0.97f;
    });
    EXPECT_FALSE(IsShown("Arena/Score"));
    Inspect("boss");

    const auto countDebuffs = [] { return At("Boss Debuffs").GetChildCount(); };
    PlayUntil("a debuff", [&] {
        player.PlayFrame();
        return countDebuffs() > 0;
    });
    // The simple player may have stopped in the middle of a move, so whatever it still holds down
    // is let go before the jump.
    Input::ReleaseAll();
    GameDebugLeaf::Get()->JumpMiddleBossArea();
    // The old bar has to go first. Without this wait the next one would end at once on the bar of
    // the last boss.
    PlayUntil("the boss to go", [] { return !IsShown("Arena/Boss"); });
    PlayUntil("the next boss", [] { return IsShown("Arena/Boss"); });
    EXPECT_EQ(countDebuffs(), 0) << "those of the last boss";
}

TEST_P(BattleScreensTest, AChestOffersThreeCardsOfWhichOneIsTaken) {
    StandAtChest(EChestCategory::Feat);
    Inspect("prompt");
    UseChest();
    EXPECT_FALSE(IsControllable());
    EXPECT_FALSE(IsShown("Offer/Take"));
    // An offer of this kind ignores the key: it neither closes nor lets the pause menu open over
    // it.
    Escape();
    EXPECT_TRUE(IsShown("Offer")) << "there is no way out but a card";
    EXPECT_FALSE(IsShown("Pause/Menu"));

    Click(Card(1));
    EXPECT_EQ(Read("Offer/Description/Name"), Card(1).FindChild("Name")->Get<AnyLabel>()->GetText());
    Inspect("offer");

    const std::size_t taken = CountTakenCards();
    // Changes the choice after the first card has been read. What is taken below must still be a
    // single card.
    Click(Card(2));
    // Clicks the button twice with no frame played in between, as a hasty player might. One flight
    // and one more card show that the second click did nothing.
    for (int click = 0; click < 2; ++click) At("Offer/Take").Get<Button>()->Click();
    EXPECT_EQ(At("Flights").GetChildCount(), 1);
    Driver::Play(1);
    EXPECT_EQ(CountTakenCards(), taken + 1);
    EXPECT_FALSE(IsShown("Offer"));
    EXPECT_EQ(At("Flights").GetChildCount(), 0);
    EXPECT_TRUE(IsControllable());
}

TEST_P(BattleScreensTest, TheShopSellsWhatCanBePaidAndStaysOpenUntilItIsLeft) {
    // With no stones at all, even the cheapest card is too dear, so the purchase has to end in a
    // toast and leave the cards as they were.
    Stones().SetStone(0);
    StandAtChest(EChestCategory::Shop);
    UseChest();
    const std::size_t taken = CountTakenCards();
    Click(Card(0));
    EXPECT_EQ(Read("Offer/Take"), CultureText("store.buy").GetText());
    Click("Offer/Take");
    EXPECT_TRUE(IsShown("Offer/toast(Clone)"));
    EXPECT_EQ(CountTakenCards(), taken);
    Inspect("shop-poor");
    // The shop can be left with this key, unlike the offer of a feat chest, where a card has to be
    // taken.
    Escape();
    Driver::Play(1);
    EXPECT_TRUE(IsControllable());

    Stones().SetStone(1000);
    Offer(EChestCategory::Shop);
    // Read before the purchase, so that the stones left can be checked against what the card
    // itself announced.
    const int price = std::stoi(Card(0).FindChild("Cost/Price")->Get<AnyLabel>()->GetText());
    Take(0);
    EXPECT_EQ(Stones().GetStone(), 1000 - price);
    EXPECT_TRUE(Card(0).FindChild("Sold")->IsActive());
    // A sold card stays on the table but cannot be chosen again, so the button that buys must not
    // come back.
    Click(Card(0));
    EXPECT_FALSE(IsShown("Offer/Take"));
    EXPECT_FALSE(IsControllable());
    Inspect("shop-sold");
    Click("Offer/Leave");
    Driver::Play(0.5f);
    EXPECT_TRUE(IsControllable());
}

TEST_P(BattleScreensTest, ARedrawCostsStonesAndDealsOtherCards) {
    Stones().SetStone(1000);
    StandAtChest(EChestCategory::Shop);
    UseChest();
    const auto saysFree = [] { return At("Offer/Redraw/Free").Get<CanvasGroup>()->alpha > 0; };
    // Makes a single redraw free: the stones stay at 1000 after it, and the next one shows a
    // price.
    CardDirectorLeaf::Get()->GetRerollConsume()->InsertJob(0, 1);
    // The offer is already open when the job goes in, so the part that shows the price is
    // refreshed by hand.
    Windows().dropItemWindow->RefreshRerollRoot();
    Driver::Step();
    EXPECT_TRUE(saysFree());
    Inspect("offer-free");
    Click("Offer/Redraw");
    EXPECT_EQ(Stones().GetStone(), 1000);
    Driver::Play(0.5f);
    EXPECT_FALSE(saysFree());

    const int price = std::stoi(Read("Offer/Redraw/Price"));
    // Enough for one redraw with a single stone to spare. At a price of 30 that is 31 stones, of
    // which 1 remains.
    Stones().SetStone(price + 1);
    Click(Card(1));
    // The pointer turns null when its node is destroyed, so an empty one after the click proves
    // that the old cards were really replaced.
    Ptr<Node> before = &Card(0);
    Click("Offer/Redraw");
    EXPECT_FALSE(before);
    EXPECT_EQ(Stones().GetStone(), 1);
    // The card chosen before the redraw is gone, and the choice must go with it.
    EXPECT_FALSE(IsShown("Offer/Take"));
    Inspect("offer-unread");

    before = &Card(0);
    // The one stone left does not pay for this redraw, so the same card must still be there and a
    // toast must say why.
    Click("Offer/Redraw");
    EXPECT_TRUE(before);
    EXPECT_TRUE(IsShown("Offer/toast(Clone)"));
}

TEST_F(RunScreensTest, AfterARerollOrAPurchaseTheOfferSlidesInAgainAndNothingBehindItFlashes) {
    Stones().SetStone(1000);
    StandAtChest(EChestCategory::Shop);
    UseChest();
    const auto alpha = [](const char* route) { return At(route).Get<CanvasGroup>()->alpha; };
    const auto veil = [] { return At("Offer/Veil").Get<Image>()->color.a; };
    // The darkness of the settled offer is the measure for all later checks of the veil.
    const float dark = veil();
    ASSERT_GT(dark, 0.5f);
    // The redraw and the purchase both bring the table in anew. A card is chosen each time, since
    // the second button shows only then.
    for (const char* button : {"Offer/Redraw", "Offer/Take"}) {
        Click(Card(0));
        At(button).Get<Button>()->Click();
        // Two frames later the table must still be faint, while the veil keeps its full darkness
        // and the widgets behind it stay hidden. Any dip there would be seen as a flash.
        Driver::Step(2);
        EXPECT_LT(alpha("Offer/Table"), 0.5f) << button;
        EXPECT_EQ(alpha("Battle Window/Widgets"), 0) << button;
        EXPECT_EQ(veil(), dark) << button;
        Settle();
        EXPECT_EQ(alpha("Offer/Table"), 1) << button;
    }
    Click("Offer/Leave");
    Settle();
    EXPECT_EQ(alpha("Battle Window/Widgets"), 1);

    // A second offer must reach the same darkness as the first. Once it is left, the veil has to
    // fade below half of that within a fifth of a second.
    Offer(EChestCategory::Shop);
    EXPECT_EQ(veil(), dark);
    At("Offer/Leave").Get<Button>()->Click();
    Driver::Play(0.2f);
    EXPECT_LT(veil(), dark / 2);
}

TEST_F(RunScreensTest, AnOfferThatOpensBehindTheInventoryStillHidesTheFight) {
    StandAtChest(EChestCategory::Feat);
    const auto alpha = [] { return At("Battle Window/Widgets").Get<CanvasGroup>()->alpha; };
    // Uses the chest and opens the inventory with no frame in between, so that the offer arrives
    // while the inventory already covers it.
    Windows()._battleWindow->InteractiveRoot();
    Windows()._battleWindow->OpenInventoryRoot();
    PlayUntil("the offer", [] { return IsShown("Offer"); });
    Driver::Play(0.5f);
    Click("Inventory/Close");
    Driver::Play(0.5f);
    // Closing the inventory must not bring the widgets back, since the offer still lies open
    // beneath it. They return only after a card is taken.
    EXPECT_EQ(alpha(), 0);
    Take(0);
    Driver::Play(0.5f);
    EXPECT_EQ(alpha(), 1);
}

TEST_P(BattleScreensTest, APremiumCardShowsWhatItBroughtAndOneThatIsTooDearCanBeLeft) {
    Purse().SetWisdom(0);
    CardChunk* relic = Assets::Load<Node>("cards/relics/card_armor_relic.json")->Get<CardChunk>();
    // Offers the same relic three times. With no wisdom the hero can pay for none of them, so the
    // offer must let him leave.
    CardDirectorLeaf::Get()->Generate(CardClasses(3, relic), nullptr);
    Driver::Play(0.5f);
    Click("Offer/Leave");
    Driver::Play(0.5f);
    EXPECT_TRUE(IsControllable());

    // The relic costs 20, and wisdom comes back while the player reads.
    Purse().SetWisdom(19);
    CardDirectorLeaf::Get()->Generate(EPremiumCategory::Armor, nullptr);
    Driver::Play(0.5f);
    EXPECT_FALSE(IsShown("Offer/Leave"));
    Click(Card(0));
    const auto waitForWisdom = [] {
        // The amount is captured when the wait begins, so it ends at the first gain from whatever
        // the player has by then.
        PlayUntil("a point of wisdom", [before = Purse().GetWisdom()] { return Purse().GetWisdom() > before; });
    };
    waitForWisdom();
    Click("Offer/Take");
    Driver::Play(0.5f);
    // More wisdom arrives while the goods are on show. That must not refresh the cards behind them
    // and bring back the button that takes one.
    waitForWisdom();
    EXPECT_FALSE(IsShown("Offer/Take")) << "the goods are shown";
    EXPECT_TRUE(Card(1).FindChild("Cost")->IsActive()) << "the cards behind them keep their prices";
    Click("Received/Tiles/Item");
    EXPECT_TRUE(IsShown("Received/Details"));
    Inspect("received");
    Escape();
    Driver::Play(0.5f);
    EXPECT_FALSE(IsShown("Offer"));
    EXPECT_TRUE(IsControllable());
}

TEST_P(BattleScreensTest, TheInventoryPausesTheGameAndLeadsToTheAttributes) {
    // Three rounds of four kinds give the hero three cards of each. The result at the end counts
    // on it: three wands from contracts and three amulets.
    for (int round = 0; round < 3; ++round)
        for (const EChestCategory category :
             {EChestCategory::Feat, EChestCategory::Jade, EChestCategory::Amulet, EChestCategory::Contract}) {
            Offer(category);
            Take(0);
        }
    Click("Inventory Button");
    EXPECT_EQ(Time::GetScale(), 0);
    EXPECT_TRUE(IsShown("Inventory/Summary"));
    Inspect("inventory-hero");
    Click("Inventory/Weapon");
    EXPECT_TRUE(IsShown("Inventory/Lines"));
    Inspect("inventory-weapon");
    Click("Inventory/Main");
    EXPECT_FALSE(IsShown("Inventory/Summary"));
    const std::string wand = Read("Inventory/Description/Name");
    // This slot holds nothing, so the click must leave the description of the main wand in place.
    Click("Wand Page/28");
    EXPECT_EQ(Read("Inventory/Description/Name"), wand) << "an empty slot cannot be selected";
    Inspect("inventory-wand");
    Click("Inventory/Relic Tab");
    EXPECT_FALSE(IsShown("Wand Page"));
    Click("Relic Page/1");
    EXPECT_NE(Read("Inventory/Description/Name"), wand);
    Inspect("inventory-relic");

    Click("Inventory/Mage");
    Click("All Attributes");
    Click("Attribute Window/Junior/Converted");
    EXPECT_TRUE(IsShown("Attribute Window/Junior/Cultivated/Chosen")) << "both halves of a line are chosen together";
    Inspect("attributes");
    // A choice on the senior side must clear the one on the junior side, and the details change
    // with it.
    Click("Attribute Window/Senior/Cultivated");
    EXPECT_FALSE(IsShown("Attribute Window/Junior/Chosen"));
    EXPECT_TRUE(IsShown("Attribute Window/Details/Fire Root"));
    Inspect("attributes-elements");

    // Each press closes only the topmost layer: first the attributes, which uncovers the relic
    // page that was open before, then the inventory, which sets time going again. With nothing
    // left to close, the next press opens the pause menu.
    Escape();
    EXPECT_FALSE(IsShown("Attribute Window"));
    EXPECT_TRUE(IsShown("Relic Page"));
    Escape();
    EXPECT_FALSE(IsShown("Belongings"));
    EXPECT_EQ(Time::GetScale(), 1);
    Escape();
    EXPECT_TRUE(IsShown("Pause/Menu"));
    Escape();

    // Opens the result of a lost run, which lists what the hero gathered and does not close on the
    // key that closes other screens.
    Windows().missionClearWindow->Open(false);
    Driver::Play(0.5f);
    EXPECT_EQ(At("Result/Wands/Content").GetChildCount(), 4 + 3) << "those in use, and those from the contracts";
    EXPECT_EQ(At("Result/Gear/Content").GetChildCount(), 1 + 3) << "the weapon and the amulets";
    Escape();
    EXPECT_TRUE(IsShown("Go Home")) << "there is no way back into the run";
    Inspect("result-lost");
}

TEST_F(RunScreensTest, ClosingThePauseMenuOverTheInventoryKeepsTheGamePaused) {
    Click("Inventory Button");
    // Two screens now want the game paused. Closing the upper one must leave time at zero, and
    // only closing the inventory may set it going.
    Windows()._battleWindow->OpenSettingRoot();
    Driver::Play(0.5f);
    Escape();
    EXPECT_FALSE(IsShown("Pause/Menu"));
    EXPECT_EQ(Time::GetScale(), 0);
    Click("Inventory/Close");
    EXPECT_EQ(Time::GetScale(), 1);
}

TEST_F(RunScreensTest, ADashRightAfterThePauseGoesWhereThePlayerSteersByThen) {
    // Steers right before the pause, so that a dash that kept the old direction would go right and
    // fail the check below.
    Driver::Hold("D");
    Driver::Play(0.3f);
    Driver::Release("D");
    Escape();
    ASSERT_TRUE(IsShown("Pause/Menu"));
    const float start = hero->GetNode().GetPosition().x;
    // The menu closes and both keys go down with no frame played in between, so the dash comes as
    // early as it can after the pause.
    Driver::PressBack();
    Driver::Hold("A");
    Driver::Hold("Fire2");
    Driver::Play(0.4f);
    Driver::Release("A");
    Driver::Release("Fire2");
    EXPECT_LT(hero->GetNode().GetPosition().x, start - 2);
}

TEST_P(BattleScreensTest, OnlyWinningTheLastStageSavesTheBestLevels) {
    // Fetches the state anew on each call, because the game is restarted before the last checks.
    const auto levels = [] { return CultivateStateLeaf::Get()->dungeonLevelStateLeaf; };
    // The old best is 0 and 3, and the run is set to 2 and 1, so one number is better than before
    // and the other worse.
    levels()->bestMainLevelValue = 0;
    levels()->bestSubLevelValue = 3;
    StageDirectorLeaf::SetDungeonMainLevel(2);
    StageDirectorLeaf::SetDungeonSubLevel(1);
    DungeonStageLeaf& stage = *StageDirectorLeaf::Get()->GetCurrentStage();
    DungeonMissionClearWindow& result = *Windows().missionClearWindow;
    ASSERT_FALSE(stage.IsFinalStage());
    // A win before the final stage must save nothing, and neither must the loss on the final stage
    // further down.
    result.Open(true);
    while (!stage.IsFinalStage()) stage.SetStageLevel(stage.GetStageLevel() + 1);
    result.Open(false);
    EXPECT_EQ(levels()->bestMainLevelValue, 0);

    result.Open(true);
    Driver::Play(0.5f);
    EXPECT_EQ(At("Result/Wands/Content").GetChildCount(), 4);
    EXPECT_TRUE(IsShown("Result/Triumph"));
    Inspect("result");
    Click("Go Home");
    WaitForHome();
    // The levels are read after a restart, which shows that they were saved and not just kept in
    // memory.
    Restart();
    ReachHome();
    EXPECT_EQ(levels()->bestMainLevelValue, 2);
    // Each number keeps its own best: 2 replaces 0, but 1 does not replace 3.
    EXPECT_EQ(levels()->bestSubLevelValue, 3);
}

TEST_P(BattleScreensTest, AHeroWhoFallsSeesTheResultAndGoesHome) {
    // A fixed maximum lets the label be compared word for word after the hero's death.
    Force("healthMax", 409);
    GameDebugLeaf::Get()->JumpCombatArea(0, 1);
    PlayUntil(
        "the beasts to kill the hero",
        [&] {
            // Brings the hero down to a single point again before each frame, so that the next
            // blow kills him. From 350 it adds -349. At 1 or below it does nothing, so it never
            // lifts a fallen hero back up.
            if (const float health = hero->GetHeroState()->GetHealth(); health > 1)
                hero->GetHeroState()->AddHealth(1 - health);
            return IsShown("Result");
        },
        60);
    Driver::Play(0.5f);
    EXPECT_FALSE(hero->IsAlive());
    EXPECT_EQ(Read("Hero/Health"), "0/409") << "what gear adds stays until the run is left";
    EXPECT_EQ(Read("Result/Title"), CultureText("battle.lost").GetText());
    EXPECT_FALSE(IsShown("Result/Triumph"));
    Inspect("result-fallen");
    Click("Result/Go Home");
    WaitForHome();
    EXPECT_EQ(Time::GetScale(), 1);
}

TEST_F(RunScreensTest, WhatThePlayerOpensWhileTheHeroDiesMakesWayForTheResult) {
    // One point of health is left, so the first blow that lands is the last.
    hero->GetHeroState()->AddHealth(1 - hero->GetHeroState()->GetHealth());
    GameDebugLeaf::Get()->JumpCombatArea(0, 1);
    PlayUntil(
        "the last blow", [&] { return !hero->IsAlive(); }, 60);
    Click("Inventory Button");
    Escape();
    Click("Give Up");
    EXPECT_TRUE(IsShown("Pause/Question/Yes"));
    // The question and the pause menu are still open when the result arrives. Both must be gone,
    // or the way home would lie under them.
    PlayUntil("the result", [] { return IsShown("Result"); });
    Driver::Play(0.5f);
    EXPECT_FALSE(IsShown("Pause/Menu"));
    EXPECT_FALSE(IsShown("Pause/Question"));
    Click("Result/Go Home");
    WaitForHome();
}

using RunExitTest = HomeTest;

TEST_F(RunExitTest, TheInventoryOpensWhileTheHeroIsStillBeingBorn) {
    ReachHome();
    HomeGameModeBranch::Get()->EnterDungeon();
    // There is no hero for a while after the dungeon is entered, so his existence is checked
    // before the button is looked for.
    PlayUntil("the button", [] { return HeroBranch::Get() && At("Inventory Button").Get<Button>()->IsReachable(); });
    // Makes sure that the birth is still going on. Otherwise the test would pass without trying
    // what it is about.
    ASSERT_FALSE(HeroBranch::Get()->IsAlive());
    Click("Inventory Button");
    Driver::Play(1);
    Click("Inventory/Close");
    // The birth has to go on to its end after the inventory was open in the middle of it.
    WaitForDungeon();
}

TEST_F(RunExitTest, TheExitGateLeadsThroughItsQuestionToTheResultAndHome) {
    StartGame();
    // The first stage ends after one fight.
    DungeonStageTableAsset::Get()->juniorOrderTables[0]->orders.resize(2);
    const Ptr<HeroBranch> hero = ReachDungeon();
    // The hero revives by himself, so that no fight can end the run before the exit is found.
    GameConfigAsset::Get()->debug.hero.autoRevive = true;
    const GateChunk* exit = nullptr;
    SimplePlayer player;
    PlayUntil(
        "the exit",
        [&] {
            player.PlayFrame();
            for (const auto& gate : GateDirectorLeaf::Get()->GetGates())
                if (gate->GetGate()->Is<ExitDungeonGateLeaf>()) exit = gate;
            // The wait also lasts until no offer is open, as one would stand between the player
            // and the prompt of the gate.
            return exit && !IsShown("Offer");
        },
        180);
    Input::ReleaseAll();
    hero->GetNode().SetPosition(exit->GetNode().GetPosition());
    Driver::Play(1, 20);
    Click("Prompt/Use");
    PlayUntil("the question", [] { return IsShown("Pause/Question/Yes"); });
    Settle();
    Click("Pause/Question/Yes");
    Settle();
    // Leaving through the gate counts as a win, even though the run was cut short.
    EXPECT_EQ(Read("Result/Title"), CultureText("battle.won").GetText());
    Inspect("result-left");
    Click("Result/Go Home");
    WaitForHome();
}

TEST_F(RunScreensTest, TheStickIsSeenOnlyWhileTheMouseIsOnItOrHoldsIt) {
    const auto alpha = [] { return CanvasGroup::FindAlpha(At("Stick")); };
    const Vec2 stick = UiRect::Of(At("Stick")).GetScreenRect().GetCenter(), away = stick + Vec2(300, 0);
    const float start = hero->GetNode().GetPosition().x;
    EXPECT_EQ(alpha(), 0);
    Pointer::Move(stick);
    Pointer::Press(stick);
    Pointer::Move(stick + Vec2(20, 0));
    // The mouse leaves the stick with its button still down. The stick must stay visible and keep
    // steering the hero to the right until the release.
    Pointer::Move(away);
    Driver::Play(0.4f);
    EXPECT_GT(alpha(), 0.3f);
    EXPECT_GT(hero->GetNode().GetPosition().x, start + 0.5f);
    Pointer::Release(away);
    Driver::Play(0.4f);
    EXPECT_EQ(alpha(), 0);
}

TEST_F(RunScreensTest, TheFlashPassesAndTheBannerCanBeTakenAwayEarly) {
    const auto alpha = [](const char* name) {
        // What the eye sees is the image's own alpha times that of the groups it lies in. With 0.5
        // and 0.5 that is 0.25.
        return At(name).Get<Image>()->color.a * CanvasGroup::FindAlpha(At(name));
    };
    EXPECT_EQ(Read("Banner/Name"),
              StageDirectorLeaf::Get()->GetCurrentStage()->stageDataPointer->description.title.GetText());
    EXPECT_NE(Read("Banner/Name"), "");
    DungeonTitleWidget& banner = *Windows()._battleWindow->GetDungeonTitle();
    Windows()._battleWindow->ShowWhiteScreen();
    Driver::Play(0.1f);
    EXPECT_GT(alpha("White"), 0.5f);
    // The banner has two ways to go early. It is shown anew for each, and either must have it gone
    // within half a second.
    for (const auto takeAway : {&DungeonTitleWidget::Fade, &DungeonTitleWidget::Dead}) {
        banner.Show(nullptr);
        Driver::Play(0.7f, 20);
        EXPECT_GT(alpha("Banner"), 0.9f);
        (banner.*takeAway)();
        Driver::Play(0.5f, 20);
        EXPECT_EQ(alpha("Banner"), 0);
    }
    EXPECT_EQ(alpha("White"), 0);
}

TEST_F(RunScreensTest, TheChestAfterAFightCanBeRedrawn) {
    GameConfigAsset::Get()->debug.hero.autoRevive = true;
    GameDebugLeaf::Get()->JumpCombatArea(0, 1);
    CardChestLeaf* chest = nullptr;
    SimplePlayer player;
    PlayUntil(
        "a chest that can be redrawn",
        [&] {
            player.PlayFrame();
            for (const Ptr<ChestChunk>& each : ChestDirectorLeaf::Get()->GetChests())
                if (auto* cards = Cast<CardChestLeaf>(each->GetChest()); cards && cards->GetRerollConsume())
                    chest = cards;
            return chest != nullptr;
        },
        120);
    Input::ReleaseAll();
    hero->GetNode().SetPosition(chest->GetObject()->GetNode().GetPosition());
    PlayUntil("the prompt", [] { return IsShown("Prompt/Use"); });
    // Set only after the fight, so that nothing won there can change the amount.
    Stones().SetStone(1000);
    UseChest();
    // The fight may have won redraws that are free.
    const int price = IsShown("Offer/Redraw/Price") ? std::stoi(Read("Offer/Redraw/Price")) : 0;
    const int stones = Stones().GetStone();
    const Ptr<Node> before = &Card(0);
    Click("Offer/Redraw");
    EXPECT_FALSE(before);
    EXPECT_EQ(Stones().GetStone(), stones - price);
    EXPECT_FALSE(IsShown("Offer/Leave"));
}

TEST_F(RunScreensTest, AGateTellsInColorsWhatAwaitsBehindIt) {
    SimplePlayer player;
    PlayUntil("a gate", [&] {
        player.PlayFrame();
        return !GateDirectorLeaf::Get()->GetGates().empty();
    });
    Input::ReleaseAll();
    const GateChunk& gate = *GateDirectorLeaf::Get()->GetGates().front();
    const Ptr<CombatArenaLeaf> fight = Cast<CombatArenaLeaf>(gate.GetGate()->destArenaPointer);
    // The fight behind the gate gets its affixes while the hero is still away, so that they are in
    // place when the prompt is built.
    fight->GenerateAffixSources(true, true);
    fight->SetEliteAffixClass(
        Assets::Load<Node>("dungeon/runes.json")->FindChild("Rune_Ironclad")->Get<LegionRuneChunk>());
    hero->GetNode().SetPosition(gate.GetNode().GetPosition());
    PlayUntil("the prompt", [] { return IsShown("Prompt/Use"); });
    Driver::Play(0.3f);
    Inspect("gate");
    EXPECT_EQ(Read("Prompt/Use"), "Enter [F]");
    const PropertyTextColorDefineAsset& colors = *FAssetRegistryData::Get()._propertyTextDarkColorAsset;
    const auto lines = At("Prompt/Lines").GetAllBelow<ItemDescriptionText>();
    // The checks below read the second and the third line, so fewer than three lines must end the
    // test here.
    ASSERT_GE(lines.size(), 3u);
    EXPECT_EQ(lines[1]->GetColor(), colors.GetBenefit());
    EXPECT_EQ(lines[2]->GetColor(), colors.GetDanger());

    // Four units below the gate is out of its reach, so the prompt has to go.
    hero->GetNode().SetPosition(gate.GetNode().GetPosition() - Vec3(0, 4, 0));
    PlayUntil(
        "the prompt to go", [] { return !IsShown("Prompt"); }, 1);
}

TEST_F(RunScreensTest, AGiftWithoutAnOfferIsShownAndCanBeClosed) {
    // Gives the weapon of the first hero's career directly. No cards are on the table, so the
    // goods are shown alone and closing them must close the whole offer screen.
    GameDebugLeaf::Get()->GenerateEquip(Hero(0).heroClassChunk->_heroSource->_career->weaponClass);
    Driver::Play(0.6f);
    EXPECT_TRUE(IsShown("Received/Tiles"));
    Click("Received/Continue");
    Driver::Play(0.3f);
    EXPECT_FALSE(IsShown("Offer"));
    Click("Inventory Button");
}

// The parameter is true for English and false for Chinese on the wide screen. The tests on the
// plain run fixture take no part in this and run once.
INSTANTIATE_TEST_SUITE_P(Languages, BattleScreensTest, testing::Bool(),
                         [](const auto& info) { return info.param ? "English" : "ChineseWide"; });

} // namespace

} // namespace Zorvan::Game
