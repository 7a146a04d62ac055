/*
 * Checks the basics of the scene: the order of callbacks, activation, copies, places in the world,
 * searches and the change of scenes. Witness writes every callback into the shared string heard,
 * as its name and the event, and TakeHeard returns that string and empties it. Tests therefore
 * call it before a part that is to be compared and also at their end, so that no leftovers reach
 * the next test. Scene changes act at different times: activation calls back at once, while
 * Destroy and Load wait for the frame.
 */
#include "SceneTest.h"
#include "engine/core/Describe.h"

namespace Zorvan {

namespace {

std::string heard;

/// Writes down its callbacks.
class Witness : public Component {
    ZORVAN_CLASS(Witness, Component)
public:
    std::string name = "w";
    Ptr<Node> friendNode;
    Ptr<Witness> sibling;
    // Has no line in the description, so a copy starts with 0 again.
    int runtime = 0;
    Event<> event;

    void OnCreate() override { Note("create"); }
    void OnEnable() override { Note("enable"); }
    void OnStart() override { Note("start"); }
    void OnFrame() override { Note("frame"); }
    void OnLateFrame() override { Note("late"); }
    void OnPhysicsStep() override { Note("step"); }
    void OnDisable() override { Note("disable"); }
    void OnDestroy() override { Note("destroy"); }
    void Note(const char* what) { heard += name + "." + what + " "; }
    void Ring() { Note("ring"); }
};
ZORVAN_DESCRIBE(Witness) {
    type.Field("name", &Witness::name);
    type.Field("friend", &Witness::friendNode);
    type.Field("sibling", &Witness::sibling);
    type.Field("event", &Witness::event);
    type.Method("Ring", &Witness::Ring);
}

class First : public Witness {
    ZORVAN_CLASS(First, Witness)
};
// Components of a lower rank are created and enabled earlier on the same node, even if they were
// added later.
ZORVAN_DESCRIBE(First) { type.Rank(-1); }

class Thrower : public Component {
    ZORVAN_CLASS(Thrower, Component)
public:
    void OnFrame() override { throw std::runtime_error("no mana"); }
};
ZORVAN_REGISTER(Thrower);

std::string TakeHeard() { return std::exchange(heard, {}); }

} // namespace

TEST_F(SceneTest, CallbacksComeInOrderAndOnlyWhileLive) {
    Node& node = Node::Make("a");
    Witness& witness = node.Add<Witness>();
    EXPECT_EQ(TakeHeard(), "w.create w.enable ");
    Step();
    EXPECT_EQ(TakeHeard(), "w.start w.frame w.late ");
    Step();
    // The first frame had no physics step; from here on it comes before OnFrame.
    EXPECT_EQ(TakeHeard(), "w.step w.frame w.late ");
    witness.SetEnabled(false);
    // The component is already off, so switching off its node, once or twice, calls nothing more.
    // It is enabled again only when both it and its node are on.
    node.SetActive(false);
    node.SetActive(false);
    Step();
    EXPECT_EQ(TakeHeard(), "w.disable ");
    witness.SetEnabled(true);
    node.SetActive(true);
    EXPECT_EQ(TakeHeard(), "w.enable ");
    node.Destroy();
    node.Destroy();
    EXPECT_EQ(TakeHeard(), "");
    const Ptr<Witness> reference = &witness;
    EXPECT_TRUE(reference);
    Step();
    // A destroyed node lives through one more full frame and ends after the late calls. There is
    // no second start, although it was switched off in between, and the second Destroy adds
    // nothing.
    EXPECT_EQ(TakeHeard(), "w.step w.frame w.late w.disable w.destroy ");
    EXPECT_FALSE(reference);
    // The reference notices the end by itself: it turns false, and using it throws instead of
    // reaching into freed memory.
    EXPECT_THROW(reference->Ring(), MissingObject);
}

TEST_F(SceneTest, NothingRunsOnInactiveNodesUntilTheirFirstActivation) {
    Node& parent = Node::Make("parent");
    parent.SetActive(false);
    Node& child = Node::Make("child", &parent);
    child.Add<Witness>();
    child.Add<First>().name = "f";
    Step();
    EXPECT_EQ(TakeHeard(), "");
    parent.SetActive(true);
    EXPECT_EQ(TakeHeard(), "f.create f.enable w.create w.enable "); // the lower rank first
    parent.DestroyNow();
    TakeHeard();
    Node& never = Node::Make("never");
    never.SetActive(false);
    never.Add<Witness>();
    never.DestroyNow();
    EXPECT_EQ(TakeHeard(), ""); // not even destroyed, since it was never created
}

TEST_F(SceneTest, ACopyPointsIntoItselfAndKeepsWhatItIs) {
    Node& outside = Node::Make("outside");
    // Nodes among the templates get no callbacks even when they are active, which the empty record
    // after the step shows.
    Node& original = Node::MakeIn(Scenes::GetTemplates(), "bat");
    Node& wing = Node::Make("wing", &original);
    wing.SetActive(false);
    Witness& witness = original.Add<Witness>();
    Witness& other = wing.Add<Witness>();
    other.name = "o";
    witness.friendNode = &outside;
    witness.sibling = &other;
    witness.runtime = 5;
    // An authored listener names its target and method as data, so the copy can turn it to its own
    // wing. The listener added in the next line exists at run time only and is not copied;
    // otherwise w.ring would be heard too.
    witness.event.GetAuthored().push_back({&other, "Ring", {}});
    witness.event.AddListener(&witness, &Witness::Ring);
    Step();
    EXPECT_EQ(TakeHeard(), "");

    Witness& copy = Instantiate(witness, Vec3(1, 2, 3), RotationZ(90));
    TakeHeard();
    EXPECT_EQ(copy.GetNode().name, "bat(Clone)");
    EXPECT_EQ(copy.GetNode().GetPosition(), Vec3(1, 2, 3));
    // References to something outside the copied tree stay as they are; those into it are turned
    // to the copy, like the sibling below.
    EXPECT_EQ(copy.friendNode, &outside);
    EXPECT_EQ(copy.sibling, copy.GetNode().GetChild(0)->Get<Witness>());
    EXPECT_NE(copy.sibling, &other);
    EXPECT_EQ(copy.runtime, 0);
    copy.event.Invoke();
    // Events also reach components on inactive nodes: the wing is switched off and still rings.
    EXPECT_EQ(TakeHeard(), "o.ring "); // the authored listener, in the copy
    EXPECT_FALSE(copy.GetNode().GetChild(0)->IsActive());
}

TEST_F(SceneTest, WorldPlacesSurviveFlatScalesAndNewParents) {
    Node& parent = Node::Make("parent");
    parent.SetLocalPosition({10, 0, 5});
    parent.SetLocalRotation(RotationZ(90));
    parent.SetLocalScale({2, 2, 0});
    Node& child = Node::Make("child", &parent);
    child.SetPosition({10, 4, 0});
    // The child is to lie 4 above its parent. Turned back by 90 degrees, that is 4 along x, and
    // divided by the scale of 2 it is 2. A scale of 0 along z cannot be divided by, so the depth
    // asked for is lost.
    EXPECT_NEAR(child.GetLocalPosition().x, 2, 1e-5);
    EXPECT_NEAR(child.GetPosition().y, 4, 1e-5);
    EXPECT_NEAR(child.GetPosition().z, 5, 1e-5); // a flat parent has only one depth
    parent.SetLocalPosition({0, 0, 0});
    EXPECT_NEAR(child.GetPosition().y, 4, 1e-5);
    child.SetParent(nullptr);
    EXPECT_NEAR(child.GetPosition().y, 4, 1e-5);
    // Leaving the parent keeps the place and the turn in the world, so the 90 degrees are now the
    // child's own and its up points to -x.
    EXPECT_NEAR(child.GetUp().x, -1, 1e-5);
    child.SetParent(&parent, false);
    // With false, the local values stay and the world changes: (0, 4) is doubled to (0, 8) and
    // turned by 90 degrees to (-8, 0).
    EXPECT_NEAR(child.GetPosition().x, -8, 1e-5); // the local values now count twofold and turned
    EXPECT_THROW(parent.SetParent(&child), std::logic_error);
}

TEST_F(SceneTest, EveryMoveReachesThoseBelowWhetherAskedMeanwhileOrNot) {
    Node& top = Node::Make("top");
    Node& middle = Node::Make("middle", &top);
    Node& bottom = Node::Make("bottom", &middle);
    EXPECT_EQ(bottom.GetPosition().x, 0);
    top.SetPosition(Vec3(1, 0, 0));
    // After this, middle has been asked since the last move and bottom has not. The second move
    // must reach bottom all the same: 2 + 10 = 12.
    EXPECT_EQ(middle.GetPosition().x, 1); // the bottom is not asked
    top.SetPosition(Vec3(2, 0, 0));
    middle.SetLocalPosition(Vec3(10, 0, 0));
    EXPECT_EQ(bottom.GetPosition().x, 12);
    Node& other = Node::Make("other");
    other.SetPosition(Vec3(100, 0, 0));
    middle.SetParent(&other, false);
    // A new parent counts as a move as well: 100 + 10 = 110, since middle keeps its local place.
    EXPECT_EQ(bottom.GetPosition().x, 110);
    other.SetPosition(Vec3(200, 0, 0));
    EXPECT_EQ(bottom.GetPosition().x, 210);
}

TEST_F(SceneTest, WhatIsDestroyedIsNoLongerCounted) {
    Node& parent = Node::Make("parent");
    for (const char* name : {"a", "b", "c"}) Node::Make(name, &parent).Add<Witness>().name = name;
    parent.GetChild(0)->Destroy();
    // No step has run, so a still exists here. Counting, indices and searches pass over it from
    // the moment it is marked, and b moves up to index 0.
    EXPECT_EQ(parent.GetChildCount(), 2);
    EXPECT_EQ(parent.GetBelow<Witness>()->name, "b");
    EXPECT_EQ(parent.GetChild(1)->GetSiblingIndex(), 1);
    EXPECT_EQ(Scenes::FindByName("a"), nullptr);
    EXPECT_EQ(Scenes::FindByPath("/parent/c")->name, "c");
    EXPECT_EQ(Scenes::FindAll<Witness>().size(), 2u);
    TakeHeard();
}

TEST_F(SceneTest, AThrowingCallbackIsLoggedOnceAndTheFrameGoesOn) {
    LogCapture log;
    Node& node = Node::Make("mage");
    node.Add<Thrower>();
    node.Add<Witness>();
    TakeHeard();
    Step(3);
    // Three frames throw three times, but the same message is logged once, after the path of the
    // node and the callback it came from.
    EXPECT_EQ(log.GetErrors(), "/mage: Thrower::OnFrame: no mana\n");
    EXPECT_NE(TakeHeard().find("w.frame"), std::string::npos);
}

TEST_F(SceneTest, KeptNodesOutliveTheirScene) {
    TakeHeard();
    Node& kept = Node::Make("kept");
    Node& lost = Node::Make("lost");
    const Ptr<Node> keptPtr = &kept, lostPtr = &lost;
    Scenes::Keep(kept);
    Scenes::SetLoader([](Scene& scene) { Node::MakeIn(scene, "new").Add<Witness>(); });
    Scenes::Load("next");
    // Load only notes the wish; the old scene stays active until the step.
    EXPECT_EQ(Scenes::GetActive().GetName(), "");
    Step();
    EXPECT_EQ(Scenes::GetActive().GetName(), "next");
    EXPECT_TRUE(keptPtr);
    EXPECT_FALSE(lostPtr);
    // The new component was created and enabled but has not started, so the scenes change after
    // the callbacks of the frame.
    EXPECT_EQ(TakeHeard(), "w.create w.enable ");
}

} // namespace Zorvan
