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
    /// Returns the camera that draws first, or null.
    static Camera* GetMain();

    /// Returns half the height of what the camera sees, in units of the scene.
    float GetOrthographicSize() const { return orthographicSize; }
    void SetOrthographicSize(float value) { orthographicSize = value; }
    /// Returns how far beside its node the camera looks: for a shake, which must not move the node.
    Vec2 GetViewOffset() const { return viewOffset; }
    void SetViewOffset(Vec2 value) { viewOffset = value; }
    /// Returns the camera's part of the screen, as shares from the lower left corner. On screens narrower than 16 to 9
    /// a letterboxed camera keeps that shape, with bars above and below.
    Rect GetViewport() const;
    void SetViewport(const Rect& value) { viewport = value; }
    void SetLetterboxed(bool value) { isLetterboxed = value; }
    /// Returns the screen on which the camera draws. There is only 0.
    int GetTargetDisplay() const { return targetDisplay; }
    Color GetBackgroundColor() const { return backgroundColor; }
    void SetBackgroundColor(const Color& value) { backgroundColor = value; }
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
    float orthographicSize = 5;
    Vec2 viewOffset = Vec2(0);
    Rect viewport{0, 0, 1, 1};
    bool isLetterboxed = true;
    int targetDisplay = 0;
    Color backgroundColor{0, 0, 0, 1};
    int order = 0;
};

} // namespace Zorvan
