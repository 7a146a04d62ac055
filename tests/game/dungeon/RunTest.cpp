/*
 * Plays dungeon runs from start to end and checks what the hero meets on the way, what a killed
 * run brings back, and how a run is lost or left. The fixture adds helpers that advance a run by
 * one step and compare its state before and after a kill. Tests that reshape the content tables
 * for a run do so between StartGame() and Begin(), so that the run is generated from the changed
 * tables. The current arena, its chests and its gates are fetched anew after a step, since a step
 * may have replaced them.
 */
#include <set>

#include "engine/physics/Collider.h"
#include "engine/render/Camera.h"
#include "game/debug/GameDebug.h"
#include "game/dungeon/DungeonTest.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/directors/ArenaDirector.h"
#include "game/dungeon/directors/HeroDirector.h"
#include "game/dungeon/gadgets/InteractorModel.h"
#include "game/player/CommonInput.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/shell/DungeonGameState.h"
#include "journey/SimplePlayer.h"
#include "tree/ammo/Bullet.h"

namespace Zorvan::Game {

namespace {

class DungeonRunTest : public DungeonTest {
protected:
    // A gate without a destination is an exit, but a single gate is needed too: between two stages
    // the exit stands beside the gate to the next lobby, and the run can still go on there.
    static bool IsAtExit() { return Gates().size() == 1 && !Gates().front()->GetGate()->destArenaPointer; }

    /// Plays one step of a run, and prefers rests and elite fights.
    static void Advance() {
        if (Arena().Is<FightArenaLeaf>()) {
            // Damage, spent mana and new stones move these values away from those of a fresh run,
            // so a save that forgets one of them shows up in DescribeRun().
            HeroBranch::Get()->GetHeroState()->AddHealth(-7);
            HeroBranch::Get()->GetHeroState()->AddMana(-HeroBranch::Get()->GetHeroState()->GetMana() / 2);
            Purse().AddStone(11);
            EndFight();
        } else if (!Chests().empty()) {
            // One call settles one round of chests. An arena with two rounds, such as a rest,
            // therefore needs two calls before its gates can be taken.
            Open(FreeChest());
            FinishRound();
        } else {
            // "Lobby" is listed so that the run descends at the end of a stage, where the other
            // gate is the exit. Where no listed kind is offered, as in front of a boss, another
            // gate is taken.
            TakeGate({"Lobby", "Rest", "Elite"});
        }
    }

    /// Describes everything that a save must restore, except for the arena.
    static std::string DescribeRun() {
        const HeroRoleStateLeaf& hero = *HeroBranch::Get()->GetHeroState();
        // Mana is read from the saved state and not from the hero, because the hero's own mana
        // comes back with time and would differ between two calls.
        std::string text =
            Concat(Stage().stageDataPointer->stageName, " ", Stage().GetArenaTitle(), ", lacks ",
                   std::lrint(hero.GetHealthMax() - hero.GetHealth()), " health of ", std::lround(hero.GetHealthMax()),
                   ", saved mana ", HeroDirectorLeaf::Get()->GetStateArchiveData().manaDelta, ", stones ",
                   Purse().GetStone(), ", cards");
        for (const std::string& card : HeroInventoryLeaf::Get()->GetCardArchives()) text += " " + card;
        return text;
    }
    // Opens a chest if there is one, so it changes the arena it describes and has to be called
    // after DescribeRun(). Chests and gates are written down first; the offer is added so that a
    // resumed run must show the same choice again.
    static std::string DescribeLootArena() {
        std::string text = Concat(NameOf(&Arena()), ", chests ", ListChests(), ", ", Gates().size(), " gates, to");
        for (const DungeonArenaLeaf* next : Arena().GetNextArenas()) text += " " + NameOf(next);
        if (Chests().empty()) return text;
        Open(FreeChest());
        return text + ", offer " + ListOffer();
    }

    /// Plays on a little after a checkpoint, restarts as after a crash, and resumes the run.
    void ExpectTheSameAfterAKill() {
        // Both descriptions are taken before the changes below, which the kill has to undo. A
        // fight has neither chests nor gates to compare, so its name is enough.
        const bool isFight = Arena().Is<FightArenaLeaf>();
        const std::string run = DescribeRun(), arena = isFight ? NameOf(&Arena()) : DescribeLootArena();
        HeroBranch::Get()->GetHeroState()->AddHealth(-5);
        Purse().AddStone(3);
        // A relic is saved as soon as it is taken.
        if (IsOffering() && Chests().front()->GetCategory() != EChestCategory::Premium) Pick(0);
        Kill();
        Begin();
        const HeroRoleStateLeaf& hero = *HeroBranch::Get()->GetHeroState();
        // DescribeRun() compares just the saved mana, so the hero's real mana is checked here.
        // With a maximum of 100 and a saved difference of -50, anything from 45 to 55 passes.
        EXPECT_NEAR(hero.GetMana() - hero.GetManaMax(), HeroDirectorLeaf::Get()->GetStateArchiveData().manaDelta,
                    hero.GetManaMax() / 20)
            << "some of it has come back since";
        // A run killed during a fight comes back in a lobby whose single gate leads into that same
        // fight, so the gate must be taken before the arenas can be compared. A failed ASSERT
        // leaves just this helper; the caller has to look at HasFailure().
        if (isFight) {
            ASSERT_EQ(KindOf(&Arena()), "Lobby");
            ASSERT_EQ(Gates().size(), 1u);
            TakeGate();
        }
        EXPECT_EQ(DescribeRun(), run);
        EXPECT_EQ(isFight ? NameOf(&Arena()) : DescribeLootArena(), arena);
    }
};

TEST_F(DungeonRunTest, FollowsASmallTableAsWorkedOutByHand) {
    StartGame();
    // Pairs the table that offers the gates into a position with the kind of loot found there.
    auto position = [](const std::string& offer, const std::string& loot) {
        return FDungeonArenaOrderData{Content<DungeonArenaGenerationTable>("offers.json#" + offer),
                                      Content<ChestClusterCategoryAsset>("cluster_categories.json#" + loot)};
    };
    auto cluster = [](const std::string& name) { return Content<ChestClusterSourceAsset>("clusters.json#" + name); };
    // Two clusters make two rounds of chests, which is why the walk below shows "Reward 2" and
    // then "Reward 3", and the rest twice with 3.
    Content<ChestClusterOrderTableAsset>("loot.json#AfterMajor")->order.clusters = {cluster("Major"), cluster("Minor")};
    Content<ChestClusterOrderTableAsset>("loot.json#Rest")->order.clusters = {cluster("Refuge"), cluster("Market")};
    // Position 0 is the lobby, and the offer of a later position decides the gates that lead to
    // it. So "Fight" at position 1 puts a combat behind the lobby 1-0, and "Breather" at position
    // 2 puts Combat, Elite and Rest behind the reward of 1-1.
    Table().juniorOrderTables[0]->orders = {position("Fight", "major"), position("Fight", "major"),
                                            position("Breather", "shop")};
    Table().juniorOrderTables[1]->orders = {position("Fight", "minor"), position("Boss", "major")};
    // With two stages left, the boss of the second is followed by nothing but the exit.
    Table().stages.resize(2);
    Begin();

    std::string walked;
    std::set<std::string> stages;
    for (;; Advance()) {
        // Sorted, so the walk doesn't depend on the order of the gates, while two gates of the
        // same kind still appear twice.
        std::multiset<std::string> gates;
        for (const auto& gate : Gates()) gates.insert(KindOf(gate->GetGate()->destArenaPointer));
        walked += Concat(Stage().GetArenaTitle(), " ", KindOf(&Arena()),
                         Chests().empty() ? "" : Concat(" ", Chests().size()));
        for (const std::string& gate : gates) walked += " >" + gate;
        walked += "\n";
        stages.insert(Stage().stageDataPointer->stageName);
        // Rooms slide in from the side, and each must have come to rest at the origin once it is
        // the current one.
        EXPECT_EQ(Arena().GetRoomRootSlot()->GetPosition(), Vec3(0)) << walked;
        if (IsAtExit()) break;
    }
    // Each line is the state before one step: title, kind, number of chests if there are some,
    // then the gates. An arena is repeated until its rounds are done and its gates are open.
    EXPECT_EQ(walked, R"(1-0 Lobby 2
1-0 Lobby >Combat
1-1 Combat
1-1 Reward 2
1-1 Reward 3
1-1 Reward >Combat >Elite >Rest
1-2 Rest 3
1-2 Rest 3
1-2 Rest >Exit >Lobby
2-0 Lobby 2
2-0 Lobby >Boss
2-1 Boss
2-1 Reward 2
2-1 Reward 3
2-1 Reward >Exit
)");
    EXPECT_EQ(stages.size(), 2u);
    Gates().front()->GetGate()->Interact(nullptr);
    EXPECT_TRUE(SimplePlayer::IsRunOver());
}

TEST_F(DungeonRunTest, GoesOnWhereItWasKilledInEveryKindOfArena) {
    Begin();
    std::set<std::string> tried;
    std::string lastFight;
    // Stops at the first failure, since a run that came back wrongly would only add misleading
    // ones. The exit is looked for after the kill and before the next step, so the last reward is
    // tried too.
    for (bool isOver = false; !isOver && !HasFailure();) {
        const std::string kind = KindOf(&Arena());
        if (Arena().Is<FightArenaLeaf>()) lastFight = kind;
        // Tells apart situations of the same kind that a save may treat differently, for example
        // "Lobby 2-0" or "Reward after FinalBoss at the gates". Each is tried the first time it is
        // met.
        const std::string place = Concat(kind, kind == "Lobby" ? " " + Stage().GetArenaTitle() : "",
                                         kind == "Reward" && lastFight.ends_with("Boss") ? " after " + lastFight : "",
                                         Gates().empty() ? "" : " at the gates");
        SCOPED_TRACE(place);
        if (tried.insert(place).second) ExpectTheSameAfterAKill();
        isOver = IsAtExit();
        if (!isOver) Advance();
    }
    // Without this list, a run that never came past one of these places would pass unnoticed.
    for (const char* place :
         {"Lobby 1-0", "Lobby 2-0", "Combat", "Elite", "Boss", "FinalBoss", "Rest", "Rest at the gates", "Reward",
          "Reward after Boss at the gates", "Reward after FinalBoss at the gates"})
        EXPECT_TRUE(tried.contains(place)) << place;
}

TEST_F(DungeonRunTest, ASavedGateIntoAnUnknownOrUnfitRoomIsChosenAnewAndNeverBecomesTheExit) {
    using SavedGate = FDungeonArenaClassArchive;
    // Spoils one field of the last saved gate, saves, and resumes. The pointer to a member lets
    // the same steps serve for the room's name and for its misc entry.
    const auto resumeWith = [&](std::string SavedGate::*member, const std::string& value) {
        const std::string place = Stage().stageDataPointer->stageName + Stage().GetArenaTitle();
        DungeonGameStateLeaf& state = *DungeonGameStateLeaf::Get();
        SavedGate& gate = state.GetArchiveStream()->dungeon.stage.arena.nexts.back();
        gate.*member = value;
        // Copied after the change and before the kill: the message names "Renamed" if the source
        // was spoilt, but the untouched room if misc was.
        const std::string room = gate.source;
        state.SaveArchive();
        Kill();
        Begin();
        Loot();
        EXPECT_EQ(TakeErrors(),
                  "A saved gate leads to the unknown or unfit room '" + room + "'; the gates are chosen anew.\n");
        EXPECT_EQ(Stage().stageDataPointer->stageName + Stage().GetArenaTitle(), place);
        // A null destination would be an exit, and the hero could leave the run through a broken
        // save.
        for (const auto& gate : Gates()) ASSERT_TRUE(gate->GetGate()->destArenaPointer);
    };
    Begin();
    EnterFirstFight();
    EndFight();
    // A fatal failure inside the lambda returns from the lambda alone; the macro ends the test as
    // well.
    ASSERT_NO_FATAL_FAILURE(resumeWith(&SavedGate::source, "Renamed"));
    ASSERT_NO_FATAL_FAILURE(resumeWith(&SavedGate::misc, "ArenaMisc_Reward"));

    // The last fight of a stage is followed by no position.
    GameDebugLeaf::Get()->JumpMiddleBossArea();
    PlayUntil("the boss", [] { return Arena().Is<BossArenaLeaf>(); });
    Settle();
    ASSERT_NO_FATAL_FAILURE(resumeWith(&SavedGate::source, "Renamed"));
    // The resumed run stands in front of the boss under the same title, so the gate chosen anew
    // has to lead to the boss again.
    TakeGate();
    EXPECT_EQ(KindOf(&Arena()), "Boss");
}

TEST_F(DungeonRunTest, APlayerWalksShootsAndPicksItsWayToTheExit) {
    StartGame();
    // Shortens the combats, so that the run fits into the frame limit below.
    Table().common.combatArenaDefine->combat.timer.duration = 2;
    Begin();
    SimplePlayer player;
    std::set<std::string> kinds;
    for (int frame = 0; !SimplePlayer::IsRunOver(); ++frame) {
        // 18000 frames, which is ten minutes of play at 30 frames per second.
        ASSERT_LT(frame, 30 * 60 * 10) << "stuck in " << KindOf(&Arena()) << " " << Stage().GetArenaTitle();
        kinds.insert(KindOf(&Arena()));
        // Bosses get help every 300 frames, so the test doesn't hang on how well the player
        // fights. The count runs from the start of the run, so the first help may come at any
        // moment of a boss fight.
        if (Arena().Is<BossArenaLeaf>() && StageDirectorLeaf::Get()->IsFighting() && frame % 300 == 0) KillOne();
        player.PlayFrame();
    }
    EXPECT_TRUE(kinds.contains("Boss"));
    EXPECT_TRUE(HeroBranch::Get()->IsAlive());
}

TEST_F(DungeonRunTest, TheTimeStandsStillAndTheRunIsLostWhenTheHeroFalls) {
    Begin();
    EnterFirstFight();
    GameConfigAsset::Get()->debug.hero.autoRevive = false;
    // Leaves exactly 1 health: at 80 this adds -79, and the next hit is enough. Reviving is
    // switched off first, or the hero would not stay down.
    HeroBranch::Get()->GetHeroState()->AddHealth(1 - HeroBranch::Get()->GetHeroState()->GetHealth());
    PlayUntil("the hero's fall", [] { return !HeroBranch::Get()->IsAlive(); });
    const float time = Arena().GetBattleTimer()->timeValue;
    PlayUntil("the defeat", SimplePlayer::IsRunOver);
    // Compared exactly, because the timer may not advance by even one frame between the fall and
    // the defeat.
    EXPECT_EQ(Arena().GetBattleTimer()->timeValue, time);

    // A lost run must not be resumed: the next one begins in the first lobby.
    Restart();
    Begin();
    EXPECT_EQ(Stage().GetArenaTitle(), "1-0");
}

TEST_F(DungeonRunTest, AHeroWhoHasFallenGoesHomeAlsoWhenTheBossFallsAfterwards) {
    Begin();
    GameDebugLeaf::Get()->JumpMiddleBossArea();
    PlayUntil("the boss", [] { return Arena().Is<BossArenaLeaf>(); });
    Settle();
    // The boss is not alive as soon as its room is there, and KillOne() below needs one that
    // stands.
    PlayUntil("the boss to stand", [] { return Enemies().back()->GetEnemyObject()->IsAlive(); });
    GameConfigAsset::Get()->debug.hero.autoRevive = false;
    HeroBranch::Get()->Finish(MakeRef<FProbeContext>());
    PlayUntil("the defeat", SimplePlayer::IsRunOver);
    // Comes after the defeat on purpose. The victory that a boss's fall normally brings must not
    // carry the fallen hero off, and the way home must stay open.
    KillOne();
    PlayUntil("the boss to vanish", [] { return Enemies().empty(); });
    EXPECT_FALSE(HeroBranch::Get()->GetTeleport()->flyingFlag);
    Canvas().missionClearWindow->ExitDungeon();
    WaitForHome();
}

TEST_F(DungeonRunTest, TheExitAsksBeforeTheLastStageAndCanBeUsedAgain) {
    StartGame();
    // Two positions, the lobby and one fight, so the stage ends after 1-1 and its gates are the
    // descent in front and the exit at the back.
    Table().juniorOrderTables[0]->orders.resize(2);
    Begin();
    EnterFirstFight();
    EndFight();
    Loot();
    auto& exit = dynamic_cast<ExitDungeonGateLeaf&>(*Gates().back()->GetGate());
    // Puts the hero at a gate and plays half a second, so that the game can react to the new place
    // before the next input.
    const auto standAt = [](const GateLeaf& gate) {
        HeroBranch::Get()->GetOwner()->GetNode().SetPosition(gate.GetObject()->GetNode().GetPosition());
        Driver::Play(0.5f, 30);
    };
    standAt(exit);
    exit.Interact(nullptr);
    EXPECT_FALSE(SimplePlayer::IsRunOver());
    EXPECT_TRUE(exit.modelPtr->openedFlag);
    GateLeaf& descent = *Gates().front()->GetGate();
    // Refused as long as the exit's question is open. Only after it is answered with "back" may
    // the same gate open, this time through the hero's own input.
    descent.Interact(nullptr);
    ASSERT_FALSE(descent.modelPtr->openedFlag) << "the question would follow the hero into the next stage";
    standAt(descent);
    Driver::PressBack();
    Driver::Play(1, 30);
    EXPECT_FALSE(exit.modelPtr->openedFlag);
    HeroBranch::Get()->GetInput()->Interact();
    EXPECT_TRUE(descent.modelPtr->openedFlag);
}

TEST_F(DungeonRunTest, TheNextRoomSlidesInFromTheSideOfItsGateAndNothingJumps) {
    Begin();
    EnterFirstFight();
    EndFight();
    Loot();
    HeroBranch::Get()->GetOwner()->GetNode().SetPosition(Vec3(8, -4, 0));
    Driver::Play(2);
    ASSERT_GE(Gates().size(), 2u);
    GateLeaf& leftmost = *Gates().front()->GetGate();
    const DungeonArenaLeaf &before = Arena(), &next = *leftmost.destArenaPointer;
    leftmost.Interact(nullptr);
    PlayUntil("the slide", [&] { return next.IsRoomVisible(); });
    // Gathers the left and right edges of the walls in a sorted set and returns the outermost two:
    // walls from -10 to -9 and from 9 to 10 give -10 and 10.
    const auto findSides = [](const DungeonArenaLeaf& arena) {
        std::set<float> sides;
        for (const auto* wall : arena.GetRoomRootSlot()->FindChild("Drawing/Walls")->GetAllBelow<BoxCollider>())
            sides.insert({wall->GetBounds().x, wall->GetBounds().GetRight()});
        return std::pair(*sides.begin(), *sides.rbegin());
    };
    const Node& camera = Camera::GetMain()->GetNode();
    // The step starts at zero, so the camera must be at rest here, or the first comparison would
    // already fail.
    Vec3 place = camera.GetPosition(), step(0);
    // The comparison adds 0 while the old arena is current and 1 afterwards, so the loop covers
    // the whole slide and ten frames more.
    for (int framesAfter = 0; framesAfter < 10; framesAfter += &Arena() == &next) {
        if (&Arena() == &before) {
            ASSERT_NEAR(findSides(next).second, findSides(before).first, 1e-3f) << "a gap, or one covers the other";
            ASSERT_EQ(next.GetRoomRootSlot()->GetPosition().y, 0);
        }
        Driver::Step();
        // The inner exchange stores the new position and yields the old one; the outer stores this
        // frame's step and yields the previous one. Positions 1.0, 1.2 and 1.5 give steps of 0.2
        // and 0.3, a change of 0.1. The limit is on that change, so the camera may be fast but not
        // jerky.
        const Vec3 lastStep = std::exchange(step, camera.GetPosition() - std::exchange(place, camera.GetPosition()));
        ASSERT_LT(Length(step - lastStep), 0.05f);
    }
    EXPECT_LT(Length(Vec2(place) - Vec2(next.GetCameraPosition())), 0.1f);
}

TEST_F(DungeonRunTest, ShotsFlyOnUntilTheHeroHasLeftTheRoom) {
    Begin();
    Loot();
    const Node& room = *Arena().GetRoomRootSlot();
    const auto countBullets = [&] { return room.GetAllBelow<BulletBranch>(false).size(); };
    Driver::Hold("Fire0");
    Driver::Play(1);
    const std::size_t flying = countBullets();
    Gates().front()->GetGate()->Interact(nullptr);
    Driver::Step();
    // Without a shot in the air, the equal counts below would prove nothing.
    EXPECT_GT(flying, 0u);
    EXPECT_EQ(countBullets(), flying);
    Driver::Release("Fire0");
    Settle();
    EXPECT_EQ(countBullets(), 0u);
}

TEST(StageOrderListTest, AnEntryHoldsUntilTheNextOneBegins) {
    FStageOrderData beginning, fourth, secondStage;
    fourth.arenaLevel = 3;
    secondStage.stageLevel = 1;
    StageOrderList<FStageOrderData> table;
    // Added from last to first, so the list has to sort them itself. Find() is expected to return
    // the addresses of these very entries, so they must outlive the table.
    for (const FStageOrderData* entry : {&secondStage, &fourth, &beginning}) table.Add(*entry);
    auto find = [&](int stageLevel, int arenaLevel) {
        FStageOrderData place;
        place.stageLevel = stageLevel;
        place.arenaLevel = arenaLevel;
        return table.Find(place);
    };
    // The stage counts before the arena: (0, 9) still belongs to the entry from (0, 3), as the
    // next begins at (1, 0). A place before the first entry finds nothing.
    EXPECT_EQ(find(-1, 9), nullptr);
    EXPECT_EQ(find(0, 2), &beginning);
    EXPECT_EQ(find(0, 3), &fourth);
    EXPECT_EQ(find(0, 9), &fourth);
    EXPECT_EQ(find(1, 0), &secondStage);
}

TEST_F(DungeonRunTest, AParkedArenaTakesTheDataOfTheSourceThatAsksForIt) {
    Begin();
    ArenaDirectorLeaf& director = *ArenaDirectorLeaf::Get();
    auto* first = Cast<CombatArenaSourceBranch>(Table().stages[0]->stage.battleList.front());
    auto* second = Cast<CombatArenaSourceBranch>(Table().stages[1]->stage.battleList.front());
    // The arena is handed on between sources that share a room, so both are given the same one.
    second->arena.roomReference = first->arena.roomReference;

    auto* parked = director.Generate<CombatArenaLeaf>(&Stage(), first, nullptr);
    parked->ShowRoom(); // this waits until the room is loaded
    parked->Ruin(nullptr);
    ASSERT_EQ(director.Generate(&Stage(), second, nullptr), parked);
    EXPECT_EQ(parked->combatData, &second->combat);
    EXPECT_NE(NameOf(parked).find(second->mazeName), std::string::npos);
    // The parked arena is in use again by now, so a further request must get another.
    EXPECT_NE(director.Generate(&Stage(), first, nullptr), parked);
}

TEST_F(DungeonRunTest, NoBossGuardsBothAFirstAndALastStage) {
    StartGame();
    std::map<bool, std::set<const EnemyPawnChunk*>> guards;
    for (const auto& stage : Table().stages)
        for (const auto& source : stage->stage.battleList)
            if (const auto* lair = Cast<BossArenaSourceBranch>(source))
                guards[lair->boss.final].insert(lair->boss.bosses.front().enemyClass);
    // Both kinds of lair must have been found, or the loop below would compare with an empty set
    // and pass.
    ASSERT_EQ(guards.size(), 2u);
    for (const EnemyPawnChunk* boss : guards[true]) EXPECT_FALSE(guards[false].contains(boss));
}

TEST_F(DungeonRunTest, TwoBossesEndTheirFightWithTheFirstThatFalls) {
    StartGame();
    // Position 1 is the first behind the lobby, so the boss fight is reached through the first
    // gate.
    Table().juniorOrderTables[0]->orders[1].arena = Content<DungeonArenaGenerationTable>("offers.json#Boss");
    for (const auto& stage : Table().stages)
        for (const auto& source : stage->stage.battleList)
            if (auto* lair = Cast<BossArenaSourceBranch>(source))
                lair->boss.bosses.push_back(lair->boss.bosses.front());
    Begin();
    Loot();
    Gates().front()->GetGate()->Interact(nullptr);
    PlayUntil("the end of the slide", [] { return Arena().Is<BossArenaLeaf>(); });
    ASSERT_EQ(Enemies().size(), 2u);
    EXPECT_FALSE(Enemies().front()->GetEnemyObject()->IsAlive()) << "it must not start while its room slides";
    Settle();
    EndFight();
    // The second boss has to go with the first, and the arena then goes on to its loot and gates
    // as after any fight.
    EXPECT_TRUE(Enemies().empty());
    EXPECT_EQ(Stage().GetArenaTitle(), "1-1");
    Loot();
    EXPECT_FALSE(Gates().empty());
}

TEST_F(DungeonRunTest, BeginsInARoomThatSomebodyElseHasAskedFor) {
    StartGame();
    // Requests the rooms in advance, so the dungeon meets loads that it did not start itself.
    for (const auto& stage : Table().stages)
        for (const auto& source : stage->stage.arenas) source->arena.roomReference.Load();
    Scenes::LoadNow("dungeon"); // no frame has passed, so nothing is loaded yet
    SkipTutorials();
    WaitForDungeon();
    EXPECT_EQ(KindOf(&Arena()), "Lobby");
}

TEST_F(DungeonRunTest, ALogoutLeadsToTheTitleAlsoWhileTheFirstRoomLoads) {
    StartGame();
    // No WaitForDungeon() follows, because the logout has to arrive while the first room is still
    // loading.
    Scenes::LoadNow("dungeon");
    SkipTutorials();
    LogOut();
}

TEST_F(DungeonRunTest, IsLeftWhenARoomCannotBeLoaded) {
    StartGame();
    // Done for each stage, so it doesn't matter which one the run begins with.
    for (const auto& stage : Table().stages)
        stage->stage.lobbyPointer->arena.roomReference = AssetReference("rooms/lost.json");
    Driver::Load("dungeon");
    SkipTutorials();
    WaitForHome();
    EXPECT_NE(TakeErrors().find("Load room 1-0 error!"), std::string::npos);
}

} // namespace

} // namespace Zorvan::Game
