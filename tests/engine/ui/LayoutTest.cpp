/*
 * Checks where grids, rows and fitters put the children of a panel of 300 by 200. Most tests
 * change a setting or a child and ask for places or sizes at once, without a frame step, so the
 * layout has to be brought up to date by the asking. Corners are measured right and down from the
 * panel's upper left corner, which makes them independent of where the panel lies.
 */
#include "UiTest.h"
#include "engine/ui/ContentFitter.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/RowLayout.h"

namespace Zorvan {
namespace {

class LayoutTest : public UiTest {
protected:
    LayoutTest() : panel(MakeImage("Panel", *canvas, {0, 0}, {300, 200}).GetUiRect()) {}

    void Fill(int count, Vec2 size = Vec2(50)) {
        for (int i = 0; i < count; ++i) MakeImage(std::to_string(i), panel.GetNode(), {0, 0}, size);
    }
    /// Returns the upper left corner of a child, to the right and down from that of the panel.
    Vec2 FindCorner(int child) {
        // Screen y grows upwards, so the tops are subtracted the other way round to count
        // downwards.
        const Rect place = panel.GetNode().GetChild(child)->Get<UiRect>()->GetScreenRect(), all = panel.GetScreenRect();
        return {place.x - all.x, all.GetTop() - place.GetTop()};
    }

    UiRect& panel;
};

TEST_F(LayoutTest, GridFillsRowsOrColumnsFromACorner) {
    auto& grid = panel.GetNode().Add<GridLayout>();
    grid.cellSize = {80, 40};
    grid.spacing = {10, 5};
    // The first number is the left padding and the third the top one: the first cell lies at 20,
    // 8. With cells of 80 by 40 and the spacing, the next column is 90 further and the next row
    // 45.
    grid.padding = {20, 10, 8, 0};
    Fill(5);
    struct Case {
        GridConstraint constraint;
        int count;
        Axis axis;
        Corner corner;
        Vec2 second, last;
    };
    // Five children; second is child 1 and last is child 4. Flexible fits three columns, 260 of
    // the 270 between the paddings, so child 4 is the second of the second row. The lower right
    // corner changes the order inside the block but not its place: child 0 takes 200, 53 and child
    // 4 ends in the upper row.
    const Case cases[] = {
        {GridConstraint::Flexible, 0, Axis::Horizontal, Corner::UpperLeft, {110, 8}, {110, 53}},
        {GridConstraint::FixedColumns, 2, Axis::Horizontal, Corner::UpperLeft, {110, 8}, {20, 98}},
        {GridConstraint::FixedRows, 2, Axis::Vertical, Corner::UpperLeft, {20, 53}, {200, 8}},
        {GridConstraint::FixedColumns, 3, Axis::Horizontal, Corner::LowerRight, {110, 53}, {110, 8}},
    };
    for (const Case& c : cases) {
        grid.constraint = c.constraint;
        grid.constraintCount = c.count;
        grid.startAxis = c.axis;
        grid.startCorner = c.corner;
        EXPECT_EQ(FindCorner(1), c.second);
        EXPECT_EQ(FindCorner(4), c.last);
    }
}

TEST_F(LayoutTest, RowGivesWhatIsLeftToThoseThatWantIt) {
    auto& row = panel.GetNode().Add<RowLayout>();
    row.spacing = 10;
    row.childAlignment = Alignment::Right;
    Fill(3);
    // Three times 50 and two gaps of 10 make 170, so a row on the right begins at 130. Centred in
    // the height it lies at (200 - 50) / 2 = 75.
    EXPECT_EQ(FindCorner(0), Vec2(130, 75));
    panel.GetNode().GetChild(1)->Add<LayoutItem>().flexibility = 1;
    // The flexible child takes the rest, 300 - 100 - 20 = 180. The row is then full, so the
    // alignment no longer moves it.
    EXPECT_EQ(FindCorner(0), Vec2(0, 75));
    EXPECT_EQ(panel.GetNode().GetChild(1)->Get<UiRect>()->GetSize(), Vec2(180, 50));
    EXPECT_EQ(FindCorner(2), Vec2(250, 75));
}

TEST_F(LayoutTest, DestroyedAndHiddenChildrenLeaveNoGap) {
    auto& column = panel.GetNode().Add<RowLayout>();
    column.axis = Axis::Vertical;
    Fill(4);
    EXPECT_EQ(FindCorner(3), Vec2(0, 150));
    panel.GetNode().GetChild(0)->Destroy();
    panel.GetNode().GetChild(0)->SetActive(false);
    // One child of 50 is left above this one.
    EXPECT_EQ(FindCorner(2), Vec2(0, 50));
}

TEST_F(LayoutTest, FittersAreRightInTheFrameOfActivation) {
    // Built while inactive, so that activation alone has to set the sizes.
    panel.GetNode().SetActive(false);
    auto& column = panel.GetNode().Add<RowLayout>();
    column.axis = Axis::Vertical;
    panel.GetNode().Add<ContentFitter>();
    Node& inner = MakeImage("Inner", panel.GetNode(), {0, 0}, {100, 10}).GetNode();
    inner.Add<RowLayout>().axis = Axis::Vertical;
    inner.Add<ContentFitter>().padding = {0, 0, 5, 5};
    MakeImage("A", inner, {0, 0}, {50, 30});
    MakeImage("B", inner, {0, 0}, {50, 40});
    panel.GetNode().SetActive(true);
    // 30 + 40 from the children and 5 + 5 of padding. The outer panel takes its height from this
    // result, so the inner one must be fitted first; the widths stay as they were.
    EXPECT_EQ(inner.Get<UiRect>()->GetSize(), Vec2(100, 80));
    EXPECT_EQ(panel.GetSize(), Vec2(300, 80));
}

TEST_F(LayoutTest, WhatIsMovedByHandStaysUntilItsPlaceChanges) {
    panel.GetNode().Add<RowLayout>();
    Fill(2);
    // Lets the row place its children first, or the move by hand would be overwritten by the first
    // layout.
    Step();
    Node& second = *panel.GetNode().GetChild(1);
    const Vec3 place = second.GetLocalPosition();
    second.SetLocalPosition(place + Vec3(0, 15, 0));
    Step(2);
    EXPECT_EQ(second.GetLocalPosition(), place + Vec3(0, 15, 0));
    // 10 wider, so the place of the second child moves by 10. It is then placed anew, and the 15
    // upwards are lost.
    panel.GetNode().GetChild(0)->Get<UiRect>()->SetSize({60, 50});
    Step();
    EXPECT_EQ(second.GetLocalPosition(), place + Vec3(10, 0, 0));
}

TEST_F(LayoutTest, AnItemMovesBackWhenTheOneBeforeItIsShownAgain) {
    Node& row = MakeImage("Row", *canvas, {0, 0}, {200, 50}).GetNode();
    row.Add<RowLayout>();
    Node& icon = MakeImage("Icon", row, {0, 0}, {50, 50}).GetNode();
    const UiRect& words = MakeImage("Words", row, {0, 0}, {100, 50}).GetUiRect();
    // The row begins at 300, and the icon takes 50 of it when shown. The third round matters: the
    // words have to move from 300 back to 350.
    for (const bool isShown : {true, false, true}) {
        icon.SetActive(isShown);
        EXPECT_EQ(words.GetScreenRect().x, isShown ? 350 : 300);
    }
}

} // namespace
} // namespace Zorvan
