/*
 * Checks the arithmetic that turns anchors, pivot, anchored position and size delta into a place
 * and a rectangle, mostly inside a panel of 400 by 200 whose own coordinates run from (-200, -100)
 * to (200, 100). It also covers what must survive a change of parent, a copy into a wider parent
 * and a change of canvas scale.
 */
#include "UiTest.h"
#include "engine/ui/CanvasScaler.h"

namespace Zorvan {
namespace {

class UiRectTest : public UiTest {};

TEST_F(UiRectTest, NamingItsOwnAnchorAgainKeepsTheMargin) {
    UiRect& rect = UiRect::Of(Node::Make("Page", canvas));
    rect.SetAnchor(Anchor::Fill);
    rect.SetMargin({.left = 12, .top = 52});
    // The anchor is already Fill, so this call must leave the 12 and 52 alone instead of starting
    // from fresh margins.
    rect.SetAnchor(Anchor::Fill);
    EXPECT_EQ(rect.GetMargin(), (Padding{.left = 12, .top = 52}));
}

TEST_F(UiRectTest, AnchorsPlaceTheNodeInItsParent) {
    Node& panel = MakeImage("Panel", *canvas, {0, 0}, {400, 200}).GetNode();
    struct Case {
        Vec2 anchorMin, anchorMax, pivot, position, sizeDelta;
        Vec2 expectedPlace;
        Rect expectedRect;
    };
    // Places are counted from the parent's pivot and rectangles from the child's own. In the
    // second case the anchor is the corner (-200, 100), and adding (5, -5) gives (-195, 95). In
    // the third the anchors span the parent, so the size is 400 - 20 by 200 - 10. In the fourth
    // the pivot stands a quarter along the bottom edge: -200 + 0.25 * 400 = -100.
    const Case cases[] = {
        {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 0.5f}, {10, 20}, {40, 20}, {10, 20}, {-20, -10, 40, 20}},
        {{0, 1}, {0, 1}, {0, 1}, {5, -5}, {40, 20}, {-195, 95}, {0, -20, 40, 20}},
        {{0, 0}, {1, 1}, {0.5f, 0.5f}, {0, 0}, {-20, -10}, {0, 0}, {-190, -95, 380, 190}},
        {{0, 0}, {1, 0}, {0.25f, 0}, {0, 0}, {0, 30}, {-100, -100}, {-100, 0, 400, 30}},
    };
    for (const Case& c : cases) {
        UiRect& rect = Node::Make("Child", &panel).Add<UiRect>();
        rect.SetAnchorMin(c.anchorMin);
        rect.SetAnchorMax(c.anchorMax);
        rect.SetPivot(c.pivot);
        rect.SetAnchoredPosition(c.position);
        rect.SetSizeDelta(c.sizeDelta);
        EXPECT_EQ(Vec2(rect.GetNode().GetLocalPosition()), c.expectedPlace);
        EXPECT_EQ(rect.GetRect(), c.expectedRect);
        EXPECT_EQ(rect.GetOffsetMax() - rect.GetOffsetMin(), c.sizeDelta);
    }
}

TEST_F(UiRectTest, FollowsItsParentAndWhoMovesItByHand) {
    UiRect& panel = MakeImage("Panel", *canvas, {0, 0}, {400, 200}).GetUiRect();
    UiRect& corner = MakeImage("Corner", panel.GetNode(), {0, 0}, {10, 10}).GetUiRect();
    corner.SetAnchor(Anchor::TopRight);
    // The anchor is the panel's corner at (200, 100), so moving the node to (190, 90) must be read
    // back as (-10, -10). The depth of -3 has no part in this and has to outlast the resize below.
    corner.GetNode().SetLocalPosition({190, 90, -3});
    EXPECT_EQ(corner.GetAnchoredPosition(), Vec2(-10, -10));

    panel.SetSize({600, 300});
    // The corner has gone to (300, 150), and the kept offset of (-10, -10) gives (290, 140).
    EXPECT_EQ(corner.GetNode().GetLocalPosition(), Vec3(290, 140, -3));
    EXPECT_EQ(corner.GetAnchoredPosition(), Vec2(-10, -10));

    // Offsets move one side only.
    panel.SetOffsetMax(panel.GetOffsetMax() + Vec2(100, 0));
    EXPECT_EQ(panel.GetSize(), Vec2(700, 300));
    // The left side stays, so 100 more units of width shift the centred pivot by half of that.
    EXPECT_EQ(panel.GetAnchoredPosition(), Vec2(50, 0));
}

TEST_F(UiRectTest, KeepsItsPlaceOnTheScreenUnderAnotherParent) {
    Node& left = MakeImage("Left", *canvas, {-200, 0}, {100, 100}).GetNode();
    Node& right = MakeImage("Right", *canvas, {200, 0}, {300, 100}).GetNode();
    UiRect& child = MakeImage("Child", left, {0, 0}, {10, 10}).GetUiRect();
    child.SetAnchor(Anchor::Left);
    const Vec3 place = child.GetNode().GetPosition();
    child.GetNode().SetParent(&right);
    EXPECT_EQ(child.GetNode().GetPosition(), place);
    // With false the place on the screen is not asked to stay, so only the parent is checked.
    child.GetNode().SetParent(&left, false);
    EXPECT_EQ(child.GetNode().GetParent(), &left);
}

TEST_F(UiRectTest, CopiesOfATemplateStandWhereTheTemplateSays) {
    Node& panel = MakeImage("Panel", *canvas, {0, 0}, {400, 200}).GetNode();
    UiRect& original = MakeImage("Entry", panel, {0, 0}, {0, 30}).GetUiRect();
    original.SetAnchor(Anchor::TopEdge);
    original.SetMargin({10, 20, 0, 0});
    MakeImage("Icon", original.GetNode(), {0, 0}, {16, 16}).GetUiRect().SetAnchor(Anchor::Right);

    Node& wide = MakeImage("Wide", *canvas, {0, 0}, {1000, 200}).GetNode();
    Node& copy = Instantiate(original.GetNode(), &wide);
    // The margins are applied to the new parent: 1000 - 10 - 20 = 970, where the template has 370
    // in its own panel. The icon then sits at the right edge, 970 / 2 = 485 from the pivot in the
    // middle of the top edge, and half of the height of 30 below it.
    EXPECT_EQ(copy.Get<UiRect>()->GetSize(), Vec2(970, 30));
    EXPECT_EQ(Vec2(copy.GetFirstChild()->GetLocalPosition()), Vec2(485, -15));
}

TEST_F(UiRectTest, CanvasFillsTheScreenAtItsScale) {
    auto& scaler = canvas->Add<CanvasScaler>();
    // The scale is the smaller of the two ratios of screen to board, so the whole board fits. For
    // 400 by 100 they are 800 / 400 = 2 and 600 / 100 = 6, which gives 2.
    for (auto [board, scale] : {std::pair(Vec2(400, 600), 1.0f), {Vec2(400, 100), 2.0f}, {Vec2(1600, 900), 0.5f}}) {
        scaler.referenceSize = board;
        Step();
        EXPECT_FLOAT_EQ(canvas->Get<Canvas>()->GetScale(), scale);
        UiRect& image = MakeImage("Corner", *canvas, {0, 0}, {10, 10}).GetUiRect();
        image.SetAnchor(Anchor::TopRight);
        const Rect place = image.GetScreenRect();
        EXPECT_NEAR(place.GetRight(), 800, 0.01f);
        EXPECT_NEAR(place.GetTop(), 600, 0.01f);
        EXPECT_NEAR(place.width, 10 * scale, 0.01f);
    }
}

} // namespace
} // namespace Zorvan
