/*
 * Follows ammo from spawning through its hooks to the pool and back, above all where a life ends
 * early, twice or in the middle of a call. Fixture helpers write templates, spawn them directly or
 * through a barrel, and attach a ticker. Ruin parks an object and does not destroy it, so the
 * tests go on using old pointers and compare them with what is spawned next. Hooks and affixes
 * write to the shared played text, where "+" means that a target was taken on and "-" that it was
 * let go.
 */
#include "ContentFolder.h"
#include "Frames.h"
#include "TestAmmo.h"
#include "tree/emitter/Barrel.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

namespace {

/// Ammo from small templates, and a barrel that fires it.
class AmmoLifeTest : public TreeTest {
protected:
    ContentFolder content;

    AmmoLifeTest() {
        TakePlayed();
        Write("dart.json", R"("Dart": {"targets": 2, "duration": 1})");
        Write("curse.json", R"("Curse": {})");
    }
    void Write(const char* file, const char* root) {
        // The argument is a piece of JSON, a quoted name and its settings, without braces of its
        // own. The pool entry in each template is what lets an ammo be parked and used again.
        content.Write(file, Concat(R"({"AmmoAbility": {}, "ActorPoolEntry": {}, )", root, "}"));
    }
    static AmmoAbility* Spawn(const char* file, Node* slot = nullptr) {
        return SpawnEntity(Assets::Load<AmmoAbility>(file), FTransform(), slot, nullptr);
    }
    // The cast is unchecked, so the barrel has to fire a template with a Dart.
    static Dart& Fire(BarrelLeaf& barrel, FProbe* probe = nullptr) {
        barrel.Play(probe);
        return *static_cast<Dart*>(barrel.GetEntity());
    }
    /// Lets a ticker drive an ammo, and notes its hooks.
    static PeriodTickerLeaf& Drive(ParticleLeaf& ammo, float duration, float period) {
        auto* ticker = NewFor<PeriodTickerNativeLeaf>(&ammo);
        ticker->tickerData = New<FPeriodTickerData>();
        ticker->tickerData->duration = duration;
        ticker->tickerData->period = period;
        ticker->Construct();
        ticker->Init();
        NoteHook(ticker->onFinish, "finish");
        // The same ticker is set twice and must still be connected once. The tests below expect a
        // single "finish ", which a double connection would break.
        ammo.SetAffector(ticker);
        ammo.SetAffector(ticker);
        return *ticker;
    }
};

} // namespace

TEST_F(AmmoLifeTest, AnAmmoThatIsFinishedEarlyEndsOnce) {
    Dart& dart = Fire(MakeBarrel(*pool, "dart.json"));
    // The dart is not ruined when it finishes, so its timer could still run. Eight frames of 0.25
    // s go past its duration of 1 second and must not bring a second end.
    dart.GetLeaf()->ruins = false;
    dart.Finish();
    EXPECT_EQ(TakePlayed(), "end ");
    EXPECT_EQ(PlayedByFrame(8, 0.25f), "");
}

TEST_F(AmmoLifeTest, TheFinishHookPlaysOnceHoweverTheLifeEnds) {
    for (const bool isCutShort : {false, true}) {
        auto* leaf = Spawn("curse.json")->GetBuffObject()->GetLeaf();
        // The 2 seconds stepped below go well past the duration of 0.5 s, so in the case that is
        // cut short a ticker still running would have time to finish again.
        Drive(*leaf, 0.5f, 0);
        leaf->Spawned(nullptr);
        if (isCutShort) leaf->Finish(nullptr);
        Step(8, 0.25f);
        EXPECT_EQ(TakePlayed(), "finish ") << isCutShort;
    }
}

// The first tick comes within Spawned, before the buff takes on a target. Its handler finishes the
// buff, so the affix notes neither "+" nor "-".
TEST_F(AmmoLifeTest, ABuffThatItsFirstTickEndsAffectsNobody) {
    Step(1, 0.25f);
    BuffLeaf* leaf = Spawn("curse.json")->GetBuffObject()->GetLeaf();
    leaf->AddAffix(New<NotingAffix>());
    Drive(*leaf, 1, 0.5f).onTick->Native().Add([leaf](FProbe* probe) { leaf->Finish(probe); });
    leaf->Spawned(nullptr);
    EXPECT_EQ(TakePlayed(), "finish ");
}

TEST_F(AmmoLifeTest, ABuffThatItsFirstTickRuinsWhileItIsHeldDoesNothingMore) {
    // This frame of 0.25 s holds five periods of 0.05 s. Once the first tick has ruined the buff,
    // the other ticks, the finish hook and the target all have to be left out.
    Step(1, 0.25f);
    AmmoAbility* curse = Spawn("curse.json");
    BuffLeaf* leaf = curse->GetBuffObject()->GetLeaf();
    leaf->AddAffix(New<NotingAffix>());
    Drive(*leaf, 1, 0.05f).onTick->Native().Add([curse](FProbe*) {
        played += "tick ";
        curse->Ruin();
    });
    // While it is held the object is not handed out again, so Spawned can return through a leaf
    // that has been ruined under it.
    curse->WhileHeld([&] { leaf->Spawned(nullptr); });
    EXPECT_EQ(TakePlayed(), "tick ");
}

TEST_F(AmmoLifeTest, ABuffThatIsRuinedFromOutsideLetsGoOfItsTarget) {
    auto& target = Node::Make("target").Add<SkillRootBranch>();
    // The affix is added again in the second life because a parked buff keeps none. If the old one
    // had stayed, its marks would appear twice.
    for (int life = 0; life < 2; ++life) {
        AmmoAbility* curse = Spawn("curse.json");
        curse->GetBuffObject()->GetLeaf()->AddAffix(New<NotingAffix>());
        curse->GetBuffObject()->SetAffectTarget(&target, nullptr);
        curse->Ruin();
        EXPECT_EQ(TakePlayed(), "+ - ") << life;
    }
}

// Ruin reaches objects at any depth: two hang on a slot below the carrier and one hangs on the
// second of them. They also leave the slot, so the carrier does not bring them along when it is
// used again.
TEST_F(AmmoLifeTest, WhatHangsOnAnObjectEndsWithIt) {
    AmmoAbility* carrier = Spawn("dart.json");
    Node& slot = Node::Make("slot", &carrier->GetNode());
    AmmoAbility* first = Spawn("curse.json", &slot);
    AmmoAbility* second = Spawn("curse.json", &slot);
    AmmoAbility* below = Spawn("dart.json", &second->GetNode());
    carrier->Ruin();
    EXPECT_FALSE(IsLive(first) || IsLive(second) || IsLive(below));
    EXPECT_EQ(slot.GetChildCount(), 0);
}

// The dart has two targets, so the second Enter ends it while it is held. Until the hold is over
// it keeps its count of 2, ignores a further Enter and makes the barrel use another object. After
// that it is handed out again with a count of 0.
TEST_F(AmmoLifeTest, AHeldObjectKeepsItsStateAndIsNotHandedOut) {
    BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
    Dart& dart = Fire(barrel);
    dart.Enter();
    dart.WhileHeld([&] {
        dart.Enter();
        EXPECT_FALSE(IsLive(dart.ammoAbility));
        EXPECT_EQ(dart.GetLeaf()->GetPenetrateNum(), 2);
        EXPECT_NE(&Fire(barrel), &dart);
        dart.Enter();
    });
    EXPECT_EQ(TakePlayed(), "end ");
    EXPECT_EQ(&Fire(barrel), &dart);
    EXPECT_EQ(dart.GetLeaf()->GetPenetrateNum(), 0);
}

TEST_F(AmmoLifeTest, AnObjectWhoseClearThrowsIsParkedAllTheSame) {
    class Stubborn : public Branch {
        ZORVAN_CLASS(Stubborn, Branch)
    public:
        void Clear(FProbe*) override { throw std::runtime_error("no"); }
    };
    // The component is added to the loaded template, so the copy spawned next carries it.
    Assets::Load<AmmoAbility>("dart.json")->GetNode().Add<Stubborn>();
    AmmoAbility* dart = Spawn("dart.json");
    EXPECT_THROW(dart->Ruin(), std::runtime_error);
    // Getting the same object back proves that it was parked although the exception went on to the
    // caller.
    EXPECT_EQ(Spawn("dart.json"), dart);
}

TEST_F(AmmoLifeTest, AnObjectBelowASwitchedOffNodeSaysSo) {
    Node& slot = Node::Make("slot");
    slot.SetActive(false);
    LogCapture log;
    EXPECT_EQ(Spawn("dart.json", &slot), nullptr);
    EXPECT_NE(log.GetErrors().find("switched off"), std::string::npos);
}

// One barrel fires each generation and the shot before it is the cause. The parent is ruined after
// its child is checked, so later children come from used objects and would show a cause left over
// from an earlier life.
TEST_F(AmmoLifeTest, ShotsThatAnAmmoFiresThroughItsOwnBarrelKnowTheirCause) {
    BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
    Dart* parent = &Fire(barrel);
    for (int generation = 0; generation < 4; ++generation) { // from the second on, out of the pool
        FAmmoProbeContext* cause = parent->GetLeaf()->GetAmmoContext();
        Dart& child = Fire(barrel, cause);
        EXPECT_EQ(child.GetCreator()->GetParent(), cause) << generation;
        EXPECT_EQ(child.GetLeaf()->GetAmmoContext()->GetCreator(), child.GetCreator());
        parent->ammoAbility->Ruin();
        parent = &child;
    }
}

TEST_F(AmmoLifeTest, AnAmmoForgetsItsCauseOnlyAtTheEndOfItsLife) {
    FAmmoProbeContext* cause = Fire(MakeBarrel(*pool, "dart.json")).GetLeaf()->GetAmmoContext();
    Dart& dart = Fire(MakeBarrel(*pool, "dart.json"), cause);
    FAmmoProbeContext* context = dart.GetLeaf()->GetAmmoContext();
    // The capture replaces the live cause with a copy. Clearing the context drops that copy and
    // the live one is seen again, while Ruin cuts the link to the cause altogether.
    context->CaptureCreatorParent();
    EXPECT_NE(context->GetCreatorParent(), cause) << "a copy";
    context->Clear();
    EXPECT_EQ(context->GetCreatorParent(), cause);
    dart.ammoAbility->Ruin();
    EXPECT_EQ(context->GetParent(), nullptr);
}

TEST_F(AmmoLifeTest, ABarrelInAnEmitHookFiresWhereTheShotBegan) {
    BarrelLeaf& flash = MakeBarrel(*pool, "curse.json");
    BarrelLeaf& barrel = MakeBarrel(*pool, "dart.json");
    barrel.onEmit = New<FProcedure>();
    // The inner barrel is played as a spell of the hook and has no muzzle position of its own set
    // here. It takes the place from the shot that called it.
    barrel.onEmit->AddSpell(&flash);
    barrel.worldMuzzlePosition = {3, 4, 0};
    barrel.Play(nullptr);
    EXPECT_EQ(flash.GetEntity()->GetNode().GetPosition(), Vec3(3, 4, 0));
}

// No class of the tests takes part: the barrel, its ammo and the bullet come from templates, and
// the last phase is called by its name as content would do it.
TEST_F(AmmoLifeTest, ContentAloneMakesABarrelAndABulletAndCallsItsPhases) {
    Write("plain.json", R"("BulletConcreteBranch": {})");
    Write("gun.json", R"("SonicBranch": {}, "BarrelConcreteBranch": {"ammoClass": "plain.json"})");
    auto* gun = Spawn("gun.json")->Get<BarrelBranch>();
    gun->Play();
    auto* bullet = Cast<BulletBranch>(gun->GetLeaf()->GetEntity());
    ASSERT_TRUE(bullet);
    bullet->Enter();
    CallByName(*bullet, "Finish", {});
    EXPECT_TRUE(bullet->GetLeaf()->IsFinished());
}

} // namespace Zorvan::Game
