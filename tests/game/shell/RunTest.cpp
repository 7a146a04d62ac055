/*
 * Plays whole dungeon runs through the shell fixture: buttons, stick and screen touches go in
 * through the driver, time moves only when a test plays or steps it, and results are read from the
 * game's singletons. Each test first reaches the title, the home or the dungeon, since the helpers
 * use those singletons without a null check. What the hero carries and how strong it is are turned
 * into text, so that two moments, often with a restart or a new login between them, can be
 * compared as strings.
 */
#include "engine/ui/Pointer.h"
#include "engine/ui/UiRect.h"
#include "game/debug/GameDebug.h"
#include "game/dungeon/arenas/BossArena.h"
#include "game/dungeon/chests/Chest.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/dungeon/directors/ChestDirector.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/Office.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/items/wands/HeroWand.h"
#include "game/player/CommonInput.h"
#include "game/player/HeroInventory.h"
#include "game/roles/PoseCache.h"
#include "game/roles/enemies/Enemy.h"
#include "game/roles/enemies/EnemyGrade.h"
#include "game/screens/UserGuideWindow.h"
#include "game/shell/DungeonGameState.h"
#include "game/shell/GameCameraMovement.h"
#include "game/shell/ShellTest.h"
#include "game/stats/VesselBattle.h"

namespace Zorvan::Game {
namespace {

using enum EHeroItemGroupType;

class RunTest : public ShellTest {
protected:
    // The pause after the release makes the next call a fresh press. The hold spans many frames on
    // purpose: the tutorial test relies on it counting as one step.
    static void PressInteract() {
        Driver::Hold("Interactive");
        Driver::Play(0.3f);
        Driver::Release("Interactive");
        Driver::Play(0.5f);
    }
    /// Puts the role next to something and lets it take the last step.
    static void WalkTo(CommonRoleBranch* role, const Component& goal) {
        // The role starts 1.5 units below the goal and is pushed upwards, so it comes within reach
        // by its own movement. The stick has to be centred afterwards, or the role would walk on
        // past the goal.
        role->GetNode().SetPosition(goal.GetNode().GetPosition() + Vec3(0, -1.5f, 0));
        Driver::MoveStick(Vec2(0, 1));
        PlayUntil(
            "something to use", [&] { return role->GetInput()->GetInteractor() != nullptr; }, 3);
        Driver::MoveStick(Vec2(0));
        Driver::Play(0.5f);
    }
    static void WalkToAChest() {
        // The wait must come first, because front() on an empty list is undefined.
        PlayUntil("a chest", [] { return !ChestDirectorLeaf::Get()->GetChests().empty(); });
        Driver::Play(2);
        WalkTo(HeroBranch::Get(), *ChestDirectorLeaf::Get()->GetChests().front());
    }
    // Writes one line for each item, with its group number, its class name and whether it has a
    // role object. Groups come in enum order and items in list order, so the same items in another
    // order give another text.
    static std::string DescribeCarried() {
        std::string text;
        for (int type = 0; type < static_cast<int>(Count); ++type) {
            for (const Ptr<CommonItemChunk>& item :
                 HeroInventoryLeaf::Get()->GetGroup(EHeroItemGroupType{type})->itemList)
                text += Concat(type, ": ", item->GetObjectClass()->GetNode().name,
                               item->GetRoleObject() ? " mounted\n" : "\n");
        }
        return text;
    }
    // Joins seven attributes into one text, so a change in a single one makes two descriptions
    // differ. A card that affects something else leaves the text as it was.
    static std::string DescribeStrength() {
        const VesselBattleLeaf* battle = HeroCultivationLeaf::Get()->vesselBattleLeaf;
        return Concat(battle->GetAttack().GetLow(), " ", battle->GetHealthMax(), " ", battle->GetAttackSpeed(), " ",
                      battle->GetCriticalRate(), " ", battle->GetManaMax(), " ", battle->GetAgility(), " ",
                      battle->GetHurtReduce());
    }
    // Picks cards in turn, Jade on even picks and Elixir on odd ones, until the strength text
    // differs from the one at the start. Ten picks are allowed (0 to 9). The fatal assertion
    // leaves only this helper, so the calling test still goes on after a failure.
    static void PickUntilStronger() {
        const std::string before = DescribeStrength();
        for (int picks = 0; DescribeStrength() == before; ++picks) {
            ASSERT_LT(picks, 10) << "no card changes an attribute";
            GameDebugLeaf::Get()->GenerateCard(picks % 2 ? EChestCategory::Elixir : EChestCategory::Jade);
            PickFirstCard();
        }
    }
    static bool HasJob(std::string_view job) { return CultivateStateLeaf::Get()->GetUserGuide()->HasJob(job); }
};

TEST_F(RunTest, EachButtonFiresTheWandOfItsGroup) {
    ReachDungeon();
    HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    EXPECT_EQ(inventory->GetMainItem(Weapon), Worn().weaponItemChunk);
    EXPECT_THAT(inventory->wandBagLeaf->itemList, testing::IsEmpty()) << "the career's wands lie in no bag";

    std::vector<EHeroItemGroupType> used;
    // Each wand reports the group it was found in, so the list tells which wand a button fired.
    for (const EHeroItemGroupType group : {Main, Sub, Dash, Magic})
        inventory->GetMainItem(group)->GetHeroWand()->onUse->Native().Add(
            [&used, group](FProbe*) { used.push_back(group); });
    // An empty set means that the button must fire none of the four wands.
    const std::pair<const char*, std::set<EHeroItemGroupType>> buttons[] = {
        {"Fire0", {Main}}, {"Fire1", {Sub}}, {"Fire2", {Dash}}, {"Fire3", {Magic}}, {"Fire6", {}}, {"Interactive", {}}};
    for (const auto& [button, groups] : buttons) {
        // Refilled before each button, so that what one wand uses up cannot keep the next from
        // firing.
        HeroBranch::Get()->GetHeroState()->Fill();
        used.clear();
        Driver::Hold(button);
        Driver::Step(3);
        Driver::Release(button);
        Driver::Play(2);
        // Compared as sets, so a wand that fires more than once in the two seconds counts once.
        EXPECT_EQ(std::set(used.begin(), used.end()), groups) << button;
    }
}

TEST_F(RunTest, AClickDuringAPoseIsKeptForAMomentAndNoLonger) {
    HeroBranch* hero = ReachDungeon();
    int shots = 0;
    HeroInventoryLeaf::Get()->GetMainItem(Main)->GetHeroWand()->onUse->Native().Add([&](FProbe*) { ++shots; });
    // No step lies between hold and release, so both fall into the same frame. The two steps that
    // follow let the game see them.
    const auto click = [](const char* button) {
        Driver::Hold(button);
        Driver::Release(button);
        Driver::Step(2);
    };
    // Returns when the magic wand has just become the current one, so both halves of the test
    // count from the same moment of the pose.
    const auto beginMagic = [&] {
        Driver::Play(1, 30);
        const HeroWandLeafBase* magic = HeroInventoryLeaf::Get()->GetMainItem(Magic)->GetHeroWand();
        hero->GetHeroState()->Fill();
        Driver::Hold("Fire3");
        PlayUntil(
            "the magic", [&] { return hero->GetPoseCache()->GetCurrentWand() == magic; }, 60);
        Driver::Release("Fire3");
    };
    beginMagic();
    click("Fire0");
    int frames = 0;
    // The click has already taken two steps, so the whole pose lasts frames + 2. The count also
    // places the second click below.
    for (; hero->GetPoseCache()->GetCurrentWand(); ++frames) Driver::Step();
    ASSERT_GT(frames, 15) << "the pose must outlast the memory";
    Driver::Play(1);
    EXPECT_EQ(shots, 0);

    beginMagic();
    // Clicks near the end of the pose. With frames = 30 the pose ends at step 32 and the click
    // comes after 24 steps, 8 before the end. The assertion above keeps this step count positive.
    Driver::Step(frames - 6);
    click("Fire0");
    // The pose is still running, so the click must be waiting and not yet fired. The count is
    // still zero from the first half, which makes the later 1 belong to this click alone.
    EXPECT_EQ(shots, 0);
    Driver::Play(2);
    EXPECT_EQ(shots, 1) << "down and up within one frame, and neither lost nor stuck";
}

TEST_F(RunTest, TheStickOnTheScreenLeadsTheLord) {
    const Node& lord = ReachHome()->GetNode();
    Driver::Play(2, 30);
    // The centre is taken from the layout, so the test holds wherever the stick is placed.
    const Vec2 stick = UiRect::Of(*Driver::Find("Stick Holder/Stick")).GetScreenRect().GetCenter();
    const float start = lord.GetPosition().x;
    Pointer::Press(stick);
    for (const float way : {20.0f, 60.0f}) Pointer::Move(stick + Vec2(way, 0));
    Driver::Play(0.3f);
    Pointer::Release(stick + Vec2(60, 0));
    Driver::Play(0.5f);
    // Measured half a second after the release. The same position another half second later shows
    // that the stick does not stay pushed.
    const float end = lord.GetPosition().x;
    EXPECT_GT(end, start + 0.5f);
    Driver::Play(0.5f);
    EXPECT_NEAR(lord.GetPosition().x, end, 0.01f);
}

TEST_F(RunTest, AResumedRunHasItsCardsAgainAndDrawsTheSameNextOnes) {
    ReachDungeon();
    const std::string atTheStart = DescribeCarried();
    for (const EChestCategory chest : {EChestCategory::Feat, EChestCategory::Amulet}) {
        GameDebugLeaf::Get()->GenerateCard(chest);
        PickFirstCard();
    }
    // Saved before the next cards are drawn, so that the draw below is not part of the record and
    // the resumed run starts from the same random state.
    DungeonGameStateLeaf::Get()->SaveArchive(nullptr);
    const std::string carried = DescribeCarried();
    ASSERT_NE(carried, atTheStart);
    // Generates a group without picking from it and returns the class names in order, so the same
    // cards in another order would also fail.
    const auto drawNext = [] {
        CardDirectorLeaf::Get()->Generate(EChestCategory::Jade, nullptr);
        std::vector<std::string> names;
        for (const auto& card : CardDirectorLeaf::Get()->GetGeneratedGroup().GetCardItems())
            names.push_back(card->GetObjectClass()->GetNode().name);
        return names;
    };
    const std::vector<std::string> next = drawNext();

    Restart();
    ReachTitle();
    QuickStart();
    ASSERT_NE(HeroInventoryLeaf::Get(), nullptr);
    EXPECT_EQ(DescribeCarried(), carried);
    // Two cards were picked, one Feat and one Amulet. Recording them again while resuming would
    // make four.
    EXPECT_EQ(HeroInventoryLeaf::Get()->GetCardArchives().size(), 2u) << "they are not recorded a second time";
    EXPECT_EQ(drawNext(), next);
}

TEST_F(RunTest, WhatCardsGaveInAFightStaysWithThatRun) {
    ReachTitle();
    // Keeps a death in the ten seconds of fighting from ending the run that Ada resumes later.
    GameConfigAsset::Get()->debug.hero.autoRevive = true;
    LogInAndGoHome(Ada);
    EnterDungeon();
    const std::string plain = DescribeStrength();
    PickUntilStronger();
    const std::string strengthened = DescribeStrength();
    GameDebugLeaf::Get()->JumpCombatArea(0, 1);
    for (const char* button : {"Fire0", "Fire1", "Fire3"}) Driver::Hold(button);
    Driver::Play(10, 30);
    LogOut();

    LogIn(Bo);
    // Both accounts are new, so Bo must be exactly as strong as Ada was before her cards.
    EXPECT_EQ(DescribeStrength(), plain);
    LogOut();
    LogIn(Ada);
    // The plain value here would mean the cards were lost on resuming, and a larger one that they
    // were applied twice.
    EXPECT_EQ(DescribeStrength(), strengthened) << "given once more, and only once";
}

TEST_F(RunTest, ADefeatTakesWhatCardsGaveOnTheWayHome) {
    ReachHome();
    const std::string atHome = DescribeStrength();
    // Both passes start at home, because the first ends by quitting the dungeon.
    for (const bool endsTheProgram : {false, true}) {
        SCOPED_TRACE(endsTheProgram ? "the program ends while the result is open" : "through the result");
        HeroBranch* hero = EnterDungeon();
        // Taken inside the dungeon and kept apart from the value at home, so the two are never
        // assumed to be equal.
        const std::string plain = DescribeStrength();
        PickUntilStronger();
        const std::string strengthened = DescribeStrength();
        hero->Finish();
        PlayUntil("the result", [] { return Driver::IsActive("/HUD/Result"); });
        EXPECT_EQ(DescribeStrength(), strengthened) << "the result shows the hero as it fell";
        if (endsTheProgram) {
            Restart();
            ReachTitle();
            QuickStart();
        } else {
            QuitDungeon();
        }
        // After the restart, quick start must lead home and not back into the lost run.
        ASSERT_NE(HomeGameModeBranch::Get(), nullptr);
        EXPECT_EQ(DescribeStrength(), atHome);
        EnterDungeon();
        EXPECT_EQ(DescribeStrength(), plain) << "in the next run";
        QuitDungeon();
    }
}

TEST_F(RunTest, TheTutorialsCanBePlayedWithTheInteractKeyAlone) {
    ReachTitle();
    QuickStart();
    // Asks for the panel anew on each call, because it becomes null once the lesson is over.
    const auto lesson = [] { return CommonGameModeBranch::Get()->GetGuidePanel(); };
    Driver::Play(1);
    PressInteract();
    EXPECT_EQ(lesson()->GetCurrentAnimationId(), 1) << "one step for each press, however long it is held";
    PressInteract();
    WalkToAChest();
    ASSERT_TRUE(lesson()->IsAcceptOffered());
    PressInteract();
    EXPECT_TRUE(HasJob(UserGuideLeaf::FirstBattle));
    PickFirstCard();
    ASSERT_TRUE(lesson()->IsAcceptOffered()) << "some words before the first fight";
    PressInteract();
    EXPECT_EQ(lesson(), nullptr);
    // The list holds the lessons still to come: firstBattle has been struck off and firstHome
    // remains.
    EXPECT_EQ(ReadSave("admin/Player_admin.sav1")["guide"].ToJson(), R"({"jobs":["firstHome"]})");

    LordBranch* lord = QuitDungeon();
    Driver::Play(2);
    WalkTo(lord, *Scenes::Find<OfficeChunk>());
    PressInteract();
    EXPECT_FALSE(HasJob(UserGuideLeaf::FirstHome));
    // The same key press that ended the lesson must also have opened the office's choice.
    PlayUntil("the choice of dungeons", [] { return Driver::IsActive("Dungeon Choice"); });
}

TEST_F(RunTest, WhoeverRunsAheadOfTheTutorialEndsItToo) {
    ReachTitle();
    QuickStart();
    WalkToAChest();
    // The lesson has not been advanced by a single key press here; opening the chest and picking a
    // card must be enough to strike it off.
    HeroBranch::Get()->GetInput()->Interact();
    PickFirstCard();
    EXPECT_FALSE(HasJob(UserGuideLeaf::FirstBattle));
    PressInteract();
    EXPECT_EQ(Scenes::Find<UserGuideMaskPanel>(), nullptr);
}

TEST_F(RunTest, TheViewLeadsTowardsTheAimAndComesToRest) {
    HeroBranch* hero = ReachDungeon();
    hero->GetNode().SetPosition(Vec3(0));
    const HeroCameraMovement* camera = DungeonGameModeBranch::Get()->GetHeroCamera();
    // Three frames of stick give the hero a direction to aim in, and hardly move it.
    Driver::MoveStick(Vec2(-1, 0));
    Driver::Step(3);
    Driver::MoveStick(Vec2(0));
    Driver::Play(3);
    const Vec2 place = camera->GetPosition2D();
    // The dot product is the camera's offset along the aim. With an aim of (-1, 0) and an offset
    // of (-0.5, 0) it is 0.5, while a view that trails behind gives a negative number.
    EXPECT_GT(glm::dot(place - Vec2(hero->GetNode().GetPosition()), camera->GetHeroAimDirection()), 0.1f);
    Driver::Step();
    EXPECT_LT(Length(camera->GetPosition2D() - place), 0.001f);
}

TEST_F(RunTest, DevelopersCanCallAnEnemyAndJumpAhead) {
    const HeroBranch* hero = ReachDungeon();
    GameConfigAsset::Get()->debug.hero.autoRevive = true;
    GameConfigAsset::Get()->debug.enemy.enemies = {Assets::Load<EnemyGradeAsset>("enemies/skeleton/grades.json")};
    GameDebugLeaf::Get()->JumpCombatArea(0, 0);
    Driver::Play(1);
    WaitForDungeon();
    // The jump counts both numbers from zero, the title from one.
    EXPECT_EQ(StageDirectorLeaf::Get()->GetCurrentStage()->GetArenaTitle(), "1-1");
    GameDebugLeaf::Get()->SpawnDebugEnemy();
    ASSERT_NE(GameDebugLeaf::Get()->GetDebugEnemy(), nullptr);
    EXPECT_NEAR(GameDebugLeaf::Get()->GetDebugEnemy()->GetNode().GetPosition().y, hero->GetNode().GetPosition().y + 2,
                0.01f);

    GameDebugLeaf::Get()->JumpMiddleBossArea();
    Driver::Play(1);
    WaitForDungeon();
    // The cast gives null for an arena of another type.
    EXPECT_NE(Cast<BossArenaLeaf>(StageDirectorLeaf::Get()->GetCurrentArena()), nullptr);
}

} // namespace
} // namespace Zorvan::Game
