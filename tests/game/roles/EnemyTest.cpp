/*
 * Drives enemies through the running game and checks what becomes of them. A test begins the game,
 * places the hero and summons a beast, then plays frames until a condition holds, while the static
 * helpers read the beast's mind, its attack and the warnings on show from outside. Enemy sources
 * and grades are data that the game shares, so a test that changes them does so before it summons.
 * Some tests bring small content files of their own, and the last ones follow bosses through
 * birth, attacks, fury and death.
 */
#include <fstream>

#include "RolesTest.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Time.h"
#include "framework/movement/CameraMovement.h"
#include "game/ammo/CommonBuff.h"
#include "game/ammo/CommonBullet.h"
#include "game/ammo/FlipbookParticle.h"
#include "game/effects/SixFireFoundation.h"
#include "game/player/DungeonPlayerController.h"
#include "game/player/HeroInventory.h"
#include "game/roles/BuffBoard.h"
#include "game/roles/enemies/BossIntellect.h"
#include "game/roles/enemies/EnemySource.h"
#include "game/roles/enemies/EnemyVessel.h"
#include "game/shell/GameConfig.h"
#include "game/stats/RoleStatistic.h"
#include "tree/spell/DelaySpell.h"

namespace Zorvan::Game {

// The fixture is itself a listener, so that a test can bind it to the notice of an enemy's death.
// Without that binding Receive is not called and the count stays at 0.
class EnemyTest : public RolesTest, public ISkillListener {
protected:
    int deaths = 0;

    // Tests for two states by their type and calls whatever is left "fight", so a new kind of
    // state would be reported as a fight until it gets a name here.
    static std::string MindOf(EnemyBranch* enemy) {
        const IntellectState* state = enemy->GetEnemyBehavior()->GetIntellect()->currentState;
        return state->Is<PatrolIntellectState>() ? "patrol" : state->Is<ChaseIntellectState>() ? "chase" : "fight";
    }
    // The probe carries the index of the wand that is asked about. The boss tests use 0 for the
    // basic attack and 1 for the burst, and the two are told apart only by this number.
    static bool IsAttacking(EnemyBranch* enemy, int wand = 0) {
        const auto probe = MakeRef<FIndexProbeContext>();
        probe->SetIndex(wand);
        return enemy->GetFight()->IsAttacking(probe);
    }
    /// Plays until a condition holds, and returns how long that took in seconds of game time.
    static double TimeUntil(const std::string& what, const std::function<bool()>& isSo) {
        // Taken from the game's clock and not from a count of frames, so that limits in seconds
        // hold at whatever frame rate is played.
        const double start = Time::GetNow();
        PlayUntil(what, isSo);
        return Time::GetNow() - start;
    }
    // Counts the flipbook effects whose timer is running. An effect may have no timer at all,
    // which is why the pointer is tested first; such an effect is no warning.
    static auto CountWarnings() {
        return std::ranges::count_if(Scenes::FindAll<FlipbookParticleBranch>(), [](const auto* effect) {
            return effect->GetLeaf()->GetTimer() && effect->GetLeaf()->GetTimer()->IsPlaying();
        });
    }
    // Goes from pivot to pivot. The positions of the nodes would give another distance wherever a
    // pivot lies off its node.
    float GetDistance(EnemyBranch* enemy) const { return Length(enemy->GetPivotPosition() - hero->GetPivotPosition()); }

    // Strikes the dying enemy once more from inside the notice of its death. If that could kill it
    // a second time, the notice would come again and the count would rise above one for each
    // enemy.
    void Receive(SkillBranch* enemy, FProbe*) override {
        ++deaths;
        Hit(Cast<EnemyBranch>(enemy), {.value = 9999});
    }
};

// Follows one goblin from patrol to chase to fight and back again, then wakes it with a hit and
// lets it give up because the hero is dead.
TEST_F(EnemyTest, AMindFromFirstSightToLosingTrack) {
    Begin();
    EnemySourceChunk* source = GradesOf("goblin").GetSource(0);
    // A full circle makes the result independent of the way the goblin happens to look. With a
    // range of 4 the hero is seen at 3.5 and not at 40.
    source->_sight = {._range = 4, .angle = 360};
    const float range = source->attacker->GetRange();
    PlaceHero(Vec2(40, 0));
    EnemyBranch* goblin = AddEnemy("goblin", Vec2(0));
    const Vec3 birthplace = goblin->GetNode().GetPosition();
    EXPECT_NEAR(TimeUntil("a stroll", [&] { return goblin->GetNode().GetPosition() != birthplace; }), 0.55, 0.08);
    EXPECT_EQ(MindOf(goblin), "patrol");

    PlaceHero(Vec2(3.5f, 0));
    Driver::Step(2);
    EXPECT_EQ(MindOf(goblin), "chase");
    PlayUntil("the fight", [&] { return MindOf(goblin) == "fight"; });
    // It walks on past the edge of its range and starts to fight about 0.55 inside it. That margin
    // is what keeps it from switching to and fro when the hero takes a small step.
    EXPECT_NEAR(GetDistance(goblin), range - 0.55f, 0.06f);
    PlayUntil(
        "the stab", [&] { return GetHeroLoss() > 0; }, 1.5f);
    PlayUntil("its end", [&] { return !IsAttacking(goblin); });

    // Placed relative to the goblin, as that has walked since its birth. The hero is now 0.4
    // outside the range, so a goblin that compared with the bare range would go back to the chase.
    hero->GetNode().SetPosition(goblin->GetNode().GetPosition() + Vec3(range + 0.4f, 0, 0));
    Driver::Step(3);
    EXPECT_EQ(MindOf(goblin), "fight") << "it does not waver at the edge of its range";
    PlaceHero(Vec2(40, 0));
    Driver::Step(2);
    EXPECT_EQ(MindOf(goblin), "chase");
    // Three seconds of the chase pass before the hit. If the time were counted from losing sight
    // of the hero, only about 2 seconds would be left, and not the 5 that are expected.
    Driver::Play(3);
    Hit(goblin, {});
    EXPECT_NEAR(TimeUntil("it to lose track", [&] { return MindOf(goblin) == "patrol"; }), 5, 0.1) << "from the hit";

    // Damage over time does not wake a patrolling goblin, but a plain hit does, even though the
    // hero at 40 is far out of its sight.
    Hit(goblin, {.isOverTime = true});
    EXPECT_EQ(MindOf(goblin), "patrol");
    Hit(goblin, {});
    EXPECT_EQ(MindOf(goblin), "chase");
    // The flag is set directly, so the hero's death does not play and the game goes on. One frame
    // must be enough for the goblin to notice.
    hero->GetHeroSurvive()->aliveFlag = false;
    Driver::Step();
    EXPECT_EQ(MindOf(goblin), "patrol");
}

TEST_F(EnemyTest, ABeastWithoutASourceIsNamedAndStaysAway) {
    Begin();
    FEnemyGradeData broken;
    broken.enemyClass = GradesOf("goblin").enemyClass;
    // The class is shared with the goblin grades and not copied, so they lose this source too. As
    // the new grade data has no sources of its own either, nothing is left to stand in for grade
    // 0.
    broken.enemyClass->_enemySource = nullptr;
    DungeonArenaLeaf* arena = StageDirectorLeaf::Get()->GetCurrentArena();
    EXPECT_EQ(EnemyDirectorLeaf::Get()->SpawnEnemy(arena, &broken, 0, 0, nullptr), nullptr);
    EXPECT_THAT(TakeErrors(), testing::HasSubstr("an enemy needs a source for grade 0"));
}

// The first vector is the aim and the second the way to the target. The aim need not have a length
// of 1.
TEST(EnemySightTest, ItSeesAConeAroundItsAim) {
    const EnemySightDefine sight;
    // This target lies about 112 degrees off the aim and is seen, while the next one at about 125
    // degrees is not. Half of the cone's angle is therefore between the two.
    EXPECT_TRUE(sight.Sees(Vec2(2, 0), Vec2(-0.4f, 1)));
    EXPECT_FALSE(sight.Sees(Vec2(2, 0), Vec2(-0.7f, -1)));
    // An aim of zero has no direction, so there is no cone and only the distance counts: 7.9 is
    // near enough on any side. The last target is straight ahead, but 8 is too far.
    EXPECT_TRUE(sight.Sees(Vec2(0), Vec2(-7.9f, 0)));
    EXPECT_FALSE(sight.Sees(Vec2(1, 0), Vec2(8, 0)));
}

TEST_F(EnemyTest, AHitSpoilsTheAttackOfALightBeastAndThrowsItBackButNotThatOfAHeavyOne) {
    Begin();
    EnemyBranch* goblin = AddEnemy("goblin", Vec2(1.2f, 0));
    PlayUntil("its attack", [&] { return IsAttacking(goblin); });
    Hit(goblin, {.isOverTime = true});
    EXPECT_TRUE(IsAttacking(goblin));
    // Measured after the damage over time and right before the blow, so that only the knock-back
    // of 0.5 is in the difference.
    const float distance = GetDistance(goblin);
    Hit(goblin, {.knockBack = 0.5f});
    EXPECT_FALSE(IsAttacking(goblin));
    Driver::Play(0.3f);
    EXPECT_NEAR(GetDistance(goblin) - distance, 0.5f, 0.05f);
    EXPECT_FALSE(IsAttacking(goblin));
    PlayUntil(
        "its next attack", [&] { return IsAttacking(goblin); }, 1);
    // The spoiled attack has done no harm, and the next one has only just begun.
    EXPECT_EQ(GetHeroLoss(), 0);
    EXPECT_EQ(Hit(goblin, {.value = 500})->resultValue, 500) << "not what it had left";
    // The first 500 has killed it, and a dead beast takes no more damage.
    EXPECT_EQ(Hit(goblin, {.value = 500})->resultValue, 0);

    EnemyBranch* troll = AddEnemy("troll", Vec2(-1.8f, 0));
    PlayUntil("its attack", [&] { return IsAttacking(troll); });
    // Four times the knock-back that spoiled the goblin's attack, and still the troll goes on with
    // its own.
    Hit(troll, {.knockBack = 2});
    EXPECT_TRUE(IsAttacking(troll));
}

// Each case breaks off an attack while its warnings are on show, and then waits to see that
// neither a warning nor any damage follows.
TEST_F(EnemyTest, TheWarningsOfAnAttackGoWhenItIsSpoiledOrItsBeastDiesAndNothingComesOfThem) {
    Begin();
    const struct {
        const char* kind;
        int grade, warnings;
        // Decides how the attack ends: 1 leaves the beast alive but spoils the attack, 9999 kills
        // it.
        float damage;
    } cases[] = {
        {"goblin", 2, 5, 1}, {"skeleton", 2, 5, 9999}, {"rat", 0, 1, 1}, {"boar", 2, 2, 9999}, {"mire", 1, 1, 9999}};
    for (const auto& [kind, grade, warnings, damage] : cases) {
        SCOPED_TRACE(kind);
        EnemyBranch* beast = AddEnemy(kind, Vec2(1.8f, 0), grade);
        PlayUntil("a warning", [] { return CountWarnings() > 0; });
        // The count is taken in the frame in which the first warning is seen, so all warnings of
        // such an attack must start together.
        EXPECT_EQ(CountWarnings(), warnings);
        Hit(beast, {.value = damage});
        EXPECT_EQ(CountWarnings(), 0);
        EXPECT_EQ(beast->GetBodyModel()->GetAnimator()->GetSpeed(), 1) << "a warning may have slowed the pose";
        // Finishes the beasts that got only 1 before, so that none is left to attack during the
        // wait or the next case.
        Hit(beast, {.value = 9999});
        Driver::Play(1.6f, 15);
        EXPECT_EQ(CountWarnings(), 0);
        EXPECT_EQ(GetHeroLoss(), 0);
    }
}

TEST_F(EnemyTest, ItsShotsEndAtTheWall) {
    Begin();
    AddEnemy("adept", Vec2(0, 3));
    float lowest = 0;
    // Asking has a side effect: each call also notes how low the shots have come. It has to be
    // asked in every frame, or the lowest place of a bolt could be missed.
    const auto isAnyFlying = [&] {
        const auto shots = Scenes::FindAll<CommonBulletBranch>();
        for (const CommonBulletBranch* shot : shots) lowest = std::min(lowest, shot->GetNode().GetPosition().y);
        return !shots.empty();
    };
    PlayUntil("its fan", isAnyFlying);
    // No more bolts may be fired from here on, or the wait for an empty sky might not end. Those
    // already in flight must stay.
    EnemyDirectorLeaf::Get()->Stopped(nullptr);
    // The negated function is a copy, but it holds references and so keeps updating the same
    // lowest height.
    PlayUntil("the last of its bolts", std::not_fn(isAnyFlying));
    EXPECT_NEAR(lowest, -6.5f, 0.4f);
}

// Sets every number that goes into the strength of a rat, so that the expected results can be
// worked out by hand.
TEST_F(EnemyTest, ItsStrengthGrowsWithLevelAndRank) {
    Begin();
    StageDirectorLeaf::SetDungeonMainLevel(0);
    StageDirectorLeaf::SetDungeonSubLevel(3);
    EnemyVesselDefine::Get()->dungeonGrow = {.healthScale = 0.1f, .attackScale = 0.2f};
    EnemyVesselDefine::Get()->rankGrow = {.healthScale = 0.5f, .attackScale = 0.25f};
    auto* numbers = Cast<EnemyRoleStatisticSourceBranch>(GradesOf("rat").GetSource(0)->_statistic)->_enemy;
    numbers->bornHealth = 10;
    numbers->_baseHealth = 100;
    numbers->supply = 5;
    numbers->dropStone = 0.5f;

    EnemyBranch* rat = Summon("rat", Vec2(3, 0), 0, 2);
    // Level 3 gives 1 + 3 * 0.1 = 1.3 and rank 2 gives 1 + 2 * 0.5 = 2. The born health of 10 is
    // added unscaled, which makes 270.
    EXPECT_FLOAT_EQ(rat->GetEnemyState()->GetHealth(), 10 + 100 * 1.3f * 2);
    // Likewise 1 + 3 * 0.2 = 1.6 for the level and 1 + 2 * 0.25 = 1.5 for the rank, together 2.4.
    EXPECT_FLOAT_EQ(rat->GetEnemyState()->GetAttackScale(), 1.6f * 1.5f);
    const auto stones = HeroInventoryLeaf::Get()->craftBagLeaf->GetStone();
    rat->GetEnemy()->DropPrecious();
    // A supply of 5 at 0.5 stones each is 2.5, which is rounded to 2.
    EXPECT_EQ(HeroInventoryLeaf::Get()->craftBagLeaf->GetStone() - stones, 2) << "a half goes to the even neighbour";
}

TEST_F(EnemyTest, AGradeThatIsMissingIsStoodInForByTheNextLowerOne) {
    StartGame();
    const FEnemyGradeData& all = GradesOf("rat");
    FEnemyGradeData some;
    // Given from high to low and without grade 1, so that neither the order nor the index in the
    // list can be taken for the grade.
    some.gradeSources = {all.GetSource(2), all.GetSource(0)};
    some.Load();
    EXPECT_EQ(some.GetSource(1), all.GetSource(0));
    EXPECT_EQ(some.GetSource(5), all.GetSource(2));
    EXPECT_FALSE(some.GetSource(-1));
    some.gradeSources.pop_back();
    some.Load();
    // Only grade 2 is left. A higher grade does not stand in for a lower one, so grade 1 has no
    // source now.
    EXPECT_FALSE(some.GetSource(1));
}

// Leaves as many traces on a boar as possible, kills it in the middle of its charge and checks
// that its next life shows none of them.
TEST_F(EnemyTest, AParkedBeastComesBackCleanAndOnlyAsItsOwnVariant) {
    Begin();
    EnemyBranch* boar = AddEnemy("boar", Vec2(6, 0));
    const float health = boar->GetRoleState()->GetHealthMax();
    const int mask = boar->movement->GetLayerMask();
    boar->GetEnemyState()->AddHealthMaxScale(boar->NewLeaf<FloatAttributeLeaf>(2.0f));
    // The charge switches its collisions off. Dying at this point is the hard case, as the charge
    // does not get to its end, where it could switch them on again.
    PlayUntil("its charge", [&] { return !boar->movement->IsCollisionEnabled(); });
    boar->movement->MoveTo(Vec2(9, 0), 5);
    Hit(boar, {.value = 9999});
    WaitUntilGone(boar);
    EXPECT_FALSE(IsLive(boar->GetEnemyPawn()));
    EXPECT_TRUE(hero->_radar->GetOverlapRoles().empty());

    // The parked boar is of grade 0, so a boar of grade 1 must not be made from it.
    EnemyBranch* elder = Summon("boar", Vec2(6, 0), 1);
    EXPECT_NE(elder, boar);
    elder->Finish();
    // The same object has to come back. If it were another one, the checks below would say nothing
    // about what was cleaned up.
    ASSERT_EQ(AddEnemy("boar", Vec2(4, -2)), boar);
    EXPECT_EQ(boar->GetRoleState()->GetHealth(), health);
    EXPECT_EQ(boar->movement->moveTowardSpeed, 0);
    EXPECT_EQ(boar->movement->GetLayerMask(), mask);
    EXPECT_TRUE(boar->GetEnemyBehavior()->IsControllable());
    EXPECT_EQ(boar->GetBodyModel()->GetAnimationPlayer()->GetState(), HashName("Idle"));
    EXPECT_FALSE(boar->GetNode().GetBelow<AmmoAbility>());
    // The first life may already have hurt the hero, so only what is lost from here on counts.
    const float loss = GetHeroLoss();
    PlayUntil(
        "its next charge to hit", [&] { return GetHeroLoss() > loss; }, 6);
}

TEST_F(EnemyTest, ItFinishesOnceAndOneThatDoesSoDuringItsBirthNeverStarts) {
    Begin();
    // From here on each death adds to the count and is answered with another fatal hit.
    DungeonPlayerControllerBranch::Get()->GetEnemyDeadNotify()->BindListener(this);
    EnemyBranch* rat = AddEnemy("rat", Vec2(4, 0));
    Hit(rat, {.value = 9999});
    // Stopping finishes the enemies that are still there, among them the rat whose death is
    // playing. It must not be reported again.
    EnemyDirectorLeaf::Get()->Stopped(nullptr);
    EXPECT_EQ(deaths, 1);
    WaitUntilGone(rat);

    EnemyBranch* bat = Summon("bat", Vec2(4, 0));
    Driver::Play(0.62f); // its birth ticks before its death does
    bat->Finish();
    // Half a second at 60 frames, which reaches well beyond the moment at which the birth would
    // have made it alive.
    for (int frame = 0; frame < 30; ++frame, Driver::Step()) ASSERT_FALSE(bat->IsAlive());
    EXPECT_EQ(deaths, 2);
    EXPECT_TRUE(EnemyDirectorLeaf::Get()->GetEnemyPawns().empty());

    // The birth of one life must not start the next life either.
    Summon("bat", Vec2(4, 0))->Finish();
    WaitUntilGone(bat);
    ASSERT_EQ(Summon("bat", Vec2(4, 0)), bat);
    // Were the birth of the life before still running, it would wake the bat too early.
    EXPECT_GT(TimeUntil("its own birth", [&] { return bat->IsAlive(); }), 0.65);
}

TEST_F(EnemyTest, ABirthWhoseClipNeverStartsTheRoleIsOneErrorLine) {
    const TemporaryFolder content;
    content.Write("mute_clip.json",
                  R"({"type": "StateController", "states": [{"name": "Effect", "clip": {"length": 1}}]})");
    content.Write("mute.json", R"({"from": "enemies/rat/source.json", "EnemySourceChunk": {"actionSourceBranch": {
        "born": {"effectSources": [], "effects": [{"ammoClass": {"from": "effects/effect.json",
            "children": {"Body": {"Animator": {"controller": "mute_clip.json"}}}}}]}}}})");
    // The folder has to be known before anything is loaded from it by name.
    Assets::AddFolder(content.GetPath());
    Begin();
    // A reference, as the game's own grades must change for Summon to use the new source. Load has
    // to follow each change of the list.
    FEnemyGradeData& rats = GradesOf("rat");
    rats.gradeSources = {Assets::Load<EnemySourceChunk>("mute.json")};
    rats.Load();
    for (int i = 0; i < 2; ++i) Summon("rat", Vec2(4, i));
    // Two rats with the same fault were summoned, but the whole output is a single line.
    EXPECT_EQ(TakeErrors(),
              "mute_clip.json: a role waits for ever, since no clip of this effect calls NotifyTickIndex with 0\n");
}

TEST_F(EnemyTest, ADeathThatWouldNeverEndIsOneErrorLine) {
    const TemporaryFolder content;
    content.Write("undying.json", R"({"from": "enemies/rat/source.json", "EnemySourceChunk": {
        "actionSourceBranch": {"dead": {"effectSources": []}}}})"); // only the sound is left
    Assets::AddFolder(content.GetPath());
    Begin();
    FEnemyGradeData& rats = GradesOf("rat");
    rats.gradeSources = {Assets::Load<EnemySourceChunk>("undying.json")};
    rats.Load();
    // Neither rat is killed here: the fault is told when they are summoned, before a role could
    // get stuck.
    for (int i = 0; i < 2; ++i) Summon("rat", Vec2(4, i));
    EXPECT_EQ(TakeErrors(), "/Rat: a role waits for ever, since its \"dead\" has neither a particle nor a spell\n");
}

// Takes the example files out of the document, so that what it teaches is really played.
TEST_F(EnemyTest, TheNewBeastOfTheDocumentFightsAndDies) {
    std::ifstream document(ZORVAN_ASSETS "/../docs/content.md");
    const TemporaryFolder content;
    std::string path, text;
    for (std::string line; std::getline(document, line);) {
        // A line such as "// enemies/a.json" names the file, and dropping its first three
        // characters leaves the path. Whatever was collected before it is thrown away, so a block
        // can hold only one file.
        if (line.starts_with("// enemies/")) {
            path = line.substr(3);
            text.clear();
        } else if (line != "```")
            text += line + "\n";
        else if (!path.empty())
            content.Write(std::exchange(path, {}), text);
    }
    Assets::AddFolder(content.GetPath());
    Begin();
    EnemyBranch* ghoul = AddEnemy("ghoul", Vec2(4, 0), 1);
    EXPECT_EQ(ghoul->GetEnemyState()->enemyStatisticData->grade, 1);
    PlayUntil("its spit", [&] { return GetHeroLoss() > 0; });
    // The hero has to kill it with shots of its own, not with a hit made up by the test.
    Driver::Hold("Fire0");
    WaitUntilGone(ghoul);
}

// Also sets bounds for fairness: more than 0.4 seconds from the start of an attack to its harm,
// and less than 30 damage.
TEST_F(EnemyTest, EveryBeastOfEveryGradeWarnsAndThenHurtsAHeroWhoStandsStill) {
    Begin();
    for (const char* kind : Beasts) {
        for (int grade = 0; grade < 3; ++grade) {
            SCOPED_TRACE(Concat(kind, " ", grade));
            PlaceHero(Vec2(0));
            EnemyBranch* beast = AddEnemy(kind, Vec2(3, -0.5f), grade);
            EXPECT_EQ(beast->GetEnemyState()->enemyStatisticData->grade, grade);
            // The loss is counted from full health, so what the beast before has done must be made
            // good first.
            hero->GetHeroState()->Fill();
            PlayUntil(Concat("the attack of a ", kind), [&] { return IsAttacking(beast); });
            EXPECT_GT(GetDistance(beast), 1.5f) << "a beast that has to come nearer never lives to strike";
            EXPECT_GT(TimeUntil(Concat("a hit of a ", kind), [&] { return GetHeroLoss() > 0; }), 0.4);
            EXPECT_LT(GetHeroLoss(), 30);
            Hit(beast, {.value = 9999});
            WaitUntilGone(beast);
            // Takes the hero out of the way of shots that outlive their beast, which would
            // otherwise spoil the next measurement.
            PlaceHero(Vec2(0, 60));
            Driver::Play(2, 15); // until its shots are gone
        }
    }
}

TEST_F(EnemyTest, ABossRisesUntouchableFightsGrowsFuriousAndCollapsesWhileTheGameStandsStill) {
    Begin();
    GameConfigAsset::Get()->debug.hero.autoRevive = true;
    for (const char* kind : {"wyrm", "lurker", "abbot"}) {
        SCOPED_TRACE(kind);
        EnemyBranch* boss = Summon(kind, Vec2(4, 0));
        EXPECT_TRUE(boss->GetEnemySurvive()->IsIncollideble());
        EXPECT_GT(TimeUntil("its birth", [&] { return boss->IsAlive(); }), 1.5);
        EXPECT_FALSE(boss->GetEnemySurvive()->IsIncollideble());

        // Times one whole basic attack. It first waits for a pause, so as not to join an attack
        // halfway, and the knock-back in the middle must not cut it short.
        const auto timeAttack = [&] {
            PlayUntil("a pause", [&] { return !IsAttacking(boss); });
            PlayUntil("a basic attack", [&] { return IsAttacking(boss); });
            Hit(boss, {.knockBack = 2});
            return TimeUntil("its end", [&] { return !IsAttacking(boss); });
        };
        const double calm = timeAttack();
        PlayUntil("the burst", [&] { return IsAttacking(boss, 1); });
        EXPECT_FALSE(IsAttacking(boss));
        EXPECT_NEAR(timeAttack(), calm, 0.1) << "the burst has borrowed the clip's place";
        // Takes 55 percent of its full health, so at most 45 percent is left. From then on its
        // attack must be at least 0.4 seconds shorter.
        Hit(boss, {.value = boss->GetRoleState()->GetHealthMax() * 0.55f});
        EXPECT_LT(timeAttack(), calm - 0.4);

        // The boss is killed during its burst, which must end at once and not run on through the
        // collapse.
        PlayUntil("the burst", [&] { return IsAttacking(boss, 1); });
        Hit(boss, {.value = 99999});
        EXPECT_FALSE(IsAttacking(boss, 1));
        EXPECT_TRUE(GameSystem::Get()->IsPaused());
        EXPECT_LT(TimeUntil("its death", [&] { return boss->GetRole()->GetStage() == ERoleStage::Dead; }), 0.6);
        EXPECT_FALSE(GameSystem::Get()->IsPaused());
        EXPECT_TRUE(EnemyDirectorLeaf::Get()->GetEnemyPawns().empty());

        Driver::Step(2);
        EXPECT_FALSE(boss->movement->collider->IsEnabled()) << "nothing of it is in the way";
        const CameraMovement* camera = DungeonPlayerControllerBranch::Get()->GetCameraMovement();
        PlayUntil(
            "the camera's return", [&] { return !camera->IsFreeMode(); }, 1);
    }
}

TEST_F(EnemyTest, ABossBeginsItsAttacksInTurnEachWithItsWarningsAndShowsItsFury) {
    Begin();
    // Far away, so that the hero neither gets hurt nor disturbs the order of the attacks.
    PlaceHero(Vec2(0, 60));
    EnemyBranch* abbot = AddEnemy("abbot", Vec2(0));
    // Either wand counts, as the basic attack and the burst both take their turn.
    const auto isBusy = [&] { return IsAttacking(abbot) || IsAttacking(abbot, 1); };
    const auto isAblaze = [&] {
        return abbot->GetBuffBoard()->FindBuff(Assets::Load<BuffAmmoChunk>("enemies/aura.json")) != nullptr;
    };
    // Lances, rosary, cross, the toll, and lances again.
    for (const int warnings : {3, 14, 13, 1, 3}) {
        // Waiting for a pause first keeps one long attack from being counted as two.
        PlayUntil("a pause", std::not_fn(isBusy));
        PlayUntil("an attack", isBusy);
        Driver::Step(2);
        EXPECT_EQ(CountWarnings(), warnings);
    }
    EXPECT_FALSE(isAblaze());
    Hit(abbot, {.value = abbot->GetRoleState()->GetHealthMax() * 0.55f});
    PlayUntil("its fury", isAblaze, 5);
    Hit(abbot, {.value = 99999});
    EXPECT_FALSE(isAblaze());
    EXPECT_EQ(CountWarnings(), 0);
}

TEST_F(EnemyTest, TheLurkersTideCrossesTheLairWhereverItStands) {
    Begin();
    PlaceHero(Vec2(0, 60));
    EnemyBranch* lurker = AddEnemy("lurker", Vec2(4, 2));
    PlayUntil("the tide", [&] { return IsAttacking(lurker, 1); });
    Driver::Step(2);
    std::vector<float> heights;
    for (const auto* effect : Scenes::FindAll<FlipbookParticleBranch>()) {
        // The same choice as in CountWarnings: effects without a running timer are not part of the
        // tide.
        if (!effect->GetLeaf()->GetTimer() || !effect->GetLeaf()->GetTimer()->IsPlaying()) continue;
        // The lurker stands at 4, 2, but its warnings start at the left side and point to the
        // right.
        EXPECT_NEAR(effect->GetNode().GetPosition().x, -8.8f, 0.01f);
        EXPECT_NEAR(effect->GetNode().GetRight().x, 1, 0.01f);
        heights.push_back(effect->GetNode().GetPosition().y);
    }
    // The smallest and the largest of an empty list are undefined, so the test must stop here if
    // there is none.
    ASSERT_FALSE(heights.empty());
    EXPECT_LT(std::ranges::min(heights), -4);
    EXPECT_GT(std::ranges::max(heights), 4);
    EXPECT_TRUE(std::ranges::none_of(heights, [](float height) { return std::abs(height) < 1; })) << "the gap";
}

TEST_F(EnemyTest, TheSealOfALairWakesWithEachBossAndRestsWhenThatIsDead) {
    Begin();
    for (const std::string stage : {"hall", "crypt", "grotto", "forge"})
        EXPECT_TRUE(
            Assets::Load<Node>("dungeon/stages/" + stage + "_lair.json")->GetBelow<SixFireFoundationEffectPlayer>())
            << stage;

    const Node& seal = Instantiate(*Assets::Load<Node>("dungeon/foundation.json"));
    // The order of the pictures in the file matters: the first is the circle and the last is the
    // rune.
    const auto pictures = seal.GetAllBelow<SpriteRenderer>();
    const SpriteRenderer *circle = pictures.front(), *rune = pictures.back();
    // The second boss shows that the seal has gone dark again and can wake once more.
    for (const char* kind : {"wyrm", "abbot"}) {
        SCOPED_TRACE(kind);
        EnemyBranch* boss = Summon(kind, Vec2(4, 0));
        Driver::Play(0.4f, 30);
        EXPECT_LT(circle->color.a, 0.11f);
        EXPECT_LT(rune->color.a, 0.11f);
        Driver::Play(1, 30);
        EXPECT_GT(circle->color.a, 0.7f);
        EXPECT_GT(rune->color.a, 0.3f);

        PlayUntil("its birth", [&] { return boss->IsAlive(); });
        Hit(boss, {.value = 99999});
        WaitUntilGone(boss);
        const float last = rune->color.a;
        Driver::Play(0.3f, 30);
        // Compared exactly, since a rune that still pulsed or faded would have changed in 0.3
        // seconds.
        EXPECT_EQ(rune->color.a, last);
    }
}

} // namespace Zorvan::Game
