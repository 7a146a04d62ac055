#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Game::Earlier {

// The effect players that switch something on when they play, and off when they stop.

/// Switches a node on, or off when it is inverted.
class ActiveObjectEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ActiveObjectEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    bool _invert = false;
    Ptr<Node> _entity; ///< Null stands for its own node.
    bool hasPlayed = false;
};

/// Plays an animator's state "Appear". It shows and hides its renderer; without one it sets the parameter "appear".
class ActiveAnimationEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ActiveAnimationEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override { Show(false); }
    /// Sets the parameter "fade".
    void Fade();
    void Dead() { Stop(); }

private:
    Ptr<Animator> _animator;
    Ptr<Renderer> _renderer;
    float _idleSpeed = 1;

    void Show(bool value);
};

/// Sets the parameter "active" of an animator that runs all the time.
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
