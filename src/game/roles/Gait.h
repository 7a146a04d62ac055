#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace Zorvan {
class AnimationClip;
class Mask;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game {

/// Legs for a figure that has no pictures of a walk. While its role moves, the figure is shown down to the waist only,
/// whatever its arms do, and this node shows the rest. The steps follow the way that was really made: they go backwards
/// when the role backs away, and end at a wall.
class Gait final : public Component {
    ZORVAN_CLASS(Gait, Component)
public:
    /// The pictures hold one round of two steps for each heading: ahead, then on against the clock.
    static constexpr int Headings = 8;

    void OnEnable() override;
    void OnLateFrame() override;

private:
    /// What moves over the floor.
    Ptr<Node> _walker;
    Ptr<SpriteRenderer> _figure, _legs;
    Ptr<Mask> _waist;
    Ptr<AnimationClip> _steps;
    /// Units of the way for one round, and by how many of its own the figure rises between two steps.
    float _roundLength = 1, _bounce = 0;

    Vec2 lastPlace = Vec2(0);
    /// How far the round has got, from 0 to 1.
    float phase = 0;

    void ShowStep(Vec2 way);
    void Show(bool isWalking, float height);
};

} // namespace Zorvan::Game
