#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {
class AnimationClip;
class Mask;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game {

/// Adds moving legs to a figure that has no pictures of a walk. While the role moves, only the upper part of its
/// picture is shown, with animated legs below it. The legs follow the real movement: they step backwards when the role
/// moves backwards, and stop when a wall stops the role.
class Gait final : public Component {
    ZORVAN_CLASS(Gait, Component)
public:
    /// The number of directions for which there are pictures of the legs. The first direction is forwards, and the
    /// other directions follow anticlockwise. The pictures of one direction show a cycle of two steps.
    static constexpr int Headings = 8;

    void OnEnable() override;
    void OnLateFrame() override;

private:
    /// The node whose movement the legs follow.
    Ptr<Node> _walker;
    Ptr<SpriteRenderer> _figure, _legs;
    Ptr<Mask> _waist;
    Ptr<AnimationClip> _steps;
    /// The distance in units that the role covers during one cycle of two steps.
    float _roundLength = 1;
    /// How far the figure rises during each step, in units of the figure's local space.
    float _bounce = 0;

    Vec2 lastPlace = Vec2(0);
    /// The current position in the cycle of steps, from 0 to 1.
    float phase = 0;

    void ShowStep(Vec2 way);
    void Show(bool isWalking, float height);
};

} // namespace Zorvan::Game
