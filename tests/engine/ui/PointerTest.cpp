/*
 * Checks which element a finger or the mouse reaches, and which handlers are called in which
 * order. Fixtures and handlers write letters into one string, heard, and TapAndHear empties it,
 * taps and returns what was added. A press picks its target from what lies topmost, counting
 * canvases, clip areas and groups; the release then goes to that same target wherever the finger
 * is. Hovering follows both the mouse and the changes of the elements below it.
 */
#include <gmock/gmock.h>

#include "UiTest.h"
#include "engine/core/Describe.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/PointerTrigger.h"
#include "engine/ui/ScrollView.h"

namespace Zorvan {
namespace {

// Notes "+" and "-" with the name of its node. heard has to be set before the pointer moves, as
// both handlers write through it.
class HoverNotes final : public Component, public HoverHandler {
    ZORVAN_CLASS(HoverNotes, Component)
public:
    void OnPointerEnter(const PointerEvent&) override { *heard += "+" + GetNode().name; }
    void OnPointerLeave(const PointerEvent&) override { *heard += "-" + GetNode().name; }
    std::string* heard = nullptr;
};

ZORVAN_REGISTER(HoverNotes);

constexpr Vec2 Middle(400, 300);

class PointerTest : public UiTest {
protected:
    /// Makes a button of which each click is noted by a letter.
    Button& MakeNoted(const std::string& name, Vec2 position = Vec2(0), Vec2 size = Vec2(100)) {
        Button& button = MakeButton(name, position, size);
        button.onClick.AddListener([this, name] { heard += name; });
        return button;
    }
    // Empties heard first, so the result holds this tap alone.
    std::string TapAndHear(Vec2 position = Middle) {
        heard.clear();
        Tap(position);
        return heard;
    }
    std::string heard;
};

TEST_F(PointerTest, TopmostElementGetsTheTap) {
    Button& lower = MakeNoted("a");
    // Reaches from 390 to 490 and a from 350 to 450: the middle lies in both, while 30 to the left
    // only a is hit.
    Button& upper = MakeNoted("b", {40, 0});
    EXPECT_EQ(TapAndHear(), "b");
    EXPECT_EQ(TapAndHear(Middle - Vec2(30, 0)), "a");

    upper.isInteractable = false;
    EXPECT_EQ(TapAndHear(), "") << "a button that is off still catches the tap";
    lower.GetNode().MoveToLast();
    EXPECT_EQ(TapAndHear(), "a") << "one that lies over it gets it";

    Node& above = Node::Make("Dialog");
    // A canvas of its own with a higher order lies over the whole first canvas. The curtain has no
    // click handler but still stops the tap.
    above.Add<Canvas>().sortingOrder = 5;
    MakeImage("Curtain", above, {0, 0}, {800, 600});
    EXPECT_EQ(TapAndHear(), "");
    above.SetActive(false);
    EXPECT_EQ(TapAndHear(), "a");
}

TEST_F(PointerTest, ChildrenPassOnWhatTheyDoNotTakeThemselves) {
    Button& button = MakeNoted("a");
    MakeImage("Icon", button.GetNode(), {80, 0}, {60, 60});
    // The icon reaches from 450 to 510, outside the button, which ends at 450. The tap at 480 goes
    // up from the icon to its parent.
    EXPECT_EQ(TapAndHear(Middle + Vec2(80, 0)), "a") << "an icon that sticks out belongs to its button";
    button.GetNode().Add<ClipArea>();
    EXPECT_EQ(TapAndHear(Middle + Vec2(80, 0)), "") << "but not where it is cut off";
    button.GetNode().SetLocalScale(Vec3(0));
    EXPECT_EQ(TapAndHear(), "") << "what is squeezed to nothing cannot be hit";
}

TEST_F(PointerTest, GroupsMuteOrOpenABranch) {
    MakeNoted("a");
    Node& window = MakeImage("Window", *canvas, {0, 0}, {200, 200}).GetNode();
    Button& inner = MakeNoted("b");
    inner.GetNode().SetParent(&window);
    auto& group = window.Add<CanvasGroup>();
    EXPECT_EQ(TapAndHear(), "b");
    // Mutes the branch, yet the window still catches the tap; with blocksPointer off as well it
    // falls through to a.
    group.isInteractable = false;
    EXPECT_EQ(TapAndHear(), "");
    group.blocksPointer = false;
    EXPECT_EQ(TapAndHear(), "a");
    inner.GetNode().Add<Canvas>().sortingOrder = 5;
    EXPECT_EQ(TapAndHear(), "a") << "a canvas of its own does not take it out of the group";
}

TEST_F(PointerTest, ReleaseGoesToThePressedElementWhereverTheFingerIs) {
    Button& button = MakeNoted("c");
    auto& trigger = button.GetNode().Add<PointerTrigger>();
    trigger.onPress.AddListener([&](const PointerEvent&) { heard += "p"; });
    // Notes "r" only if the event carries the place of the release, 10, and not that of the press.
    trigger.onRelease.AddListener([&](const PointerEvent& event) { heard += event.position.x < 100 ? "r" : "?"; });
    Pointer::Press(Middle, 3);
    EXPECT_TRUE(Pointer::IsHeld(3));
    Pointer::Move({300, 300}, 3);
    Tap({700, 500}); // another finger does not disturb it
    Pointer::Release({10, 10}, 3);
    // No "c", as the finger was let go outside the button.
    EXPECT_EQ(heard, "pr");
    EXPECT_FALSE(Pointer::IsHeld(3));

    // Also when the button was hidden meanwhile, or a held fire button would fire for ever.
    heard.clear();
    Pointer::Press(Middle);
    button.GetNode().SetActive(false);
    Pointer::Release({10, 10});
    EXPECT_EQ(heard, "pr");
}

TEST_F(PointerTest, AllHandlersOfANodeAreCalledInTheirOrder) {
    Node& node = MakeImage("Node", *canvas, {0, 0}, {100, 100}).GetNode();
    node.Add<PointerTrigger>().onClick.AddListener([&](const PointerEvent&) {
        // The first handler throws and the second destroys the node; the third must still be
        // called.
        heard += "1";
        throw std::runtime_error("a broken handler");
    });
    node.Add<Button>().onClick.AddListener([&] {
        heard += "2";
        node.Destroy();
    });
    node.Add<PointerTrigger>().onClick.AddListener([&](const PointerEvent&) { heard += "3"; });
    LogCapture log;
    EXPECT_EQ(TapAndHear(), "123");
    EXPECT_THAT(log.GetErrors(), testing::HasSubstr("/Canvas/Node: PointerTrigger::OnPointerClick: a broken handler"));
    EXPECT_EQ(TapAndHear(), "") << "what was destroyed is no longer there";
}

TEST_F(PointerTest, DraggingTheListAroundAButtonIsNoTap) {
    Node& window = MakeImage("List", *canvas, {0, 0}, {200, 200}).GetNode();
    auto& list = window.Add<ScrollView>();
    list.content = &MakeImage("Content", window, {0, 0}, {200, 600}).GetUiRect();
    Button& button = MakeNoted("a");
    button.GetNode().SetParent(&list.content->GetNode());
    EXPECT_EQ(TapAndHear(), "a");

    heard.clear();
    Pointer::Press(Middle);
    Pointer::Move(Middle + Vec2(0, 20));
    // The first 20 only begin the drag, so the content follows from there by 50 - 20 = 30. The
    // button under the finger loses its click.
    Pointer::Move(Middle + Vec2(0, 50));
    Pointer::Release(Middle + Vec2(0, 50));
    EXPECT_EQ(heard, "");
    EXPECT_EQ(list.content->GetAnchoredPosition(), Vec2(0, 30));
}

TEST_F(PointerTest, HoverFollowsTheMouseAndTheElements) {
    Node& outer = MakeImage("Outer", *canvas, {0, 0}, {200, 200}).GetNode();
    outer.Add<HoverNotes>().heard = &heard;
    Node& inner = MakeImage("Inner", outer, {0, 0}, {50, 50}).GetNode();
    inner.Add<HoverNotes>().heard = &heard;
    Pointer::Move(Middle);
    // The mouse over the inner node is also over its parent; the inner one is told first.
    EXPECT_EQ(heard, "+Inner+Outer");
    heard.clear();
    inner.SetActive(false);
    // The mouse has not moved, so it is the step that notices the hidden node. Outer stays
    // hovered.
    Step();
    EXPECT_EQ(heard, "-Inner");
    Pointer::Move({0, 0});
    EXPECT_EQ(heard, "-Inner-Outer");
}

TEST_F(PointerTest, AButtonThatIsShownAnewUnderTheMouseKnowsOfIt) {
    Button& button = MakeNoted("a");
    const Graphic& face = *button.Get<Graphic>();
    Pointer::Move(Middle);
    Step(10);
    // The button brightens its graphic over some frames while the mouse is on it.
    EXPECT_GT(face.tint.r, 1.1f);
    button.GetNode().SetActive(false);
    // Hiding may reset the button, but the mouse has stayed, so it must light up again without a
    // move.
    button.GetNode().SetActive(true);
    Step(10);
    EXPECT_GT(face.tint.r, 1.1f);
    button.GetNode().SetActive(false);
    Step();
    Pointer::Move({0, 0});
    button.GetNode().SetActive(true);
    // The mouse left while the button was hidden. Its plain colour must be back at once, with no
    // step to fade in.
    EXPECT_EQ(face.tint, Color());
}

} // namespace
} // namespace Zorvan
