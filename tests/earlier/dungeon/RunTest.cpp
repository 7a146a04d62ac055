/*
 * Plays runs from room to room and checks where the gates lead, which bosses appear, how a run
 * ends and what is remembered of it. The tests drive the game in its own order: win the fight,
 * move on, then use a gate. ListGates turns the gates of the current room into one string for
 * comparison. Other tests begin with altered room orders, altered tables or the home screen.
 */
#include "earlier/dungeon/DungeonSelector.h"
#include "earlier/dungeon/DungeonTest.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/player/RoleCultivation.h"

namespace Zorvan::Game::Earlier {

namespace {

class RunTest : public DungeonTest {
protected:
    /// Returns the open gates as "sign>stage-room".
    static std::string ListGates() {
        std::string text;
        // Gates with another kind of trigger are left out. An entry starts with a space so that it
        // can follow the name of a room directly. A homeward gate has -1 for both stage and room,
        // which gives "Homeward>-1--1".
        for (const PickupBuilding* gate : GetRoom().gates) {
            if (const auto* trigger = Cast<GateTrigger>(gate->pickupTrigger.Get()))
                text += Concat(" ", trigger->pickup->title.GetText(), ">", trigger->stageId, "-", trigger->roomId);
        }
        return text;
    }
};

TEST_F(RunTest, ARunLeadsPastAllBossesToItsRelicsAndHome) {
    // A line holds the room that was fought in and the gates that opened afterwards. One without
    // gates, such as "0-1", means that the next fight starts at once, so the loop passes no gate
    // there.
    const std::vector<std::string> course = {
        "0-0 Fight>0-1",
        "0-1",
        "0-2 The Warden of the Way>0-3",
        "0-3 Further Down>1-0 Homeward>-1--1",
        "1-0 Fight>1-1",
        "1-1 The Warden of the Way>1-2",
        "1-2 Fight>1-3",
        "1-3 The Warden of the Way>1-4",
        "1-4 Further Down>2-0 Homeward>-1--1",
        "2-0 Fight>2-1",
        "2-1",
        "2-2 The Warden of the Way>2-3",
    };
    Begin();
    std::set<std::string> bosses;
    GetBattle().onEnemyBorn.AddListener([&](Enemy* enemy) {
        if (enemy->IsBoss()) bosses.insert(enemy->GetNode().name);
    });

    for (const std::string& expected : course) {
        // Read before the fight, since MoveNext may lead straight into the next room and change
        // the numbers before they are compared.
        const std::string place = Concat(GetRooms().stageId, "-", GetRooms().roomId);
        WinFight();
        ASSERT_FALSE(GetRoom().chests.empty()) << place;
        // Which items a chest offers is not at issue here.
        GetRoom().MoveNext();
        ASSERT_EQ(place + ListGates(), expected);
        if (!GetBattle().isBattling) PassGate();
    }
    // The last gate of the course leads to 2-3, whose fight is won here, outside the loop.
    WinFight();
    EXPECT_THAT(bosses,
                testing::UnorderedElementsAre("Cinder(Clone)", "Fire Wraith(Clone)", "Ghost(Clone)", "Wyrm(Clone)"));
    ASSERT_EQ(GetRoom().chests.size(), 4u);
    EXPECT_EQ(GetRoom().chests.back()->pickupTrigger->pickup->type, PickupType::finalExp);

    GetRoom().MoveNext();
    EXPECT_EQ(ListGates(), " Homeward>-1--1");
    Use(*GetRoom().gates.front());
    EXPECT_TRUE(WaitForHome().playerController->IsAlive());
}

TEST_F(RunTest, RoomsThatOfferNothingMoveOnByThemselves) {
    Begin({{RoomType::enter, {}}, {RoomType::normal, {{PickupGroup::random, 100}}}, {RoomType::elite, {}}});
    EXPECT_EQ(ListGates(), " Fight>0-1");
    PassGate();
    // Neither MoveNext nor a gate is used between the two fights, so the run has to get from room
    // 1 to room 2 by itself.
    WinFight();
    EXPECT_EQ(GetRooms().roomId, 2);
    EXPECT_TRUE(GetBattle().isBattling);
    WinFight();
    EXPECT_EQ(ListGates(), " Further Down>1-0 Homeward>-1--1");
}

TEST_F(RunTest, AnOrderWithoutATemplateIsLeftOut) {
    Begin({{RoomType::enter, {}}, {RoomType::shop, {}}, {RoomType::boss, {}}});
    EXPECT_NE(TakeErrors().find("is left out"), std::string::npos);
    // With the shop left out, the boss moves up from place 2 to place 1, and the exit follows the
    // last order that remains.
    EXPECT_EQ(GetRooms().GetRoomType(0, 1), RoomType::boss);
    EXPECT_EQ(GetRooms().GetRoomType(0, 2), RoomType::exit);
}

TEST_F(RunTest, ARoomThatFailsToLoadSendsThePlayerHome) {
    ReachHome();
    // The references must be changed before OpenBattle, so that the dungeon meets them when it
    // loads its first room.
    for (const StageRoomTablePrior& entry : Load<StageTable>("stages/rooms.json#all").roomTables)
        entry.roomTable->enterRoom.room = AssetReference("earlier/rooms/nowhere.json");
    HomeGameMode::GetMain()->OpenBattle();
    PlayUntil("the dungeon", &BattleGameMode::GetMain);
    WaitForHome();
    EXPECT_NE(TakeErrors().find("Load room error!"), std::string::npos);
}

TEST_F(RunTest, ADungeonThatIsEnteredDirectlyLendsFateAndSavesNone) {
    Driver::Load("earlier_dungeon");
    WaitForDungeon();
    EXPECT_EQ(PlayerInventory::GetMain()->fate, 9999);
    // Saves while the lent 9999 is still in the inventory; the 0 at home shows that it did not get
    // into the save.
    Game_Deprecate::GetPlayerController()->SaveAll();
    QuitDungeon();
    EXPECT_EQ(PlayerInventory::GetMain()->fate, 0);
}

TEST_F(RunTest, TheChosenDungeonIsRememberedWithinWhatTheRoleHasUnlocked) {
    struct Case {
        DungeonLevel chosen, remembered;
    };
    const HomeGameMode& home = ReachHome();
    Role& role = *home.GetRole();
    DungeonSelector& selector = *home.dungeonSelector;
    role.cultivation->SetMainLevel(1);
    role.cultivation->SetSubLevel(2);
    // The role stands at main level 1 and sub level 2. A choice below its main level keeps its 19,
    // one at its main level is cut from 19 to 14, and main level 3 is brought down to 1 but keeps
    // its 19. The role itself still carries the main level that was chosen.
    for (const auto& [chosen, remembered] : {Case{{0, 19}, {0, 19}}, Case{{1, 19}, {1, 14}}, Case{{3, 19}, {1, 19}}}) {
        selector.SelectDungeon(role, chosen.mainLevel, chosen.subLevel);
        EXPECT_EQ(role.dungeonMainLevel, chosen.mainLevel);
        EXPECT_EQ(selector.GetLastSelectedDungeon(role), remembered);
    }

    // Three choices have left one entry, so a later choice replaces the earlier one of the same
    // role. On reading, the unknown role is passed over and the first of two entries for one role
    // wins, so {3, 4} has no effect.
    DungeonSelectorArchive archive;
    selector.Write(archive);
    ASSERT_EQ(archive.selectedDungeons.size(), 1u);
    const std::string id = archive.selectedDungeons.front().roleAssetId;
    selector.Read({{{"nobody", 9, 9}, {id, 1, 2}, {id, 3, 4}}});
    EXPECT_EQ(selector.GetLastSelectedDungeon(role), (DungeonLevel{1, 2}));
}

} // namespace

} // namespace Zorvan::Game::Earlier
