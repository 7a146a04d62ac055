#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// While it is enabled, the camera on the same node moves in whole pixels, so that pictures at rest do not shimmer.
class PixelPerfectCamera final : public Component {
    ZORVAN_CLASS(PixelPerfectCamera, Component)
};

/// Looks at the scene from its node and draws what it sees into its part of the screen. When it has drawn, the
/// components of its node hear OnCameraRendered.
class Camera final : public Component {
    ZORVAN_CLASS(Camera, Component)
public:
    /// Half the height of what the camera sees, in units of the scene.
    float orthographicSize = 5;
    /// How far beside its node the camera looks: for a shake, which must not move the node.
    Vec2 viewOffset = Vec2(0);
    /// Keeps the shape of 16 to 9 on screens that are narrower, with bars above and below.
    bool isLetterboxed = true;
    /// The screen on which the camera draws. There is only 0.
    int targetDisplay = 0;
    Color backgroundColor{0, 0, 0, 1};

    /// Returns the camera that draws first, or null.
    static Camera* GetMain();

    /// Returns the camera's part of the screen, as shares from the lower left corner.
    Rect GetViewport() const;
    void SetViewport(const Rect& value) { viewport = value; }
    /// Returns the order. Cameras with a lower one draw first.
    int GetOrder() const { return order; }
    void SetOrder(int value);

    /// Returns the camera's part of the screen in pixels.
    Rect GetScreenRect() const;
    /// Returns a rectangle around what the camera sees of the world.
    Rect GetWorldRect() const;
    /// Turns a place of the world into pixels of the screen from the lower left.
    Vec2 ToScreenPoint(Vec3 world) const;
    /// Turns pixels of the screen from the lower left into a place of the world.
    Vec3 ToWorldPoint(Vec2 screen) const;
    /// Returns the matrix that turns places of the world into those of the picture, from -1 to 1.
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
