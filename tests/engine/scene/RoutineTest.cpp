/*
 * Drives the routines of a small component through simulated frames and checks when each one
 * resumes, stops or fails. The component appends to one string, so its characters show which steps
 * ran and in what order. The first test covers the clocks a routine can wait on, the second what
 * ends a routine, what refuses to start one and where its errors go.
 */
#include "SceneTest.h"
#include "engine/core/Describe.h"

namespace Zorvan {

namespace {

class Worker : public Component {
    ZORVAN_CLASS(Worker, Component)
public:
    std::string done;
    RoutineHandle handle;

    Routine Count(Wait wait, char sign) {
        for (;;) {
            done += sign;
            co_await wait;
        }
    }
    Routine Once(double seconds) {
        co_await Seconds(seconds);
        done += "!";
    }
    Routine Nested() {
        done += "(";
        co_await Once(0.05);
        done += ")";
    }
    // The handle must already refer to this routine when it resumes. Stopping from inside does not
    // cut the current step short: it runs on to the next co_await, so "last" is added and "never"
    // is not.
    Routine StopsItself() {
        co_await NextFrame();
        handle.Stop();
        done += "last";
        co_await NextFrame();
        done += "never";
    }
    Routine Throws() { co_await Inner(); }
    Routine Inner() {
        co_await NextFrame();
        throw std::runtime_error("broken wand");
    }
};
ZORVAN_REGISTER(Worker);

} // namespace

TEST_F(SceneTest, RoutinesWaitOnTheirClocks) {
    Worker& worker = Node::Make("w").Add<Worker>();
    worker.StartRoutine(worker.Count(NextFrame(), 'f'));
    EXPECT_EQ(worker.done, "f"); // the first step runs at once
    Step();
    EXPECT_EQ(worker.done, "ff");
    worker.StopAllRoutines();
    worker.done.clear();

    worker.StartRoutine(worker.Nested());
    // Two steps fall short of the 0.05 seconds, and four get past them. The ten steps at scale 0
    // in between must therefore add nothing.
    Step(2);
    EXPECT_EQ(worker.done, "(");
    Time::SetScale(0);
    Step(10);
    EXPECT_EQ(worker.done, "("); // paused
    Time::SetScale(1);
    Step(2);
    EXPECT_EQ(worker.done, "(!)");

    worker.done.clear();
    worker.StartRoutine(worker.Count(EndOfFrame(), 'e'));
    Step(2);
    EXPECT_EQ(worker.done, "eee"); // the frame in which it started has an end too
    worker.StopAllRoutines();

    worker.done.clear();
    worker.StartRoutine(worker.Count(NextPhysicsStep(), 'p'));
    // One long frame holds several physics steps: the first p comes from the start, the other
    // three from steps within this frame.
    Step(1, 0.06f);
    EXPECT_EQ(worker.done, "pppp");
}

TEST_F(SceneTest, RoutinesEndWithTheirNodeButNotWithTheirSwitch) {
    LogCapture log;
    Worker& worker = Node::Make("w").Add<Worker>();
    const RoutineHandle handle = worker.StartRoutine(worker.Count(NextFrame(), 'f'));
    worker.SetEnabled(false);
    Step();
    EXPECT_TRUE(handle.IsRunning());
    worker.GetNode().SetActive(false);
    EXPECT_FALSE(handle.IsRunning());
    EXPECT_FALSE(worker.StartRoutine(worker.Once(0)));
    EXPECT_NE(log.GetErrors().find("/w: a Worker cannot start a routine"), std::string::npos);
    worker.GetNode().SetActive(true);
    worker.done.clear();
    worker.StartRoutine(worker.handle, worker.StopsItself());
    Step(3);
    EXPECT_EQ(worker.done, "last");
    // The exception passes from the inner routine through the one awaiting it and ends in the log,
    // so Step returns normally.
    worker.StartRoutine(worker.Throws());
    Step();
    EXPECT_NE(log.GetErrors().find("/w: Worker::routine: broken wand"), std::string::npos);
}

} // namespace Zorvan
