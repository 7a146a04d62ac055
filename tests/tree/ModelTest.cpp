/*
 * Checks how a model deals with touch, targets and animation. Figures are spawned as items from
 * content files, and listeners write what they hear to a shared text. The tests then step the
 * frames and compare that text, so they pin down both the order of events and the frame in which
 * they come. The collision tests also check how a model is found from a collider. The animation
 * tests follow a body through several lives, in which its clips, layer and bound listeners have to
 * hold up.
 */
#include "ContentFolder.h"
#include "TreeTest.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorController.h"
#include "engine/physics/Collider.h"
#include "tree/item/Item.h"
#include "tree/model/AnimateAffector.h"
#include "tree/model/AnimationNotify.h"
#include "tree/model/CollisionNotify.h"
#include "tree/model/TargetBehavior.h"

namespace Zorvan::Game {

namespace {

class FigureLeaf : public SkillModelLeaf {
    ZORVAN_CLASS(FigureLeaf, SkillModelLeaf)
public:
    // The animator leaf exists from the start, so that content can fill it before Construct sets
    // it up.
    FigureLeaf() { animatorPtr = New<AnimatorLeaf>(); }
    void Construct() override {
        SkillModelLeaf::Construct();
        ConstructAnimator();
    }
};

/// A body as the game makes them: the branch leads its leaf through its life.
class Figure : public Concrete<SkillModelBranch, FigureLeaf> {
    ZORVAN_CLASS(Figure, Concrete<SkillModelBranch, FigureLeaf>)
public:
    void Init(FProbe* probe) override {
        SkillModelBranch::Init(probe);
        leaf->Init(probe);
    }
    void Clear(FProbe* probe) override { leaf->Clear(probe); }
};
ZORVAN_REGISTER(Figure);

Figure& Spawn(const char* file, Vec3 position = Vec3(0)) {
    ItemAbility* item =
        ItemSourceChunk::SpawnItem(Assets::Load<ItemAbility>(file), FTransform(position), nullptr, nullptr, nullptr);
    auto* figure = item->Get<Figure>();
    // The content names no root model, so it is set here after each spawn. A reused item gets the
    // same figure again.
    item->skillModelRoot = figure;
    return *figure;
}

} // namespace

TEST_F(TreeTest, ABodyHearsWhoTouchesIt) {
    ContentFolder content;
    content.Write("imp.json", R"({"components": [{"type": "ItemAbility"}, {"type": "ItemBranch"}, {"type": "Figure"},
        {"type": "CircleCollider", "trigger": true}, {"type": "Collision2DNotify", "skillModel": "#"}]})");
    Figure& imp = Spawn("imp.json");
    // Makes a listener that tells a touched model from a thing without one. `what` is captured by
    // value because the listener outlives this call. The cast is used unchecked, so the probe has
    // to be a collision probe.
    auto note = [](const char* what) {
        return [what](FProbe* probe) {
            SkillModelBranch* target = Cast<FCollisionProbeContext>(probe)->targetModelBranch.Get();
            played += std::string(what) + (target ? " a model, " : " a thing, ");
        };
    };
    imp.GetLeaf()->onEnter->NativeData().Add(note("enter"));
    imp.GetLeaf()->onReceive->NativeData().Add(note("receive"));
    imp.GetLeaf()->onExit->NativeData().Add(note("exit"));

    Node& wall = Node::Make("wall");
    wall.Add<BoxCollider>();
    Step(2);
    // The wall has no model, so there is an enter but no receive. A touch by another model brings
    // both.
    EXPECT_EQ(TakePlayed(), "enter a thing, ");
    // The first imp is still alive, so this is a second object. It has no listeners, and the notes
    // come from the first imp alone.
    Figure& other = Spawn("imp.json");
    Step(2);
    EXPECT_EQ(TakePlayed(), "enter a model, receive a model, ");
    other.GetNode().SetPosition(Vec3(9, 0, 0));
    Step(2);
    EXPECT_EQ(TakePlayed(), "") << "leaving is for subclasses of the notify";
    // With the notify switched off, the same return that would count as a new touch goes unheard.
    imp.Get<Collision2DNotify>()->SetEnabled(false);
    other.GetNode().SetPosition(Vec3(0));
    Step(2);
    EXPECT_EQ(TakePlayed(), "");
}

TEST_F(TreeTest, TheModelBehindAColliderIsFound) {
    ContentFolder content;
    content.Write("imp.json",
                  R"({"components": [{"type": "ItemAbility"}, {"type": "ItemBranch"}, {"type": "Figure"}]})");
    Figure& imp = Spawn("imp.json");
    Chunk* owner = imp.GetOwner();

    Node& hand = Node::Make("hand", &imp.GetNode());
    auto& collider = hand.Add<BoxCollider>();
    // The hand has no model on itself or below it, so the search goes up to the imp.
    EXPECT_EQ(SkillModelBranch::GetColliderModel(collider), &imp);
    EXPECT_EQ(SkillModelBranch::GetColliderChunk(collider), owner);
    // A child without a model comes first, to show that the search goes on to the next child.
    Node::Make("empty", &hand);
    auto& ring = Node::Make("ring", &hand).Add<Figure>();
    EXPECT_EQ(SkillModelBranch::GetColliderModel(collider), &ring) << "a child comes before the parent";

    auto& picture = Node::Make("picture");
    auto& far = picture.Add<BoxCollider>();
    EXPECT_EQ(SkillModelBranch::GetColliderModel(far), nullptr);
    EXPECT_EQ(SkillModelBranch::GetColliderChunk(far), nullptr);
    // This node is not part of the imp's tree. The link runs through the notify's executor, whose
    // object leads back to the model.
    picture.Add<AnimationNotify>().GetExecutor()->SetObject(imp.GetSkillRootObject());
    EXPECT_EQ(SkillModelBranch::GetColliderModel(far), &imp);
    EXPECT_EQ(SkillModelBranch::GetColliderChunk(far), owner);
}

TEST_F(TreeTest, ALostTargetIsReportedOnceAlsoIfNewOnesAreNot) {
    auto* target = New<TargetBehaviorLeaf>();
    target->unwatchDelegate = [](FProbe*) { played += "lost "; };
    // Only the delegate for losing a target is set. The first null after this reports the loss,
    // and the second finds no target to lose.
    target->SetTarget(GameModeRootBranch::Get(), nullptr);
    for (int i = 0; i < 2; ++i) target->SetTarget(nullptr, nullptr);
    EXPECT_EQ(TakePlayed(), "lost ");
}

TEST_F(TreeTest, EachLifeOfABodyBeginsWithItsOwnClipsAndAddsNoLayer) {
    ContentFolder content;
    content.Write("moves.json", R"({"type": "StateController", "states": [
        {"name": "Stand", "clip": {"length": 1}}, {"name": "Strike", "clip": {"length": 2}}]})");
    auto& player = Node::Make("body").Add<Animator>();
    player.SetController(Assets::Load<AnimatorController>("moves.json"));
    auto* animator = pool->NewLeaf<AnimatorLeaf>();
    animator->playerObject = &player;

    // Puts a layer over the controller from the content, so that clips can be exchanged for this
    // body alone.
    animator->InitOverrider();
    const AnimatorController* layer = player.GetController();
    // A copy of the list, taken before the exchange, since the layer's own list changes below.
    const std::vector<AnimationClip*> own = layer->GetClips();
    animator->SetAnimation("Stand", own[1]);
    ASSERT_EQ(layer->GetClip(0), own[1]);
    // Run again as at the start of a new life: "Stand" gets its first clip back, and the player
    // keeps the same layer instead of getting one on top.
    animator->InitOverrider();
    EXPECT_EQ(layer->GetClip(0), own[0]);
    EXPECT_EQ(player.GetController(), layer);
}

TEST_F(TreeTest, AnAnimationLeadsItsAffectorsThroughEveryLife) {
    ContentFolder content;
    // The state takes its speed from the parameter, which is 1 here and set to 2 by the figure in
    // spark.json. The events at 0.1 to 0.5 seconds therefore come within 0.25 seconds of play.
    content.Write("moves.json", R"({"type": "StateController", "parameters": {"speed": 1}, "states": [
        {"name": "Burst", "speed": "speed", "clip": {"length": 1, "events": [
            {"time": 0.1, "call": "NotifyPlay"}, {"time": 0.2, "call": "NotifyStart"},
            {"time": 0.3, "call": "NotifyTickIndex", "with": 3}, {"time": 0.4, "call": "NotifyTick"},
            {"time": 0.5, "call": "NotifyFinish"}]}}]})");
    content.Write("spark.json",
                  R"({"components": [{"type": "ItemAbility"}, {"type": "ItemBranch"}, {"type": "ActorPoolEntry"},
        {"type": "Animator", "controller": "moves.json"}, {"type": "AnimationNotify"},
        {"type": "Figure", "animationArgument": {"animator": "#", "floatParameters": [{"key": "speed", "value": 2}]}}]})");
    Figure& spark = Spawn("spark.json");
    AnimatorLeaf* animator = spark.GetAnimator();
    AnimationNotify* notify = spark.GetAnimationNotify();
    ASSERT_TRUE(notify && animator->playerObject);

    AnimationClip* clip = animator->GetAnimation("Burst");
    ASSERT_TRUE(clip);
    EXPECT_FALSE(AnimateAffectorBranch::HasStopNotify(*clip));
    // The clip has no stop event of its own, so one is added. The affector's stop hook below
    // depends on it.
    AnimateAffectorBranch::AddStopNotify(*clip);
    EXPECT_TRUE(AnimateAffectorBranch::HasStopNotify(*clip));

    auto* affector = New<AnimateAffectorNativeLeaf>();
    affector->SetObject(&spark);
    affector->Construct();
    affector->BindExecutor(animator, notify);
    std::pair<FProcedure*, const char*> hooks[] = {{affector->onPlay, "play "},
                                                   {affector->onStart, "start "},
                                                   {affector->onFinish, "finish "},
                                                   {affector->onStop, "stop "}};
    // `name = name` copies the pointer into the listener, which is played long after the loop
    // variable is gone.
    for (const auto& [hook, name] : hooks) hook->NativeData().Add([name = name](FProbe*) { played += name; });
    // Both kinds of tick arrive here: the one with an index gives 3, the one without gives -1.
    notify->GetExecutor()->InitTickEvent().Add(
        [](FProbe* probe) { played += std::to_string(Cast<FNotifyProbeContext>(probe)->indexValue) + " "; });
    Step(5, 0.25f);
    EXPECT_EQ(TakePlayed(), "") << "bound listeners count from the next life on";

    auto* item = static_cast<ItemAbility*>(spark.GetOwner());
    for (int life = 0; life < 2; ++life) {
        item->Ruin();
        // The same figure comes back from the pool, so the affector and the listeners bound above
        // stay in use through both lives.
        EXPECT_EQ(&Spawn("spark.json"), &spark);
        animator->RefreshAll();
        // Added in the first life alone. It plays with the play event and is then dropped, so the
        // second life does not hear it.
        if (life == 0) notify->GetExecutor()->AddSpell(New<NotingSpell>("once"));
        // 0.25 seconds at speed 2 cover 0.5 seconds of the clip, which takes in the five events up
        // to the finish at 0.5 but not the stop.
        Step(1, 0.25f);
        EXPECT_EQ(TakePlayed(), life == 0 ? "play once start 3 -1 finish " : "play start 3 -1 finish ")
            << "at double speed";
        animator->Pause();
        EXPECT_TRUE(animator->IsPaused());
        // One second passes while paused. Unpaused, the clip would have run past its end and the
        // stop would be heard here.
        Step(4, 0.25f);
        animator->Resume();
        EXPECT_EQ(TakePlayed(), "");
        // Another 0.25 seconds bring the clip from 0.5 to 1, its full length, and the added stop
        // event fires.
        Step(1, 0.25f);
        EXPECT_EQ(TakePlayed(), "stop ");
    }
}

} // namespace Zorvan::Game
