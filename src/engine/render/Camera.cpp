/*
 * Keeps the enabled cameras in one sorted list and converts between the world, the picture and
 * pixels of the screen. GetViewport chooses the share of the screen and GetScreenRect rounds it to
 * whole pixels; the matrix, the world rectangle and both point conversions build on that. Results
 * are computed anew on each call, so a moved node or resized window needs no update.
 */
#include "engine/render/Camera.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/Window.h"

namespace Zorvan {

ZORVAN_REGISTER(PixelPerfectCamera);
ZORVAN_DESCRIBE(Camera) {
    ZORVAN_OPTIONAL(orthographicSize, viewport);
    type.Field("letterboxed", &Camera::isLetterboxed);
    ZORVAN_OPTIONAL(targetDisplay, backgroundColor);
    // Set through SetOrder, so that an enabled camera also moves to its new place in the list.
    type.Property("order", &Camera::GetOrder, &Camera::SetOrder);
}

namespace {

constexpr float NarrowestShape = 16.0f / 9;

std::vector<Camera*>& Cameras() {
    // Never freed, because cameras may still be destroyed at the end of the program.
    static auto* cameras = new std::vector<Camera*>;
    return *cameras;
}

} // namespace

Camera* Camera::GetMain() { return GetAll().empty() ? nullptr : GetAll().front(); }

// This is the live list: enabling, disabling or reordering a camera during a loop over it
// invalidates the iterators.
const std::vector<Camera*>& Camera::GetAll() { return Cameras(); }

void Camera::OnEnable() {
    // Among cameras of equal order, the one enabled last draws last.
    const auto behind = std::upper_bound(Cameras().begin(), Cameras().end(), this,
                                         [](const Camera* a, const Camera* b) { return a->order < b->order; });
    Cameras().insert(behind, this);
}

void Camera::OnDisable() { std::erase(Cameras(), this); }

void Camera::SetOrder(int value) {
    order = value;
    // A disabled camera is not in the list, so nothing is erased and it is not inserted either.
    if (std::erase(Cameras(), this) > 0) OnEnable();
}

Rect Camera::GetViewport() const {
    const Vec2 screen(Window::GetSize());
    // On a screen of 1024 x 768, `shape` is 0.75, which gives a part of height 0.75 that starts at
    // 0.125. The camera's own viewport is then ignored.
    const float shape = screen.x / screen.y / NarrowestShape;
    return isLetterboxed && shape < 1 ? Rect{0, (1 - shape) / 2, 1, shape} : viewport;
}

Rect Camera::GetScreenRect() const {
    const Rect part = GetViewport();
    const Vec2 screen(Window::GetSize());
    // Rounds the edges instead of the size, so that viewports with a common edge meet without a
    // gap.
    const Vec2 low = glm::round(Vec2(part.x, part.y) * screen);
    const Vec2 high = glm::round(Vec2(part.GetRight(), part.GetTop()) * screen);
    return {low.x, low.y, std::max(high.x - low.x, 1.0f), std::max(high.y - low.y, 1.0f)};
}

Mat4 Camera::GetMatrix() const {
    const Rect screen = GetScreenRect();
    // Pixels per unit: a height of 1080 and an orthographicSize of 5 give 108, so positions snap
    // to multiples of 1/108.
    const float pixels = screen.height / (2 * orthographicSize);
    Vec2 position = Vec2(GetNode().GetPosition()) + viewOffset;
    if (const auto* whole = Get<PixelPerfectCamera>(); whole && whole->IsEnabled())
        position = glm::round(position * pixels) / pixels;
    const Vec2 right(GetNode().GetRight()), up(GetNode().GetUp());
    const Vec2 scale = Vec2(screen.height / screen.width, 1) / orthographicSize;
    Mat4 matrix(1);
    // The first index is the column. Column 2 stays as in the identity, which keeps the matrix
    // invertible for ToWorldPoint.
    matrix[0] = Vec4(right.x * scale.x, up.x * scale.y, 0, 0);
    matrix[1] = Vec4(right.y * scale.x, up.y * scale.y, 0, 0);
    matrix[3] = Vec4(-Dot(right, position) * scale.x, -Dot(up, position) * scale.y, 0, 1);
    return matrix;
}

Rect Camera::GetWorldRect() const {
    const Rect screen = GetScreenRect();
    const Vec2 half = Vec2(screen.width / screen.height, 1) * orthographicSize;
    const Vec2 right(GetNode().GetRight()), up(GetNode().GetUp());
    const Vec2 middle = Vec2(GetNode().GetPosition()) + viewOffset;
    // Encloses a rotated view: after a quarter turn, half the width counts along y and half the
    // height along x.
    const Vec2 reach = glm::abs(right) * half.x + glm::abs(up) * half.y;
    return {middle.x - reach.x, middle.y - reach.y, 2 * reach.x, 2 * reach.y};
}

Vec2 Camera::ToScreenPoint(Vec3 world) const {
    const Rect screen = GetScreenRect();
    const Vec2 place(GetMatrix() * Vec4(world.x, world.y, 0, 1));
    return Vec2(screen.x, screen.y) + (place + 1.0f) / 2.0f * screen.GetSize();
}

Vec3 Camera::ToWorldPoint(Vec2 point) const {
    const Rect screen = GetScreenRect();
    const Vec2 place = (point - Vec2(screen.x, screen.y)) / screen.GetSize() * 2.0f - 1.0f;
    const Vec4 world = glm::inverse(GetMatrix()) * Vec4(place, 0, 1);
    return {world.x, world.y, 0};
}

} // namespace Zorvan
