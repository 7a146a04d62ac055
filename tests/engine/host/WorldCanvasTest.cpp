/*
 * Hangs a canvas on a node of the world and checks by pixels that it moves along with the node and
 * is drawn over a sprite standing in front.
 */
#include "engine/ui/WorldCanvas.h"

#include "engine/render/RenderTest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Zorvan {
namespace {

class WorldCanvasTest : public RenderTest {};

TEST_F(WorldCanvasTest, FollowsItsOwnerAndLiesOverWhatStandsInFront) {
    Node& beast = Node::Make("Beast");
    Node& bar = Node::Make("Bar", &beast).Add<WorldCanvas>().GetNode();
    UiRect::Of(bar).SetSizeDelta({144, 144});
    auto& fill = Node::Make("Fill", &bar).Add<Image>();
    fill.GetUiRect().SetAnchor(Anchor::Fill);
    fill.color = {1, 0, 0, 1};
    AddSprite(MakeTexture({2, 2}, Blue), {3, -1, 0}, Vec2(6));
    beast.SetPosition({3, 0, 0});
    Draw();
    // The beast is at x = 3: 0.8 to its right is still on the canvas, 1.3 is beyond it and shows
    // the sprite.
    EXPECT_THAT(At(3.8f, 0.8f), LooksLike(Red));
    EXPECT_THAT(At(4.3f, 0.8f), LooksLike(Blue));

    fill.SetEnabled(false);
    auto& label = Node::Make("Text", &bar).Add<Label>();
    label.SetText("■");
    label.SetFontSize(200);
    label.color = {0, 1, 0, 1};
    // Moved once more, so the label must be found at the new place.
    beast.SetPosition({3.4f, 0, 0});
    Draw();
    EXPECT_THAT(At(3.4f, 0), LooksLike(Green));
}

} // namespace
} // namespace Zorvan
