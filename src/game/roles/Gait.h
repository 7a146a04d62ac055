#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {
class AnimationClip;
class Mask;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game {

/// Gives legs to a figure that has no pictures of a walk. While the role moves, only the upper part of its picture is
/// shown, and the legs step below it. The steps follow the way that the role really makes: they go backwards when it
/// backs away, and stop at a wall.
class Gait final : public Component {
    ZORVAN_CLASS(Gait, Component)
public:
    /// How many headings the pictures of the legs show. The first looks ahead, and the others follow anticlockwise.
    /// Each heading has one round of two steps.
    static constexpr int Headings = 8;

    void OnEnable() override;
    void OnLateFrame() override;

private:
    /// The node that moves over the floor.
    Ptr<Node> _walker;
    Ptr<SpriteRenderer> _figure, _legs;
    Ptr<Mask> _waist;
    Ptr<AnimationClip> _steps;
    /// The way that one round of steps covers, in units.
    float _roundLength = 1;
    /// How far the figure rises between two steps, in units of its own size.
    float _bounce = 0;

    Vec2 lastPlace = Vec2(0);
    /// How much of the present round is done, from 0 to 1.
    float phase = 0;

    void ShowStep(Vec2 way);
    void Show(bool isWalking, float height);
};

} // namespace Zorvan::Game
