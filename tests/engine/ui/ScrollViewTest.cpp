/*
 * Drives scroll views and snapping lists with simulated pointer input and checks where their
 * content ends up. MakeView centres a window of 200 by 200 on the screen, so a press at (400, 300)
 * hits it, and Drag pulls without letting go. The list fixture logs both of its events into one
 * string, which Hear returns and empties.
 */
#include "engine/ui/ScrollView.h"
#include "UiTest.h"
#include "engine/ui/SnapList.h"

namespace Zorvan {
namespace {

class ScrollViewTest : public UiTest {
protected:
    // Anchor and pivot share one point, so an anchored position of zero lays that point of the
    // content on the same point of the window: top on top for (0.5, 1), middle on middle for (0.5,
    // 0.5).
    template<class View> View& MakeView(Vec2 contentSize, Vec2 pivot) {
        Node& window = MakeImage("Window", *canvas, {0, 0}, {200, 200}).GetNode();
        auto& view = window.Add<View>();
        UiRect& content = MakeImage("Content", window, {0, 0}, contentSize).GetUiRect();
        content.SetAnchorMin(pivot);
        content.SetAnchorMax(pivot);
        content.SetPivot(pivot);
        view.content = &content;
        return view;
    }
    static void Drag(Vec2 way) {
        Pointer::Press({400, 300});
        // These first 9.1 pixels are not part of the pull: the knob test expects a slope of 40 /
        // 30, and counting them would give 30.9 / 30.
        Pointer::Move({400, 290.9f});
        Pointer::Move(Vec2(400, 290.9f) + way);
    }
};

TEST_F(ScrollViewTest, PositionOneIsTheTop) {
    auto& view = MakeView<ScrollView>({200, 500}, {0.5f, 1});
    EXPECT_EQ(view.GetScrollPosition(), Vec2(0, 1));
    Vec2 told(-1);
    view.onScrolled.AddListener([&](Vec2 position) { told = position; });
    view.SetScrollPosition({0, 0});
    EXPECT_EQ(told, Vec2(0, 0));
    // Of 500 units 200 are visible, so the far end is reached at 500 - 200 = 300.
    EXPECT_EQ(view.content->GetAnchoredPosition(), Vec2(0, 300));
    Pointer::Wheel({400, 300}, 1);
    EXPECT_EQ(view.content->GetAnchoredPosition(), Vec2(0, 252));
}

TEST_F(ScrollViewTest, SpringsBackFromBeyondItsEnds) {
    auto& view = MakeView<ScrollView>({200, 500}, {0.5f, 1});
    Drag({0, -100});
    const float pulled = view.content->GetAnchoredPosition().y;
    EXPECT_LT(pulled, -30);
    EXPECT_GT(pulled, -60) << "it follows the finger less and less";
    Pointer::Release({400, 200});
    Step(60);
    EXPECT_EQ(view.GetScrollPosition().y, 1);

    view.movement = ScrollMovement::Clamped;
    Drag({0, -100});
    EXPECT_NEAR(view.content->GetAnchoredPosition().y, 0, 0.001f);
}

TEST_F(ScrollViewTest, SmallContentRestsWhereItsPivotPutsIt) {
    // The knob of a stick: it goes where the finger pulls it, and returns to the middle.
    auto& view = MakeView<ScrollView>({50, 50}, {0.5f, 0.5f});
    Drag({30, 40});
    const Vec2 knob = view.content->GetAnchoredPosition();
    EXPECT_NEAR(knob.y / knob.x, 4.0f / 3, 0.001f) << "the direction is that of the finger";
    Pointer::Release({430, 340});
    Step(60);
    EXPECT_NEAR(Length(view.content->GetAnchoredPosition()), 0, 0.01f);
}

class SnapListTest : public ScrollViewTest {
protected:
    SnapListTest() : list(MakeView<SnapList>({200, 0}, {0.5f, 1})) {
        for (int i = 0; i < 6; ++i) MakeImage(std::to_string(i), list.content->GetNode(), {0, 0}, {200, 60});
        list.onClosestChanged.AddListener([this](int index) { heard += "~" + std::to_string(index); });
        list.onSettled.AddListener([this](int index) { heard += "!" + std::to_string(index); });
        list.UpdateLayout();
        list.JumpTo(0);
    }
    float FindHeight(int index) {
        return list.content->GetNode().GetChild(index)->Get<UiRect>()->GetScreenRect().GetCenter().y;
    }
    std::string Hear() { return std::exchange(heard, ""); }

    std::string heard;
    SnapList& list;
};

TEST_F(SnapListTest, JumpsAreToldLikeMoves) {
    // This comes from the JumpTo(0) in the fixture's constructor; the next test calls Hear first
    // to discard it.
    EXPECT_EQ(Hear(), "~0!0");
    list.JumpTo(4);
    EXPECT_EQ(Hear(), "~4!4");
    EXPECT_FLOAT_EQ(FindHeight(4), 300);
    Step(10);
    EXPECT_EQ(Hear(), "");
    EXPECT_FLOAT_EQ(FindHeight(4), 300);
}

TEST_F(SnapListTest, RestsOnAnItemThatIsNotLocked) {
    Hear();
    for (int i = 2; i < 6; ++i) list.SetLocked(i, true);
    Drag({0, 50});
    Step();
    // The closest item changes while the finger is still down, but settling is told only after the
    // release. The long pull that follows adds no further "~", because items 2 to 5 are locked.
    EXPECT_EQ(Hear(), "~1");
    Pointer::Move({400, 600});
    Pointer::Release({400, 600});
    Step(100);
    EXPECT_EQ(Hear(), "!1");
    EXPECT_NEAR(FindHeight(1), 300, 0.5f);

    list.SetLocked(1, true);
    list.UpdateLayout();
    Step(100);
    EXPECT_EQ(Hear(), "~0!0") << "it leaves an item that was locked under it";
}

} // namespace
} // namespace Zorvan
