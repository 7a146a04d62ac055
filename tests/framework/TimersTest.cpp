/*
 * Counts frames to check when delayed calls, tasks, movements and turns take effect. Callbacks
 * from Say add their sign to heard, and Hear clears it, steps and returns what was added, so a
 * string gives both the number and the order of calls. The routines run on the one actor, and
 * hiding its node ends them.
 */
#include "Authoring.h"
#include "SceneTest.h"
#include "framework/actors/Actor.h"
#include "framework/timers/CoFunction.h"
#include "framework/timers/CoroutineTask.h"
#include "framework/timers/DelayAction.h"

namespace Zorvan::Runtime {

namespace {

class TimersTest : public SceneTest {
protected:
    Actor& actor = Node::Make("actor").Add<Actor>();
    std::string heard;
    auto Say(char sign) {
        return [this, sign] { heard += sign; };
    }
    /// Steps frames and returns what was said during them.
    std::string Hear(int frames) {
        heard.clear();
        Step(frames);
        return heard;
    }
};

} // namespace

TEST_F(TimersTest, CallsFollowTheirClock) {
    using namespace ComponentExtension;
    // With no delay the call is made at once and there is no routine to hand back, whereas a
    // repeating one with a first delay of 0 waits for a frame.
    EXPECT_FALSE(Invoke(actor, Say('0'), 0));
    EXPECT_EQ(heard, "0");
    Invoke(actor, Say('s'), 0.0001f);
    InvokeRepeating(actor, Say('g'), 0.04f, 0.04f);
    InvokeRepeating(actor, Say('r'), 0, 0.06f, true);
    EXPECT_EQ(heard, "0");
    EXPECT_EQ(Hear(4), "srgrg"); // frames of 0.02 s
    Time::SetScale(0);
    Invoke(actor, Say('!'), 0.02f);
    // r goes by real time: six frames of 0.02 s hold two of its 0.06 s spans, while g and the new
    // call stand still.
    EXPECT_EQ(Hear(6), "rr");
    Time::SetScale(1);
    EXPECT_EQ(Hear(1), "!");
    actor.GetNode().SetActive(false);
    actor.GetNode().SetActive(true);
    EXPECT_EQ(Hear(10), ""); // what a hidden node was waiting for is gone

    const RoutineHandle cancelled = InvokeNextFrame(actor, Say('x'));
    InvokeNextFrame(actor, Say('e'));
    CancelInvoke(actor, cancelled);
    EXPECT_EQ(Hear(2), "e");
}

TEST_F(TimersTest, ATaskRunsOneRoutineAtATime) {
    for (const bool restart : {false, true}) {
        CoroutineTask task(actor, restart);
        task.Invoke(Say('f'), 0.02f);
        task.Invoke(Say('g'), 0.02f);
        EXPECT_TRUE(task.IsRunning());
        // A task that may not restart ignores a second request; one that may drops the first for
        // it.
        EXPECT_EQ(Hear(3), restart ? "g" : "f");
        EXPECT_FALSE(task.IsRunning());

        task.InvokeRepeating(Say('r'), 0, 0.02f);
        task.Invoke(Say('0'), 0); // leaves what runs alone
        EXPECT_EQ(Hear(3), "rrr");
        EXPECT_TRUE(task.IsRunning());
        task.Stop();
        EXPECT_EQ(Hear(3), "");
    }
}

TEST_F(TimersTest, ATaskMayStartItselfAnewWhileItRuns) {
    CoroutineTask task(actor, true);
    int rounds = 0;
    std::function<void()> again = [&] {
        // Replaces the routine whose callback is running just now, so the task has to bear being
        // restarted from within.
        if (++rounds < 3) task.Invoke(again, 0.02f);
    };
    again();
    Step(10);
    EXPECT_EQ(rounds, 3);
    EXPECT_FALSE(task.IsRunning());
}

TEST_F(TimersTest, ATaskDoesNotNoticeThatItsNodeWasHidden) {
    CoroutineTask first(actor, false), replacing(actor, true);
    first.Invoke(Say('f'), 0.02f);
    replacing.Invoke(Say('f'), 0.02f);
    actor.GetNode().SetActive(false);
    actor.GetNode().SetActive(true);
    // Hiding ended the routine, but this task still counts it as running and ignores g until Stop
    // frees it.
    first.Invoke(Say('g'), 0.02f);
    replacing.Invoke(Say('h'), 0.02f);
    EXPECT_EQ(Hear(3), "h");
    EXPECT_TRUE(first.IsRunning());
    first.Stop();
    first.Invoke(Say('i'), 0.02f);
    EXPECT_EQ(Hear(3), "i");
}

TEST_F(TimersTest, NodesMoveAndTurnStepByStep) {
    Node& node = actor.GetNode();
    node.SetPosition({0, 0, 5});
    actor.MoveTo2D({1, 0}, 10, 0.05f); // 0.2 a frame
    Step(2);
    EXPECT_NEAR(node.GetPosition().x, 0.4f, 1e-5f); // the first step waits for a frame with a length
    EXPECT_EQ(node.GetPosition().z, 0);
    Step(10);
    EXPECT_NEAR(node.GetPosition().x, 1, 1e-5f);

    // A duration of 0 moves nothing, not even to the end.
    actor.StartRoutine(CoFunction::MoveTo(&node, Vec3(3), Vec3(4), 0, Space::World));
    EXPECT_NEAR(node.GetPosition().x, 1, 1e-5f);
    // Frames fall at multiples of 0.02 s, so the last one within 0.09 s is at 0.08 and leaves the
    // node at 0.89.
    actor.StartRoutine(CoFunction::MoveTo(&node, Vec3(0), Vec3(1), 0.09f, Space::Self));
    Step(10);
    EXPECT_NEAR(node.GetLocalPosition().x, 0.08f / 0.09f, 1e-4f); // the end itself is not reached

    for (const Vec2 direction : {Vec2(0, 2), Vec2(-1, 0)}) {
        node.SetRotation(RotationZ(0));
        const RoutineHandle turning = actor.RotateTo2D(direction, 3, 0.05f, 0.05f);
        Step(5);
        EXPECT_GT(Length(node.GetRight() - Vec3(Normalized(direction), 0)), 0.5f);
        Step(60);
        EXPECT_LT(Length(node.GetRight() - Vec3(Normalized(direction), 0)), 0.02f);
        EXPECT_TRUE(turning.IsRunning());
        actor.StopAllRoutines();
    }
    // What is left of the turn is within the last argument of 2 but was not within 0.05, which
    // kept the routines above running.
    EXPECT_FALSE(actor.RotateTo2D({-1, 0}, 3, 0.05f, 2).IsRunning()); // looks there already
}

TEST_F(TimersTest, ADelayedActionHappensOnce) {
    auto& action = Author<DelayAction>(actor.GetNode(), R"({"duration": 0.05})");
    const Field* event = action.GetType().FindField("onFinish");
    // The offset counts bytes, so the object is addressed as bytes first. The cast holds as long
    // as onFinish is a VoidEvent.
    auto& onFinish = *reinterpret_cast<VoidEvent*>(reinterpret_cast<std::byte*>(&action) + event->GetOffset());
    onFinish.AddListener(Say('d'));
    EXPECT_EQ(Hear(3), "");
    EXPECT_EQ(Hear(9), "d");
}

} // namespace Zorvan::Runtime
