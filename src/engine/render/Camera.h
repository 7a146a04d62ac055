#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// While enabled, makes the camera on the same node move by whole pixels, so that resting objects do not flicker.
class PixelPerfectCamera final : public Component {
    ZORVAN_CLASS(PixelPerfectCamera, Component)
};

/// Draws the scene around its node into a part of the screen (see GetViewport). Then calls OnCameraRendered of all
/// enabled components on the node.
class Camera final : public Component {
    ZORVAN_CLASS(Camera, Component)
public:
    /// Half the height of the visible area, in units of the scene.
    float orthographicSize = 5;
    /// The distance from the node to the center of the view, in units. Can be changed to shake the view without
    /// moving the node.
    Vec2 viewOffset = Vec2(0);
    /// If true, the picture keeps an aspect ratio of 16:9 on narrower screens, with bars above and below.
    bool isLetterboxed = true;
    /// The index of the screen. Only screen 0 is supported.
    int targetDisplay = 0;
    Color backgroundColor{0, 0, 0, 1};

    /// Returns the camera that draws first, or null if none is enabled.
    static Camera* GetMain();

    /// Returns the camera's part of the screen. The whole screen goes from (0, 0) at the lower left corner to (1, 1).
    Rect GetViewport() const;
    void SetViewport(const Rect& value) { viewport = value; }
    /// Returns the order of drawing. Cameras with a lower order draw first.
    int GetOrder() const { return order; }
    void SetOrder(int value);

    /// Returns the camera's part of the screen in pixels.
    Rect GetScreenRect() const;
    /// Returns a rectangle around the visible area of the world.
    Rect GetWorldRect() const;
    /// Converts a position in the world to pixels of the screen, counted from the lower left corner.
    Vec2 ToScreenPoint(Vec3 world) const;
    /// Converts pixels of the screen, counted from the lower left corner, to a position in the world.
    Vec3 ToWorldPoint(Vec2 screen) const;
    /// Returns the matrix that converts world coordinates to coordinates of the picture, from -1 to 1.
    Mat4 GetMatrix() const;

    /// Returns all active cameras, in the order in which they draw.
    static const std::vector<Camera*>& GetAll();

    void OnEnable() override;
    void OnDisable() override;

private:
    Rect viewport{0, 0, 1, 1};
    int order = 0;
};

} // namespace Zorvan
