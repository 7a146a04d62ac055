#pragma once

#include "earlier/bosses/BossEffectPlayer.h"

namespace Zorvan::Game {
class SixFireFoundationEffectPlayer;
}

namespace Zorvan::Game::Earlier {

class SoundPlayer;

/// Lets SixFire rise. The clip of the state "Appear" steers it by its calls of NotifyInt.
class SixFireBornEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(SixFireBornEffectPlayer, BossEffectPlayer)
public:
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

/// Lets SixFire burn out. The clip that follows "disappear" steers it by its calls of NotifyInt.
class SixFireDeadEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(SixFireDeadEffectPlayer, BossEffectPlayer)
public:
    static constexpr int bodyDead = 2, deadFinishedState = 3;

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
