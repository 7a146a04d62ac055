/*
 * Checks what the frame loop does when components appear, wake or vanish while it runs. Small
 * components change the scene from inside their own callbacks and count their calls; the tests
 * then step some frames and compare the counts. What is at stake is the order of calls: older
 * components come first, and a change in mid-frame must neither skip nor repeat anyone.
 */
#include "SceneTest.h"

namespace Zorvan {
namespace {

class Newcomer final : public Component {
    ZORVAN_CLASS(Newcomer, Component)
public:
    int starts = 0, frames = 0;
    void OnStart() override { ++starts; }
    void OnFrame() override { ++frames; }
};

class LateMaker final : public Component {
    ZORVAN_CLASS(LateMaker, Component)
public:
    Ptr<Newcomer> made;
    void OnLateFrame() override {
        if (!made) made = &Node::Make("New").Add<Newcomer>();
    }
};

/// Switches itself off until somebody needs it.
class Sleeper final : public Component {
    ZORVAN_CLASS(Sleeper, Component)
public:
    int frames = 0;
    void OnStart() override { SetEnabled(false); }
    void OnFrame() override { ++frames; }
};

class Waker final : public Component {
    ZORVAN_CLASS(Waker, Component)
public:
    Ptr<Sleeper> sleeper;
    int frames = 0;
    void OnFrame() override {
        if (++frames == 2) sleeper->SetEnabled(true);
    }
};

class Vanisher final : public Component {
    ZORVAN_CLASS(Vanisher, Component)
public:
    void OnStart() override { DestroyNow(); }
    void OnFrame() override { ADD_FAILURE() << "it has gone"; }
};

class FrameLoopTest : public SceneTest {};

TEST_F(FrameLoopTest, WhatAppearsInTheMiddleOfAFrameStartsBeforeItIsDrawn) {
    static Ptr<LateMaker> maker;
    static int startsWhenDrawn = 0;
    maker = &Node::Make("Maker").Add<LateMaker>();
    // The hook captures nothing, hence the statics. The test does not take it off again, so it
    // asks whether the maker still exists.
    FrameLoop::AddHook(FrameLoop::Moment::Draw, [] { startsWhenDrawn = maker ? maker->made->starts : 0; });
    Step();
    EXPECT_EQ(startsWhenDrawn, 1);
    Step();
    EXPECT_EQ(maker->made->starts, 1);
    // Made in the late part of the first frame, it had its OnStart there but its first OnFrame
    // only in the second.
    EXPECT_EQ(maker->made->frames, 1);
}

TEST_F(FrameLoopTest, WhoeverWakesAnOlderComponentIsCalledOnceInThatFrame) {
    Sleeper& sleeper = Node::Make("Sleeper").Add<Sleeper>();
    Waker& waker = Node::Make("Waker").Add<Waker>();
    waker.sleeper = &sleeper;
    Step(2);
    // The older sleeper goes in ahead of the waker while the loop stands at the waker, which must
    // not be called again for that.
    EXPECT_EQ(waker.frames, 2);
    Step();
    EXPECT_EQ(waker.frames, 3);
    EXPECT_EQ(sleeper.frames, 1) << "its turn in the second frame was over";
}

TEST_F(FrameLoopTest, AComponentMayDestroyItselfAtItsStart) {
    Sleeper& sleeper = Node::Make("Sleeper").Add<Sleeper>();
    Node& stage = Node::Make("Stage");
    stage.Add<Vanisher>();
    Step();
    EXPECT_EQ(stage.Get<Vanisher>(), nullptr);
    // One that is older than what has gone goes in before its place.
    sleeper.SetEnabled(true);
    Step();
    EXPECT_EQ(sleeper.frames, 1);
}

} // namespace
} // namespace Zorvan
