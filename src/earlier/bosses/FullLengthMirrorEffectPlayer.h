#pragma once

#include "earlier/bosses/BossEffectPlayer.h"

namespace Zorvan::Game::Earlier {

/// Lets the mirror wait until its music begins.
class FullLengthMirrorBornEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(FullLengthMirrorBornEffectPlayer, BossEffectPlayer)
public:
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void BornFinished();

private:
    Ptr<Animator> _effectAnimator; ///< Runs from the end of the entrance on.
    float _bornDelay = 2;          ///< Seconds.
    Ptr<AudioClip> _backgroundMusic;
};

/// Plays the mirror's dying clip, whose call of Notify finishes the stage.
class FullLengthMirrorDeadEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(FullLengthMirrorDeadEffectPlayer, BossEffectPlayer)
public:
    void SetMonster(Monster& value) override;
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void DeadFinished();
};

} // namespace Zorvan::Game::Earlier
