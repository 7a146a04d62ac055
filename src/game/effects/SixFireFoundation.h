#pragma once

#include <vector>

#include "engine/animation/Animator.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// The floor of a boss's room, which wakes up when the boss appears: one animation with the state "Effect", and a group
/// of smaller ones around it.
class SixFireFoundationEffectPlayer : public Component {
    ZORVAN_CLASS(SixFireFoundationEffectPlayer, Component)
public:
    void Init();
    /// Everything shows its first picture.
    void ResetState();
    void Play();
    /// Everything stands still.
    void Clear();

private:
    Ptr<Animator> _effectAnimator;
    Ptr<Node> _paperGroup;
    std::vector<Ptr<Animator>> paperAnimators;

    void SetRunning(bool isRunning);
};

} // namespace Zorvan::Game
