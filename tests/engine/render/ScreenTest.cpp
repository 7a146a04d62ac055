/*
 * Draws small scenes and reads single pixels back, to check how cameras, overlays, bloom and saved
 * pictures come out on the screen. The tests change the fixture's camera or the global Graphics
 * settings, call Draw and look just inside or outside an expected edge. Rows count upward, so a
 * greater y lies higher in the picture. Overlays share static flags with their tests, which clear
 * them after the drawing.
 */
#include "RenderTest.h"
#include "TemporaryFolder.h"
#include "engine/core/Describe.h"
#include "engine/render/Quads.h"

namespace Zorvan {

namespace {

class Witness : public Component {
    ZORVAN_CLASS(Witness, Component)
public:
    int rendered = 0;
    void OnCameraRendered() override { ++rendered; }
};
ZORVAN_REGISTER(Witness);

} // namespace

TEST_F(RenderTest, NarrowScreensGetALetterbox) {
    struct Case {
        Int2 screen;
        Rect viewport;
    };
    // In the first case 90 of 120 rows keep the shape of 160 by 90: the height is 90 / 120 = 0.75,
    // and (1 - 0.75) / 2 = 0.125 remains below and above. A wider screen, 200 by 100, is filled
    // whole.
    const Case cases[] = {
        {Int2(160, 120), {0, 0.125f, 1, 0.75f}}, {Int2(160, 90), {0, 0, 1, 1}}, {Int2(200, 100), {0, 0, 1, 1}}};
    camera.backgroundColor = {1, 1, 1, 1};
    for (const Case& c : cases) {
        Window::SetSize(c.screen);
        EXPECT_EQ(camera.GetViewport(), c.viewport);
        Draw();
        EXPECT_THAT(screen.At(0, 0), LooksLike(c.viewport.y > 0 ? Black : White));
        EXPECT_THAT(screen.At(c.screen.x / 2, c.screen.y / 2), LooksLike(White));
    }
}

TEST_F(RenderTest, ACameraFindsPlacesOfTheWorldOnTheScreenAndBack) {
    camera.GetNode().SetPositionAndRotation(Vec3(3, 4, -10), RotationZ(30));
    camera.SetViewport({0.5f, 0, 0.5f, 0.5f});
    // A point straight ahead falls on the middle of the viewport however the camera is turned:
    // (0.5 + 0.25) * 160 = 120 and 0.25 * 90 = 22.5.
    EXPECT_TRUE(SamePlace(camera.ToScreenPoint(Vec3(3, 4, 0)), Vec2(120, 22.5f)));
    const Vec3 place = camera.ToWorldPoint(camera.ToScreenPoint(Vec3(2, 6, 0)));
    EXPECT_LT(Length(place - Vec3(2, 6, 0)), 0.001f);
}

TEST_F(RenderTest, CamerasDrawInTheirOrderAndTellTheirNodes) {
    auto& witness = camera.GetNode().Add<Witness>();
    Node& node = Node::Make("map");
    auto& map = node.Add<Camera>();
    map.isLetterboxed = false;
    map.SetViewport({0.75f, 0.75f, 0.25f, 0.25f});
    map.backgroundColor = {0, 1, 0, 1};
    map.SetOrder(-1);
    camera.backgroundColor = {1, 0, 0, 1};
    Draw();
    EXPECT_THAT(screen.At(150, 80), LooksLike(Red)) << "the map lies below";
    map.SetOrder(1);
    Draw();
    EXPECT_THAT(screen.At(150, 80), LooksLike(Green));
    EXPECT_THAT(screen.At(100, 80), LooksLike(Red));
    EXPECT_EQ(Camera::GetMain(), &camera);
    // One call for each of the two Draws: the map's rendering is not told to the camera's node.
    EXPECT_EQ(witness.rendered, 2);
}

TEST_F(RenderTest, WhatLiesOverTheSceneIsClippedAndStaysSharp) {
    AddSprite(MakeTexture(Int2(4), Green), Vec3(0), Vec2(20));
    static bool isOn;
    isOn = true;
    Graphics::AddOverlay(5, [](Painter& painter) {
        if (!isOn) return;
        // Nested clips leave what they share: x from 40 to 60 and y from 10 to 60. The pixels
        // checked around it lie just beyond those edges.
        painter.PushClip({10, 10, 50, 50});
        painter.PushClip({40, 0, 100, 100});
        painter.DrawRect({0, 0, 160, 90}, {1, 0, 0, 1});
        painter.PopClip();
        painter.PopClip();
        painter.DrawRect({100, 10, 1, 1}, {0, 0, 1, 1});
    });
    // The lower number paints first although it is added later, so the blue of overlay 5 covers
    // this white.
    Graphics::AddOverlay(4, [](Painter& painter) {
        if (isOn) painter.DrawRect({100, 10, 1, 1}, {1, 1, 1, 1});
    });
    Graphics::SetRenderScale(0.33f);
    Draw();
    isOn = false;
    EXPECT_THAT(screen.At(50, 30), LooksLike(Red));
    for (Int2 outside : {Int2(39, 30), Int2(60, 30), Int2(50, 9), Int2(50, 60), Int2(99, 10), Int2(101, 10)})
        EXPECT_THAT(screen.At(outside.x, outside.y), LooksLike(Green)) << outside.x << " " << outside.y;
    EXPECT_THAT(screen.At(100, 10), LooksLike(Blue));
}

TEST_F(RenderTest, WhatThrowsWhileItPaintsSpoilsNothingElse) {
    static bool isOn;
    isOn = true;
    Graphics::AddOverlay(9, [](Painter& painter) {
        if (!isOn) return;
        // The overlay throws before it pops this clip. Were the clip still in force, the next
        // overlay's rectangle at (50, 50) would be cut away.
        painter.PushClip({0, 0, 1, 1});
        throw std::runtime_error("no such widget");
    });
    Graphics::AddOverlay(10, [](Painter& painter) {
        if (isOn) painter.DrawRect({50, 50, 9, 9}, {1, 0, 0, 1});
    });
    LogCapture log;
    Step(3);
    Draw();
    isOn = false;
    EXPECT_THAT(screen.At(55, 55), LooksLike(Red));
    EXPECT_EQ(log.GetErrors(), "no such widget\n");
}

TEST_F(RenderTest, BrightColorsShineOverTheirSurroundingsWhenAsked) {
    AddSprite(MakeTexture(Int2(4), White), Vec3(0), Vec2(2)).GetMaterial().SetColor({4, 4, 4, 1});
    Draw();
    EXPECT_THAT(At(1.5f, 0), LooksLike(Black));
    Graphics::SetBloom(1);
    Draw();
    EXPECT_GT(At(1.5f, 0).r, 30);
}

TEST_F(RenderTest, ThePictureOfTheScreenIsSavedUpright) {
    AddSprite(MakeTexture(Int2(4), Red), Vec3(-4, 3, 0));
    Draw();
    const TemporaryFolder folder;
    Window::SavePicture(folder / "screen.png");
    const Picture saved = Picture::Load(folder / "screen.png");
    ASSERT_EQ(saved.GetSize(), Int2(160, 90));
    // At ten pixels a unit around the middle (80, 45), the sprite at (-4, 3) lands on (40, 75);
    // upside down it would be at row 15.
    EXPECT_THAT(saved.At(40, 75), LooksLike(Red));
    EXPECT_THAT(saved.At(40, 15), LooksLike(Black));
    EXPECT_THROW(Window::SavePicture("/no such folder/a.png"), std::runtime_error);
}

} // namespace Zorvan
