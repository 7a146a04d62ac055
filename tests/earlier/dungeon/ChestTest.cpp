/*
 * Checks what chests, shop slots, a tame bat, a training station and the wind do when the hero
 * uses them. Most tests begin a run, place chosen chests or enter a prepared room, then walk the
 * hero up and press the interact key through the fixture's helpers. The offer window, the camera
 * mode and the number of gates show whether the room has moved on. Some call a trigger directly,
 * to reach cases that input alone would not.
 */
#include "earlier/buildings/BuildingGenerator.h"
#include "earlier/buildings/CharacterTrigger.h"
#include "earlier/buildings/CultivationTrigger.h"
#include "earlier/buildings/ShopPickupTrigger.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/dungeon/DungeonTest.h"
#include "earlier/dungeon/HomeRoom.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/scenery/WindArea.h"

namespace Zorvan::Game::Earlier {

namespace {

class ChestTest : public DungeonTest {
protected:
    /// Begins a run with the given chests in its first room.
    static void BeginWith(std::initializer_list<const char*> names) {
        Begin();
        std::vector<Pickup*> pickups;
        for (const char* name : names) pickups.push_back(&LoadPickup(name));
        GetRoom().buildingGenerator->Generate(GetRoom(), pickups);
        Play(1);
    }
    static Pickup& GetPickup(int chest) { return *GetRoom().chests.at(chest)->pickupTrigger->pickup; }
    static int CountOpenGates() { return static_cast<int>(Scenes::FindAll<GateTrigger>().size()); }
};

TEST_F(ChestTest, NoSecondChestOpensWhileTheCameraIsAway) {
    BeginWith({"amulet", "spell"});
    // This pointer turns null when the building is destroyed, so it can be tested after the room
    // has dropped its chests.
    const Ptr<PickupBuilding> second = GetRoom().chests[1];
    Use(*GetRoom().chests[0]);
    // Calling the trigger directly leaves out the hero's position and input, so the refusal has to
    // come from the trigger itself.
    second->pickupTrigger->SelectPickup();
    EXPECT_FALSE(GetPickup(1).hasPicked);

    PlayUntil("the offer", &IsOfferOpen);
    Play(1);
    GetOffer().Select(0);
    GetOffer().Pick();
    // The second chest is tried again in each frame until the chests are gone, since a gap of a
    // single frame would be enough to take both.
    while (!GetRoom().chests.empty()) {
        second->pickupTrigger->SelectPickup();
        ASSERT_FALSE(GetPickup(1).hasPicked);
        Driver::Step();
    }
    Play(2);
    EXPECT_FALSE(second);
    EXPECT_EQ(CountOpenGates(), 1);
}

TEST_F(ChestTest, AShopThatIsLeftKeepsItsGoodsAndAnotherChestCanBeTaken) {
    BeginWith({"shop", "amulet"});
    std::vector<Ptr<Item>> goods;
    for (int visit = 0; visit < 2; ++visit) {
        Use(*GetRoom().chests[0]);
        PlayUntil("the shop", &IsOfferOpen);
        Play(1);
        // The goods are noted on the first visit with the window open, and the second visit must
        // show the same items in the same order.
        if (visit == 0) goods = GetPickup(0).items;
        EXPECT_EQ(GetPickup(0).items, goods);
        GetOffer().Cancel();
        // Cancelling sends the camera back, and no other chest opens while it is away.
        WaitForCamera();
    }
    Use(*GetRoom().chests[1]);
    TakeOffer();
}

TEST_F(ChestTest, AnEmptyUrnMovesTheRoomOnAndHandsTheCameraBack) {
    BeginWith({"vessel"});
    Use(*GetRoom().chests[0]);
    // An urn with nothing to offer opens no window to close, so the gate and the camera have to
    // follow without further input.
    Play(2);
    EXPECT_EQ(CountOpenGates(), 1);
    EXPECT_FALSE(GetBattle().cameraMovement->IsFreeMode());
    EXPECT_GT(GetBattle().cameraMovement->GetSpeed(), 0);
}

TEST_F(ChestTest, OneChestStandsInTheMiddleAndThoseBeyondTheSlotsAreLeftOut) {
    BeginWith({"amulet"});
    EXPECT_EQ(GetRoom().chests[0]->GetNode().GetPosition().x, 0);
    Pickup* pickup = &LoadPickup("rune");
    // Four pickups are asked for but only three chests stand afterwards. The one left over is
    // reported as an error.
    GetRoom().buildingGenerator->Generate(GetRoom(), {pickup, pickup, pickup, pickup});
    EXPECT_EQ(GetRoom().chests.size(), 3u);
    EXPECT_NE(TakeErrors().find("chest slots"), std::string::npos);
}

TEST_F(ChestTest, NoPickupIsOfferedTwiceInARoom) {
    Begin();
    PickupGenerator& generator = *GetBattle().pickupGenerator;
    // The lists hold three entries but only two different pickups. Four requests therefore yield
    // two results, and a request that finds nothing new is left out instead of giving null or a
    // repeat.
    generator.majors = {{&LoadPickup("spell")}, {&LoadPickup("rune")}};
    generator.minors = {{&LoadPickup("rune")}};
    using enum PickupGroup;
    // The choice is random, so one round could pass by luck.
    for (int round = 0; round < 10; ++round) {
        const std::vector<Pickup*> picked = generator.GetRandomPickups({major, random, major, minor});
        ASSERT_EQ(picked.size(), 2u);
        EXPECT_NE(picked[0], picked[1]);
    }
}

TEST_F(ChestTest, AShopSlotSellsOnceToAHeroWhoHasItsPrice) {
    Begin();
    GetRooms().EnterRoom(Load<Room>("rooms/crossroads.json"), 0, 0);
    Play(2);
    Room& room = GetRoom();
    room.buildingGenerator->GenerateShopChest(room, *room.GetNode().FindChild("Shop"), room.chests);
    const std::vector<ShopPickupTrigger*> slots = room.GetNode().GetAllBelow<ShopPickupTrigger>();
    ASSERT_EQ(room.chests.size(), 3u);
    EXPECT_NE(slots[0]->pickup->source, slots[1]->pickup->source);

    PercentInt& stones = GetHero().inventory->stone;
    StandAt(*slots[0]);
    // The price is 30. With 29 stones nothing is taken, and 60 would pay twice, so the 30 left
    // after a second charge is attempted show that the slot sold once.
    stones.value = 29;
    Interact();
    EXPECT_EQ(stones.value, 29);
    stones.value = 60;
    Interact();
    slots[0]->CostStone();
    EXPECT_EQ(stones.value, 30);
    PlayUntil("the goods", &IsOfferOpen, 1.5f);

    // There was no close-up from which the camera would have to come back.
    Play(1);
    const auto getView = [] { return Vec2(GetBattle().cameraMovement->GetNode().GetPosition()); };
    const Vec2 view = getView();
    GetOffer().Select(0);
    GetOffer().Pick();
    // The view is compared in each frame of the wait, because a camera that left and came back
    // would go unnoticed at the end.
    PlayUntil("the gate", [&] {
        EXPECT_LT(Length(getView() - view), 0.1f);
        return CountOpenGates() == 1;
    });
}

TEST_F(ChestTest, ATameBatNoticesTheHeroAndSpitsWhenItIsAsked) {
    Begin();
    GetRooms().EnterRoom(Load<Room>("rooms/crossroads.json"), 0, 0);
    Play(2);
    auto& bat = *GetRoom().GetNode().GetBelow<CharacterTrigger>();
    std::string visits;
    bat.onHeroEnter.AddListener([&](BattleCharacter*) { visits += "in "; });
    bat.onHeroExit.AddListener([&](BattleCharacter*) { visits += "out"; });

    StandAt(bat);
    EXPECT_FALSE(Scenes::Find<Bullet>());
    Interact();
    PlayUntil("a shot", &Scenes::Find<Bullet>, 3);
    // Moving to the middle of the room takes the hero out of the bat's reach, which completes the
    // pair of events.
    StandAt(GetRoom());
    EXPECT_EQ(visits, "in out");
}

TEST_F(ChestTest, AStationWithoutAWindowLetsTheFigureGo) {
    const HomeGameMode& home = ReachHome();
    CultivationTrigger& station = *home.stage->room->GetCultivationiTrigger(CultivationType::equip);
    for (const CultivationType type : {CultivationType::none, CultivationType::vessel}) {
        // The equipment station is there to be found, so it is fetched by that type and then
        // switched to the two types that open no window. Play must not leave the figure waiting or
        // the camera free.
        station.cultivationType = type;
        station.Play();
        EXPECT_FALSE(home.playerController->waiting);
        EXPECT_FALSE(home.cameraMovement->IsFreeMode());
    }
}

TEST_F(ChestTest, TheWindComesInGustsAndOnlyAGlobalOneMovesTrees) {
    ReachTitle();
    WindArea& wind = Instantiate(Load<WindArea>("scenery/wind.json"));
    Authored<RandFloat>(wind, "_force") = 2;
    Authored<RandFloat>(wind, "_blowDuration") = 1;
    Authored<RandFloat>(wind, "_blowSpan") = 1;
    const auto& tree = *wind.GetNode().GetBelow<FoliageTreeAnimationEffect>();
    // Gusts and pauses last 1 s each. The checks fall at 0.5 s in a gust, at 1.5 s in the pause
    // and at 2.5 s in the next gust, where the wind still has force 2 but, no longer global,
    // leaves the tree at 0.
    Play(0.5f);
    EXPECT_EQ(tree.GetWindForce(), 2);
    Play(1);
    EXPECT_EQ(tree.GetWindForce(), 0);
    wind.SetGlobal(false);
    Play(1);
    EXPECT_EQ(wind.GetForce(), 2);
    EXPECT_EQ(tree.GetWindForce(), 0);
}

} // namespace

} // namespace Zorvan::Game::Earlier
