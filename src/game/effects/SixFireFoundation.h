#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The floor of a boss's room, which lights up when the boss appears. Play starts the state "Effect" in the main
/// animator and in all animators below _paperGroup.
class SixFireFoundationEffectPlayer : public Component {
    ZORVAN_CLASS(SixFireFoundationEffectPlayer, Component)
public:
    void Init();
    /// Resets each animation to its first picture.
    void ResetState();
    void Play();
    /// Stops all animations.
    void Clear();

private:
    Ptr<Animator> _effectAnimator;
    Ptr<Node> _paperGroup;
    std::vector<Ptr<Animator>> paperAnimators;

    void SetRunning(bool isRunning);
};

} // namespace Zorvan::Game
