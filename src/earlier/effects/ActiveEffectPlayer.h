#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Game::Earlier {

// The effect players that switch something on when they play, and off when they stop.

/// An effect that activates a node when it plays, and deactivates the node when it stops. If _invert is true, it does
/// the opposite.
class ActiveObjectEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ActiveObjectEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    bool _invert = false;
    Ptr<Node> _entity; ///< The node that is activated and deactivated. If null, this component's own node.
    bool hasPlayed = false;
};

/// Plays the state "Appear" of an animator. If content sets a renderer, the renderer is visible only while the effect
/// plays. Otherwise, the animator's parameter "appear" is true while the effect plays.
class ActiveAnimationEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ActiveAnimationEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override { Show(false); }
    /// Sets the animator's parameter "fade".
    void Fade();
    void Dead() { Stop(); }

private:
    Ptr<Animator> _animator;
    Ptr<Renderer> _renderer;
    float _idleSpeed = 1;

    void Show(bool value);
};

/// Sets the parameter "active" of an animator while the effect plays. The animator itself always runs.
class IdleAnimationEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(IdleAnimationEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    void OnStart() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    Ptr<Animator> _animator;
    float _standbySpeed = 1, _idleSpeed = 1, _appearSpeed = 1, _disappearSpeed = 1;
};

} // namespace Zorvan::Game::Earlier
