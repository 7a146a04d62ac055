#pragma once

#include <gmock/gmock.h>

#include "SceneTest.h"
#include "engine/content/Assets.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Painter.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/render/Window.h"

namespace Zorvan {

/// A small hidden screen on which a camera shows one unit of the world as ten pixels, the origin in the middle.
class RenderTest : public SceneTest {
protected:
    using Pixel = Picture::Pixel;
    static constexpr Pixel Black{0, 0, 0, 255}, White{255, 255, 255, 255}, Red{255, 0, 0, 255}, Green{0, 255, 0, 255},
        Blue{0, 0, 255, 255}, Gray{128, 128, 128, 255};

    Camera& camera;
    Picture screen;

    RenderTest() : camera(OpenScreen()) { camera.orthographicSize = 4.5f; }
    ~RenderTest() override {
        Scenes::Clear();
        Assets::Clear();
    }

    static SpriteRenderer& AddSprite(Texture& texture, Vec3 position = Vec3(0), Vec2 size = Vec2(2)) {
        Node& node = Node::Make("sprite");
        node.SetPosition(position);
        auto& renderer = node.Add<SpriteRenderer>();
        renderer.sprite = &texture;
        renderer.SetSize(size);
        return renderer;
    }
    static Texture& MakeTexture(Int2 size, Pixel color) {
        static int number = 0;
        auto& texture = *new Texture(Picture(size, color));
        Assets::Add("test texture " + std::to_string(++number), texture);
        return texture;
    }
    /// Makes a picture of four rows whose halves have two colors.
    static Texture& MakeHalves(Pixel left, Pixel right) {
        Picture picture(Int2(8, 4), left);
        for (int y = 0; y < 4; ++y)
            for (int x = 4; x < 8; ++x) picture.At(x, y) = right;
        auto& texture = *new Texture(std::move(picture));
        Assets::Add("halves", texture);
        return texture;
    }

    void Draw() {
        Step();
        screen = Window::ReadPicture();
    }
    /// Returns what the screen shows at a place of the world.
    Pixel At(float x, float y) const {
        const Vec2 place = camera.ToScreenPoint(Vec3(x, y, 0));
        return screen.At(static_cast<int>(place.x), static_cast<int>(place.y));
    }

private:
    static Camera& OpenScreen() {
        if (!Window::IsOpen()) {
            Window::Options options;
            options.isOffscreen = true;
            Window::Open(options);
        }
        Window::SetSize(Int2(160, 90));
        Graphics::Install();
        Graphics::SetRenderScale(1);
        Graphics::SetBloom(0);
        Graphics::SetVignette(0);
        return Node::Make("camera").Add<Camera>();
    }
};

/// Colors may differ by a little noise.
MATCHER_P(LooksLike, color, "") {
    auto isNear = [](int a, int b) { return std::abs(a - b) <= 3; };
    *result_listener << "which is " << int(arg.r) << " " << int(arg.g) << " " << int(arg.b);
    return isNear(arg.r, color.r) && isNear(arg.g, color.g) && isNear(arg.b, color.b);
}

} // namespace Zorvan
