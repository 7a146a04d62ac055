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

class FrameLoopTest : public SceneTest {};

TEST_F(FrameLoopTest, WhatAppearsInTheMiddleOfAFrameStartsBeforeItIsDrawn) {
    static Ptr<LateMaker> maker;
    static int startsWhenDrawn = 0;
    maker = &Node::Make("Maker").Add<LateMaker>();
    FrameLoop::AddHook(FrameLoop::Moment::Draw, [] { startsWhenDrawn = maker ? maker->made->starts : 0; });
    Step();
    EXPECT_EQ(startsWhenDrawn, 1);
    Step();
    EXPECT_EQ(maker->made->starts, 1);
    EXPECT_EQ(maker->made->frames, 1);
}

} // namespace
} // namespace Zorvan
