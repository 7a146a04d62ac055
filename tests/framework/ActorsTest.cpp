/*
 * Exercises the actor layer frame by frame: controllers that possess pawns, the pausing game,
 * chained movement behaviours, a trigger that collects actors, and a queue of timed states. A step
 * without arguments lasts 0.02 s, and most expected numbers follow from that. The queue tests
 * share one fixture, whose Play updates the queue by hand before each step.
 */
#include "Authoring.h"
#include "SceneTest.h"
#include "engine/physics/Collider.h"
#include "framework/actors/ActorCollector.h"
#include "framework/actors/Behaviour.h"
#include "framework/actors/ControlStateQueue.h"
#include "framework/actors/GameInstance.h"
#include "framework/movement/AerospaceController2D.h"
#include "framework/movement/AerospaceMovement2D.h"

namespace Zorvan::Runtime {

TEST_F(SceneTest, AControllerTakesPossessionOfAPawn) {
    struct Will : Controller {
        ZORVAN_CLASS(Will, Controller)
    public:
        bool isLinked = false;
        // Reads the link back through the pawn, so the flag is set only if both directions are
        // joined before this hook is called.
        void OnPossess() override { isLinked = GetPawn()->GetController() == this; }
    };
    Node& node = Node::Make("hero");
    auto& movement = node.Add<TranslateMovement>();
    Pawn& pawn = node.Add<Pawn>();
    EXPECT_EQ(pawn.GetMovement(), &movement);
    Will& will = Node::Make("player").Add<Will>();
    will.Possess(pawn);
    EXPECT_TRUE(will.isLinked);
}

TEST_F(SceneTest, AnInputAxisSteersAPawn) {
    Node& ship = Node::Make("ship");
    auto& movement = ship.Add<AerospaceMovement2D>();
    auto& controller = Node::Make("player").Add<AerospaceController2D>();
    controller.Possess(ship.Add<Pawn>());
    Step(5);
    EXPECT_EQ(ship.GetPosition(), Vec3(0));
    controller.inputAxis = {0, 1};
    Step(5);
    // Five frames of 0.02 s make 0.1 s, so the axis moves the ship by one unit a second.
    EXPECT_NEAR(ship.GetPosition().y, 0.1f, 1e-5f);
    controller.inputAxis = {0, 0};
    movement.MoveTo({-1, 0}, 1);
    movement.MoveTo({1, 0}, 1); // the last order counts
    Step(100);
    EXPECT_NEAR(ship.GetPosition().x, 1, 0.06f);
}

TEST_F(SceneTest, TheGameStopsItsClock) {
    struct Game : GameInstance {
        ZORVAN_CLASS(Game, GameInstance)
    };
    GameInstance::Pause(); // also before there is a game
    EXPECT_EQ(Time::GetScale(), 0);
    Game* game = GameInstance::New<Game>();
    // The pause asked for before the game existed is not carried over into the new one.
    EXPECT_FALSE(game->IsPaused());
    GameInstance::Pause();
    EXPECT_TRUE(game->IsPaused());
    GameInstance::Resume();
    EXPECT_FALSE(game->IsPaused());
    EXPECT_EQ(Time::GetScale(), 1);
    GameMode& mode = Node::Make("mode").Add<GameMode>();
    // Mode, player and game are linked by hand here, before the mode is asked for without naming
    // any of them.
    auto* player = NewOwned<Player>(game);
    player->gameMode = &mode;
    game->players = {player};
    EXPECT_EQ(GameMode::GetInstance(), &mode);
}

TEST_F(SceneTest, BehavioursFollowEachOther) {
    Node& node = Node::Make("guard");
    auto& guard = node.Add<TranslateMovement>();
    auto* there = New<MoveToBehaviour>();
    auto* back = New<MoveToBehaviour>();
    there->target = Vec3(1, 0, 0);
    there->speed = back->speed = 5; // 0.1 a frame
    // The chain is joined in both directions: next is followed when a behaviour ends, previous
    // when Backward is called.
    there->next = back;
    back->previous = there;
    back->loop = true;

    there->Execute(guard);
    Step(5);
    there->Pause(guard);
    Step(5);
    const float paused = node.GetPosition().x;
    // Five frames at 0.1 bring the guard to about 0.5. Had the pause not held, the five frames
    // after it would have brought it to about 1, outside these limits.
    EXPECT_GT(paused, 0.3f);
    EXPECT_LT(paused, 0.7f);
    EXPECT_TRUE(there->IsAvailable());
    there->Execute(guard);
    // About five frames finish the way to 1, then the chain moves on by itself and the rest
    // already belongs to the way back.
    Step(10);
    EXPECT_FALSE(there->IsAvailable());
    EXPECT_TRUE(back->IsAvailable());
    Step(20);
    EXPECT_NEAR(node.GetPosition().x, 0, 0.051f);
    EXPECT_TRUE(back->IsAvailable()); // a loop never ends by itself
    back->Backward(guard, true);
    EXPECT_FALSE(back->IsAvailable());
    EXPECT_TRUE(there->IsAvailable());
    there->Break(guard);
    Step(5);
    // Going backward sends the guard towards 1 again, but the break stops it after about one frame
    // of 0.1; without it five frames would give 0.5.
    EXPECT_NEAR(node.GetPosition().x, 0.1f, 0.06f);
}

TEST_F(SceneTest, ACollectorKeepsTheActorsInsideIt) {
    Node& node = Node::Make("radar");
    Node& example = Node::Make("example", &node);
    example.Add<Pawn>();
    node.Add<BoxCollider>().SetTrigger(true);
    // The reference "example" is resolved by node name to the pawn below the radar, and the null
    // entry has to be tolerated. The example has no collider, so it is not collected itself.
    auto& radar = Author<ActorCollector>(node, R"({"actorTypes": [null, "example"]})");
    std::string heard;
    radar.onCollect.AddListener([&](Actor* actor) { heard += "+" + actor->GetNode().name; });
    radar.onRemove.AddListener([&](Actor* actor) { heard += "-" + (actor ? actor->GetNode().name : "none"); });

    auto make = [](const char* name) -> Node& {
        Node& made = Node::Make(name);
        made.Add<BoxCollider>();
        return made;
    };
    Node& hero = make("hero");
    hero.Add<CircleCollider>();
    hero.Add<Pawn>();
    Node& ghost = make("ghost");
    Pawn& soul = ghost.Add<Pawn>();
    Node& stone = make("stone");
    Step();
    // The hero has two colliders and is told once for each, yet it is held once, which is why the
    // size is 2. The stone has a collider but no actor and is passed over.
    EXPECT_EQ(heard, "+hero+hero+ghost");
    EXPECT_EQ(radar.GetCollectedActors().size(), 2u);

    heard.clear();
    // Only the component goes; its node and collider stay inside the trigger. The removal is
    // therefore told with a null actor, and listeners have to cope with that.
    soul.Destroy();
    Step();
    stone.SetPosition(Vec3(9)); // was never collected, but shows that the soul is gone
    Step();
    hero.SetPosition(Vec3(9));
    Step();
    // The hero leaves with both colliders but is told as removed once.
    EXPECT_EQ(heard, "-none-hero");
    EXPECT_TRUE(radar.GetCollectedActors().empty());
}

namespace {

struct Action : ControlState {
    ZORVAN_CLASS(Action, ControlState)
public:
    int runs = 0;
    Action() = default;
    // The first number is how long the state occupies the queue, the second how long it may wait
    // for its turn, both in seconds.
    Action(float duration, float expire) {
        executeDuration = duration;
        expireDuration = expire;
    }
    bool Execute() override { return ++runs > 0; }
};

class QueueTest : public SceneTest {
protected:
    ControlStateQueue queue;
    Action hit{0.1f, 0}, cast{0.02f, 0.2f}, late{0.02f, 0.04f}, now{0.02f, 0.005f}, dash{0, 1};

    QueueTest() { queue.Construct(Node::Make("hero").Add<ActorComponent>()); }
    void Play(int frames) {
        for (int i = 0; i < frames; ++i) {
            queue.Update();
            Step();
        }
    }
};

} // namespace

TEST_F(QueueTest, AStateThatIsOverMayRunInAnotherQueue) {
    queue.Push(hit);
    // Ending the state frees both sides: the state for another queue, and this queue for the next
    // push.
    hit.Detach();
    ControlStateQueue other;
    other.Construct(Node::Make("heir").Add<ActorComponent>());
    EXPECT_TRUE(other.Push(hit));
    EXPECT_TRUE(queue.Push(cast));
}

TEST_F(QueueTest, WhatCannotRunNowWaitsAsLongAsItMay) {
    EXPECT_TRUE(queue.Push(hit));
    EXPECT_FALSE(queue.Push(late));
    EXPECT_FALSE(queue.Push(cast));
    EXPECT_FALSE(queue.Push(now));
    // Push returns false for a state that waits as well as for one that is turned away, so the
    // size tells them apart: late and cast wait, while now, with its 0.005 s, is not kept.
    EXPECT_EQ(queue.nextStateList.size(), 2u);
    EXPECT_EQ(queue.GetCurrentState<Action>(), &hit);
    Time::SetScale(0);
    Play(20);
    // Waiting is measured in scaled time, so twenty frames of a stopped clock use up nobody's
    // patience.
    EXPECT_EQ(queue.nextStateList.size(), 2u);
    Time::SetScale(1);
    // Twelve frames are 0.24 s. The hit holds the queue for 0.1 s, which outlasts the 0.04 s of
    // late but not the 0.2 s of cast, and cast is over after another 0.02 s.
    Play(12);
    EXPECT_EQ(hit.runs, 1);
    EXPECT_EQ(late.runs, 0); // its time was over before its turn came
    EXPECT_EQ(cast.runs, 1);
    EXPECT_EQ(now.runs, 0);
    EXPECT_EQ(queue.GetCurrentState<Action>(), nullptr);
}

TEST_F(QueueTest, WithoutADurationItHoldsTheQueueUntilItIsReleased) {
    queue.Push(dash);
    queue.Push(cast);
    // Five frames are 0.1 s, within the 0.2 s that cast may wait, so it is still there when the
    // dash lets go.
    Play(5);
    EXPECT_EQ(cast.runs, 0);
    EXPECT_TRUE(dash.Detach());
    Play(1);
    EXPECT_EQ(cast.runs, 1);
    Play(5);
    queue.Push(dash);
    queue.Push(cast);
    // Clearing drops the state that holds the queue as well as the one waiting: cast does not run
    // a second time, and hit is accepted at once.
    queue.Clear();
    Play(5);
    EXPECT_EQ(cast.runs, 1);
    EXPECT_TRUE(queue.Push(hit));
}

} // namespace Zorvan::Runtime
