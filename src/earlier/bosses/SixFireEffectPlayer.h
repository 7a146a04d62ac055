#pragma once

#include "earlier/bosses/BossEffectPlayer.h"

namespace Zorvan::Game {
class SixFireFoundationEffectPlayer;
}

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// The entrance of the boss SixFire. Events in the clip of the animator state "Appear" control its steps.
class SixFireBornEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(SixFireBornEffectPlayer, BossEffectPlayer)
public:
    /// The numbers that the clip passes to OnState.
    static constexpr int playFoundationEffect = 0, bornFinishedState = 1;

    Ptr<SoundPlayer> bornSoundPlayer;
    Ptr<AudioClip> backgroundMusic;

    void Init() override;
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void OnState(int state);
    void PlayFoundationEffect();
    void BornFinished();

private:
    Ptr<Animator> _effectAnimator;
    Ptr<SixFireFoundationEffectPlayer> foundationEffectPlayer;
};

/// The death of the boss SixFire. Events in the clip that the animator plays for "disappear" control its steps.
class SixFireDeadEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(SixFireDeadEffectPlayer, BossEffectPlayer)
public:
    static constexpr int bodyDead = 2, deadFinishedState = 3; ///< The numbers that the clip passes to OnState.

    Ptr<SoundPlayer> deadSoundPlayer;

    void Init() override;
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void OnState(int state);
    void BodyDead();
    void DeadFinished();

private:
    Ptr<Animator> _effectAnimator;
};

} // namespace Zorvan::Game::Earlier
