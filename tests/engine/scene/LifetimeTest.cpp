/*
 * Checks how nodes, components and their plain objects end, outlive a scene or are copied. Mortal
 * writes its callbacks into the shared string calls: + for enabled, - for disabled, x for
 * destroyed, each with the name of its node. Its lastWill lets a test interfere in the middle of a
 * destruction. Destroy waits for the end of the frame, so tests call Step before they look, while
 * DestroyNow and LoadNow act at once. Tests empty calls with TakeCalls, so that nothing is left
 * over for the next one.
 */
#include "SceneTest.h"
#include "engine/core/Describe.h"
#include "engine/scene/StartUp.h"

namespace Zorvan {

namespace {

std::string calls;
std::string TakeCalls() { return std::exchange(calls, {}); }

class Gem : public PlainObject {
    ZORVAN_CLASS(Gem, PlainObject)
public:
    int carats = 1;
};
// Copies are made by way of the described fields, so a field without a line here would not be
// carried over.
ZORVAN_DESCRIBE(Gem) { type.Field("carats", &Gem::carats); }

/// Writes down its callbacks, and does at its end what a test tells it to.
class Mortal : public Component {
    ZORVAN_CLASS(Mortal, Component)
public:
    std::function<void()> lastWill;
    Gem* gem = New<Gem>();
    std::vector<Gem*> gems;

    void OnEnable() override { calls += "+" + GetNode().name + " "; }
    void OnDisable() override { calls += "-" + GetNode().name + " "; }
    void OnDestroy() override {
        calls += "x" + GetNode().name + " ";
        if (lastWill) lastWill();
    }
    Routine Wait() {
        for (;;) co_await NextFrame();
    }
};
ZORVAN_DESCRIBE(Mortal) {
    type.Field("gem", &Mortal::gem);
    type.Field("gems", &Mortal::gems);
}

class Charm : public Component {
    ZORVAN_CLASS(Charm, Component)
public:
    Ptr<Node> bearer;
    int GetPower() const { return power; }
    void SetPower(int value) {
        // A copy sets the described property through this check, while the public field power goes
        // around it. ACopyThatFailsLeavesNoTrace needs both ways.
        if (value > 9) throw std::runtime_error("too strong");
        power = value;
    }
    int power = 0;
};
ZORVAN_DESCRIBE(Charm) {
    type.Field("bearer", &Charm::bearer);
    type.Property("power", &Charm::GetPower, &Charm::SetPower);
}

Mortal& MakeMortal(const char* name, Node* parent = nullptr) { return Node::Make(name, parent).Add<Mortal>(); }

} // namespace

TEST_F(SceneTest, WhatIsDestroyedByTheEndOfOthersIsCalledBackToo) {
    Mortal& mortal = MakeMortal("a");
    Charm& charm = mortal.GetNode().Add<Charm>();
    const RoutineHandle handle = mortal.StartRoutine(mortal.Wait());
    Mortal& other = MakeMortal("b");
    // The node of a is marked only while b is being destroyed, when the round at the end of the
    // frame is already under way. It must still go in the same round, together with its routine
    // and the charm that was marked by itself.
    other.lastWill = [&] { mortal.GetNode().Destroy(); };
    other.Destroy();
    charm.Destroy();
    TakeCalls();
    Step();
    EXPECT_EQ(TakeCalls(), "-b xb -a xa ");
    EXPECT_FALSE(handle.IsRunning());
    Step();
}

TEST_F(SceneTest, WhatHasEndedDoesNotComeBack) {
    Mortal& first = MakeMortal("a");
    Mortal& second = MakeMortal("b");
    first.GetNode().Destroy();
    second.GetNode().Destroy();
    // When this runs, a has already had its OnDestroy. Neither the activation nor the routine may
    // revive it, so no +a may appear, not even in the second step. The plain reference also
    // demands that an ended object stays in memory while the callbacks of the others run.
    second.lastWill = [&] {
        first.GetNode().SetActive(true);
        first.StartRoutine(first.Wait());
    };
    TakeCalls();
    Step(2);
    EXPECT_EQ(TakeCalls(), "-a xa -b xb ");
}

TEST_F(SceneTest, TheEndOfATreeSurvivesThatItsCallbacksChangeTheTree) {
    Node& parent = Node::Make("parent");
    Mortal& first = MakeMortal("a", &parent);
    Node& second = MakeMortal("b", &parent).GetNode();
    Node& third = MakeMortal("c", &parent).GetNode();
    MakeMortal("d", &parent);
    // The whole tree is disabled before the first OnDestroy, hence four minus signs in front. Then
    // a leaves the tree but ends all the same, b ends at once and is not called a second time, and
    // c gets out before its turn and is enabled again. The walk must still find d in the changed
    // list of children.
    first.lastWill = [&] {
        first.GetNode().SetParent(nullptr);
        second.DestroyNow();
        third.SetParent(nullptr);
    };
    parent.Destroy();
    TakeCalls();
    Step();
    EXPECT_EQ(TakeCalls(), "-a -b -c -d xa xb +c xd "); // c was saved in time
}

TEST_F(SceneTest, AnUnloadedSceneLeavesNothingBehind) {
    Ptr<Node> late, later;
    // Each end makes something new in the scene that is going: a makes late, and late makes later.
    // Clearing the scene once is not enough; it has to go on until nothing is left.
    MakeMortal("a").lastWill = [&] {
        Mortal& made = MakeMortal("late");
        late = &made.GetNode();
        made.lastWill = [&] { later = &Node::Make("later"); };
    };
    Scenes::LoadNow("next");
    EXPECT_FALSE(late);
    EXPECT_FALSE(later);
    TakeCalls();
}

TEST_F(SceneTest, PlainObjectsOutliveTheirSceneWithTheNodeThatMovesOn) {
    Node& kept = Node::Make("kept");
    Scenes::Keep(kept);
    Scenes::LoadNow("home");
    Mortal& mortal = MakeMortal("a");
    // Under a kept node, the component no longer belongs to the scene home. Its gem has to move
    // along, or it would be gone after the next load.
    mortal.GetNode().SetParent(&kept);
    Scenes::LoadNow("next");
    EXPECT_EQ(mortal.gem->carats, 1);
    Node& doomed = Node::Make("doomed");
    doomed.Destroy();
    Scenes::Keep(doomed); // too late
    Step();
    EXPECT_EQ(Scenes::FindByName("doomed"), nullptr);
    TakeCalls();
}

TEST_F(SceneTest, EachCopyOwnsItsPlainObjects) {
    Node& original = Node::MakeIn(Scenes::GetTemplates(), "ring");
    original.Add<Charm>().Destroy(); // still there until the frame ends, but no longer copied
    Mortal& mortal = original.Add<Mortal>();
    mortal.gem->carats = 2;
    mortal.gems = {New<Gem>(), nullptr};
    mortal.gems[0]->carats = 3;
    // Handing over a component copies its whole node and returns the counterpart in the copy. Gems
    // are copied in depth, and an empty place in the list stays empty.
    Mortal& copy = Instantiate(mortal);
    EXPECT_EQ(&copy, copy.GetNode().Get<Mortal>());
    EXPECT_EQ(copy.gem->carats, 2);
    EXPECT_NE(copy.gem, mortal.gem);
    ASSERT_EQ(copy.gems.size(), 2u);
    EXPECT_EQ(copy.gems[0]->carats, 3);
    EXPECT_NE(copy.gems[0], mortal.gems[0]);
    EXPECT_EQ(copy.gems[1], nullptr);
    TakeCalls();
}

TEST_F(SceneTest, ACopyThatFailsLeavesNoTrace) {
    Node& strong = Node::MakeIn(Scenes::GetTemplates(), "strong");
    // Written past SetPower, which refuses 10, so that the copy fails when it sets the property.
    strong.Add<Charm>().power = 10;
    Charm& weak = Node::MakeIn(Scenes::GetTemplates(), "weak").Add<Charm>();
    weak.bearer = &strong;
    EXPECT_THROW(Instantiate(strong), std::runtime_error);
    // The bearer lies outside the copied node and so must stay the original. Had the failed copy
    // of strong been remembered, the bearer could now point to it.
    EXPECT_EQ(Instantiate(weak).bearer, &strong);
}

TEST_F(SceneTest, TheFocusOfTheWindowReachesAllThatAskForIt) {
    class Listener : public Component {
        ZORVAN_CLASS(Listener, Component)
    public:
        std::string heard;
        void OnFocus(bool hasFocus) override { heard += hasFocus ? "+" : "-"; }
    };
    Listener& listener = Node::Make("a").Add<Listener>();
    Scenes::TellFocus(false);
    Scenes::TellFocus(true);
    // No step lies between, so the focus is told at once, even to a component that has not had its
    // first frame.
    EXPECT_EQ(listener.heard, "-+");
}

TEST_F(SceneTest, PathsLeadToTheActiveOneOfSeveral) {
    Node& parent = Node::Make("Hud");
    Node::Make("Main View", &parent).SetActive(false);
    Node& shown = Node::Make("Main View", &parent);
    EXPECT_EQ(Scenes::FindByPath("/Hud/Main View"), &shown);
    parent.SetActive(false);
    // Under an inactive parent, even a child that is switched on itself is not found.
    EXPECT_EQ(Scenes::FindByPath("Hud/Main View"), nullptr);
}

TEST_F(SceneTest, AParentThatGoesAtOnceTakesItsDestroyedChildrenAlong) {
    Node& parent = Node::Make("a");
    const Ptr<Node> child = &Node::Make("b", &parent);
    child->Destroy();
    parent.DestroyNow();
    EXPECT_FALSE(child);
    // The child was still waiting for the end of the frame when its parent took it along; this
    // step must get over that.
    FrameLoop::Step(0.1f);
}

TEST_F(SceneTest, AStepOfTheStartThatFailsDoesNotHoldUpTheNext) {
    static std::string ran;
    StartUp::Add(StartUp::Moment::AfterFirstScene, [] { ran += "last "; });
    // Steps run by their moment and not in the order of adding across moments, so first comes
    // before last. The exception ends only its own step.
    StartUp::Add(StartUp::Moment::BeforeFirstScene, [] { throw std::runtime_error("no hub"); });
    StartUp::Add(StartUp::Moment::BeforeFirstScene, [] { ran += "first "; });
    StartUp::Run(StartUp::Moment::BeforeFirstScene);
    StartUp::Run(StartUp::Moment::AfterFirstScene);
    EXPECT_EQ(ran, "first last ");
}

TEST_F(SceneTest, WhoWakesLateIsStillCalledInItsTurn) {
    static std::string order;
    class Caller : public Component {
        ZORVAN_CLASS(Caller, Component)
    public:
        void OnFrame() override { order += GetNode().name; }
    };
    std::vector<Node*> nodes;
    for (const char* name : {"a", "b", "c", "d"}) nodes.push_back(&Node::Make(name));
    for (Node* node : nodes) {
        node->SetActive(node->name != "b");
        node->Add<Caller>();
    }
    FrameLoop::Step(0.1f);
    nodes[1]->SetActive(true);
    nodes[2]->SetActive(false);
    FrameLoop::Step(0.1f);
    nodes[2]->SetActive(true);
    FrameLoop::Step(0.1f);
    // Those who wake return to their old place. If they were put at the end, the second frame
    // would give adb instead of abd.
    EXPECT_EQ(order, "acd"
                     "abd"
                     "abcd");
}

} // namespace Zorvan
