/*
 * Takes bullets, buffs and barrels through whole lives and compares the order of their hooks with
 * an expected text. Templates name their hooks by child nodes, each with a component that notes
 * the name of its node, so the text shows which hook played and when. A barrel spawns the ammo,
 * gives it its own context as creator and finds it again in the pool after its end. The tests
 * therefore check both the first life and what a second one must not inherit.
 */
#include "ContentFolder.h"
#include "TestAmmo.h"
#include "TreeTest.h"
#include "engine/physics/Collider.h"
#include "tree/ammo/AmmoMovement.h"
#include "tree/ammo/AmmoReplace.h"
#include "tree/emitter/Barrel.h"
#include "tree/emitter/BulletBarrel.h"
#include "tree/item/Item.h"
#include "tree/spell/AffectBuilder.h"
#include "tree/spell/BuffBuilder.h"
#include "tree/spell/BulletBuilder.h"

namespace Zorvan::Game {

TEST_F(TreeTest, OneBulletLivesTwiceAndBringsNothingAlong) {
    const ContentFolder content;
    content.Write("dart.json", R"({"components": [{"type": "AmmoAbility"}, {"type": "ActorPoolEntry"},
            {"type": "Dart", "duration": 0.5, "targets": 3,
             "emitProcedure": ["#emit"], "penetrateProcedure": ["#pierce"]}],
        "children": [{"name": "emit", "components": [{"type": "Note"}]},
                     {"name": "pierce", "components": [{"type": "Note"}]}]})");
    content.Write("builder.json", R"({"components": [
            {"type": "BulletBuilderSourceBranch", "bulletBuilder": {"emit": ["#built"]}}],
        "children": [{"name": "built", "components": [{"type": "NoteSource"}]}]})");
    // The counter is static and may hold what other tests built, so it starts from zero here.
    DartLeaf::constructions = 0;
    BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
    const Ptr<SkillBuilderSourceBranch> builder = Assets::Load<SkillBuilderSourceBranch>("builder.json");
    // The source has to be loaded before the barrel builds from it, and Init follows once the
    // builders are in place.
    builder->LoadData();
    barrel.ConstructBuilders({builder});
    barrel.Init();

    barrel.Play(nullptr);
    auto* dart = static_cast<Dart*>(barrel.GetEntity());
    AmmoAbility* ability = dart->ammoAbility;
    // The hook of the template plays first and the one lent by the builder after it.
    EXPECT_EQ(TakePlayed(), "emit built ");
    EXPECT_EQ(ability->GetBulletObject(), dart);
    EXPECT_EQ(dart->GetCreator(), barrel.GetContext());
    EXPECT_EQ(barrel.GetContext()->ammoObject, dart);

    PenetrateCountObserver observer;
    // This context is kept beyond the end of the dart, so that the same question can be asked
    // again in its second life.
    const Ref<FProbeContext> asking = MakeRef<FProbeContext>(dart->GetLeaf());
    dart->Enter();
    dart->Enter();
    EXPECT_EQ(observer.GetValue(asking), 2);
    // Without a context there is no bullet to ask, and the answer is 0.
    EXPECT_EQ(observer.GetValue(nullptr), 0);
    // With three targets the first two are pierced and the third ends the bullet, so there is no
    // third "pierce".
    dart->Enter();
    EXPECT_EQ(TakePlayed(), "pierce pierce end ");
    EXPECT_FALSE(IsLive(ability));
    EXPECT_TRUE(dart->GetLeaf()->IsCleared());

    Step(1, 0.25f);
    barrel.Play(nullptr);
    EXPECT_EQ(barrel.GetEntity(), dart);
    // One construction for two lives: the leaf is used again and not rebuilt. A builder that left
    // its hook behind would give "emit built built" here.
    EXPECT_EQ(DartLeaf::constructions, 1);
    EXPECT_EQ(TakePlayed(), "emit built ") << "what builders added was only lent";
    EXPECT_EQ(observer.GetValue(asking), 0);
}

TEST_F(TreeTest, ABulletGoesThroughARowOfTargetsUntilItsLast) {
    struct Case {
        int targets;
        const char* expected;
    };
    const Case cases[] = {
        {1, "a end "}, {3, "a b c end "}, {0, "a b c d "}, // goes through without a limit
    };
    for (const Case& c : cases) {
        const ContentFolder content;
        content.Write("dart.json", Concat(R"({"components": [{"type": "AmmoAbility"}, {"type": "ActorPoolEntry"},
            {"type": "CircleCollider", "radius": 0.1, "trigger": true},
            {"type": "Dart", "speed": 10, "targets": )",
                                          c.targets, "}]}"));
        std::vector<Node*> row;
        for (const char* name : {"a", "b", "c", "d"}) {
            row.push_back(&Node::Make(name));
            row.back()->SetPosition(Vec3(1.05f * static_cast<float>(row.size()), 0, 0));
            row.back()->Add<CircleCollider>().SetRadius(0.1f);
        }
        BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
        barrel.Play(nullptr);
        Step(50, 0.02f);
        EXPECT_EQ(TakePlayed(), c.expected) << c.targets;
        for (Node* node : row) node->Destroy();
        // A dart without a limit is still flying at this point, so it is destroyed with its row.
        // The step after it lets that take effect before the next case builds a new one.
        if (AmmoBranch* dart = barrel.GetEntity()) dart->ammoAbility->GetNode().Destroy();
        Step();
        TakePlayed();
    }
}

TEST_F(TreeTest, ABulletStaysInItsLastTargetAndThenEndsOnce) {
    const ContentFolder content;
    content.Write("dart.json", R"({"components": [{"type": "AmmoAbility"}, {"type": "ActorPoolEntry"},
        {"type": "Dart", "targets": 1, "stay": 0.25}]})");
    BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
    barrel.Play(nullptr);
    auto* dart = static_cast<Dart*>(barrel.GetEntity());
    // Without ruin the same dart can be cleared and entered again below.
    dart->GetLeaf()->ruins = false;
    Step(1, 0.125f);
    dart->Enter(); // the frame in which the stay begins counts
    Step(1, 0.125f);
    // Entering again during the stay neither ends the bullet early nor starts a second end, so a
    // single "end " follows.
    dart->Enter();
    EXPECT_EQ(TakePlayed(), "");
    Step(4, 0.125f);
    EXPECT_EQ(TakePlayed(), "end ");

    dart->GetLeaf()->Clear();
    dart->Enter();
    dart->GetLeaf()->Clear();
    Step(4, 0.125f);
    EXPECT_EQ(TakePlayed(), "") << "clearing it ends the stay without a word";
}

TEST_F(TreeTest, ABulletParksItselfWhenItsTimeIsOver) {
    const ContentFolder content;
    content.Write("dart.json", R"({"components": [{"type": "AmmoAbility"}, {"type": "ActorPoolEntry"},
        {"type": "Dart", "duration": 0.5}]})");
    BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
    for (int life = 0; life < 2; ++life) {
        // The frame gets its length of 0.25 s before the shot, since the bullet counts it. The
        // bullet is alive after one more step and parked after the second, in its second life just
        // as in its first.
        Step(1, 0.25f);
        barrel.Play(nullptr); // the frame in which it is spawned counts
        AmmoAbility* dart = barrel.GetEntity()->ammoAbility;
        Step(1, 0.25f);
        EXPECT_TRUE(IsLive(dart));
        Step(1, 0.25f);
        EXPECT_FALSE(IsLive(dart));
        EXPECT_EQ(TakePlayed(), "end ");
    }
}

TEST_F(TreeTest, ABulletKnowsWhoCalledItsBarrelAsLongAsItLives) {
    auto* spark = New<ParticleLeaf>();
    spark->SetObject(pool);
    spark->onEmit = New<FProcedure>();
    spark->durationValue = 1;
    spark->Construct();
    // The leaf is built by hand here, without a template, so its duration is set first and the
    // steps to Init are called one by one.
    spark->CreateTimer();
    spark->Init();

    const Ref<FBarrelProbeContext> barrel = MakeRef<FBarrelProbeContext>();
    const Ref<FFrameProbeContext> machine = MakeRef<FFrameProbeContext>();
    machine->frame = 4;
    barrel->SetParent(machine);
    // Spawned takes a copy of the machine's context. That is why the caller still says frame 4
    // after the barrel has dropped its parent and the machine has gone on to frame 5.
    spark->Spawned(barrel);
    barrel->SetParent(nullptr); // the barrel goes on to its next shot
    machine->frame = 5;
    const auto* caller = Cast<FFrameProbeContext>(spark->GetAmmoContext()->GetCreatorParent());
    ASSERT_TRUE(caller);
    EXPECT_EQ(caller->frame, 4);
    spark->Clear();
    EXPECT_EQ(spark->GetAmmoContext()->GetCreatorParent(), nullptr);

    const Ref<FProbeContext> plain = MakeRef<FProbeContext>();
    barrel->SetParent(plain);
    spark->Spawned(barrel);
    EXPECT_EQ(spark->GetAmmoContext()->GetCreatorParent(), plain) << "one that cannot be copied is asked itself";
    spark->Clear();
}

TEST_F(TreeTest, AReplacementPicksItsAmmoByRank) {
    std::vector<Ptr<AmmoAbility>> ranks;
    for (int i = 0; i < 3; ++i) ranks.push_back(&MakeTemplate("ranked").Add<AmmoAbility>());
    AmmoAbility* plain = &MakeTemplate("plain").Add<AmmoAbility>();
    AmmoReplaceAffixLeaf replace;
    replace.affixData = {plain, ranks};
    auto* rank = New<FloatAttributeLeaf>();
    // Adding the same attribute twice must count once. With 1.9 a sum would be 3.8 and give the
    // third rank, where the first is expected.
    replace.AddPortElement(rank, nullptr);
    replace.AddPortElement(rank, nullptr);
    // Ranks count from 1 and the fraction is cut off, so 1.9 gives the first and 3 the third.
    // Below 1 or above the number of ranks the plain ammo is used.
    for (const auto& [value, expected] :
         {std::pair<float, AmmoAbility*>(0, plain), {1.9f, ranks[0]}, {3, ranks[2]}, {4, plain}}) {
        rank->SetValue(value);
        EXPECT_EQ(replace.GetAmmoClass(), expected) << value;
    }
}

// The level runs from 0 to one less than stackMax, so a maximum of 3 gives 1, 2 and again 2, with
// "suffice" at each refresh that reaches or keeps the top. A step of 9 under a maximum of 5 is cut
// to 4. Reducing 2 by 5 ends at 0 and takes the buff off its target, while a reduction at level 0
// plays no hook.
TEST_F(TreeTest, ABuffStacksSufficesReducesAndLeaves) {
    struct Case {
        const char* stack;
        /// What happens to it: r for a refresh, - for a reduction.
        const char* steps;
        const char* expected;
    };
    const Case cases[] = {
        {R"({"stackMax": 3, "stackStep": 1, "reduceStep": 5})", "rrr-",
         "stack refresh |1 stack suffice refresh |2 stack suffice refresh |2 reduce - defect |0 "},
        {R"({"stackMax": 1, "stackStep": 1})", "r-", "stack suffice refresh |0 |0 "},
        {R"({"stackMax": 5, "stackStep": 9, "reduceStep": 1})", "r-", "stack suffice refresh |4 reduce |3 "},
        {"{}", "r-", "refresh |0 |0 "},
    };
    for (const Case& c : cases) {
        const ContentFolder content;
        std::string hooks, notes;
        for (const char* hook : {"affect", "stack", "suffice", "refresh", "reduce", "defect"}) {
            // Each hook adds a setting that starts with a comma, because it follows the stack
            // settings, and a child node of the same name that notes it.
            hooks += Concat(", \"", hook, "Procedure\": [\"#", hook, "\"]");
            notes +=
                Concat(notes.empty() ? "" : ", ", "{\"name\": \"", hook, R"(", "components": [{"type": "Note"}]})");
        }
        content.Write("curse.json", Concat(R"({"components": [{"type": "AmmoAbility"}, {"type": "ActorPoolEntry"},
            {"type": "Curse", "stack": )",
                                           c.stack, hooks, "}], \"children\": [", notes, "]}"));
        auto* curse = static_cast<Curse*>(
            SpawnEntity(Assets::Load<AmmoAbility>("curse.json"), FTransform(), nullptr, nullptr)->GetBuffObject());
        ASSERT_TRUE(curse);
        CurseLeaf& leaf = *curse->GetLeaf();
        leaf.AddAffix(New<NotingAffix>());
        auto& target = Node::Make("target").Add<SkillRootBranch>();
        leaf.SetTarget(&target, nullptr);
        leaf.SetTarget(&target, nullptr);
        EXPECT_EQ(TakePlayed(), "+ affect ") << "once for a target";

        for (const char* step = c.steps; *step; ++step) {
            if (*step == 'r')
                curse->Refresh();
            else
                leaf.stacking->Reduce(nullptr);
            played += Concat("|", curse->GetStack(), " ");
        }
        EXPECT_EQ(TakePlayed(), c.expected) << c.stack;

        BuffStackObserver observer;
        // In the first case the reduction had taken the buff off its target. The text expected
        // below is the same for all cases, so this refresh has to make it affect the target again.
        curse->Refresh();
        EXPECT_EQ(observer.GetValue(MakeRef<FProbeContext>(&leaf)), static_cast<float>(curse->GetStack()));
        TakePlayed();
        leaf.SetTarget(nullptr, nullptr);
        EXPECT_EQ(TakePlayed(), "- defect ");

        // Ruin parks the buff, and the spawn after it takes the same one out of the pool, so the
        // old pointers show the state of the new life.
        curse->ammoAbility->Ruin();
        SpawnEntity(Assets::Load<AmmoAbility>("curse.json"), FTransform(), nullptr, nullptr);
        EXPECT_EQ(curse->GetStack(), 0) << "the next life begins without levels";
        EXPECT_TRUE(leaf.GetAffixes().empty());
    }
}

// One template holds a ticker, a movement, a muzzle and a builder, and each field of the barrel
// takes the component of the type it needs from it. Parts that no field names stay null.
TEST_F(TreeTest, ABarrelSourceGathersWhatItsPartsSay) {
    const ContentFolder content;
    content.Write("parts.json", R"({"components": [
        {"type": "PeriodTickerSourceBranch", "ticker": {"duration": 2}},
        {"type": "BulletMovementSourceBranch", "movement": {"emitSpeed": -1, "high": {"emitSpeed": 5}}},
        {"type": "ArcMuzzleSourceBranch", "arc": {"angle": 10}},
        {"type": "BulletBuilderSourceBranch", "bulletBuilder": {"emit": ["#later"]}}],
        "children": [{"name": "later", "components": [{"type": "NoteSource"}]}]})");
    content.Write("ammo.json", R"({"components": [{"type": "AmmoAbility"}]})");
    content.Write("barrel.json", R"({"components": [{"type": "BulletBarrelSourceBranch", "ammoTicker": "parts.json",
        "movement": "parts.json", "builders": ["parts.json"], "barrelDefineData": {"type": "FBulletBarrelDefine",
        "ammoClass": "ammo.json", "localMuzzle": "parts.json", "localMuzzleRotator": [0, 0, 90]}}]})");
    LogCapture log;
    auto* source = Assets::Load<BulletBarrelSourceBranch>("barrel.json");
    ASSERT_TRUE(source) << log.GetText();
    source->LoadData();
    EXPECT_EQ(log.GetErrors(), "");
    FBulletBarrelDefineBase& define = *source->barrelDefineData;
    EXPECT_EQ(define.GetAmmoClass(), Assets::Load<AmmoAbility>("ammo.json"));
    EXPECT_EQ(define.ammoTickerData->duration, 2);
    EXPECT_EQ(define.movementData->RandEmitSpeed(), -1) << "a negative speed is never drawn";
    EXPECT_EQ(define.penetrateData, nullptr);
    EXPECT_EQ(define.machineData, nullptr);
    ASSERT_EQ(define.builderList.size(), 1u);
    // A turn of 90 degrees about the z axis carries the x direction to y.
    EXPECT_NEAR((define.GetLocalMuzzleRotation() * Vec3(1, 0, 0)).y, 1, 1e-5);
    EXPECT_EQ(define.GetLocalMuzzle(), nullptr) << "muzzle sources are loaded by those who use them";
    // The define keeps the source of the muzzle, and GetLocalMuzzle returns null until that source
    // has been loaded.
    define._localMuzzle->LoadData();
    EXPECT_TRUE(define.GetLocalMuzzle());
}

} // namespace Zorvan::Game
