#pragma once

#include "earlier/bosses/BossEffectPlayer.h"

namespace Zorvan::Game::Earlier {

/// The entrance of the boss FullLengthMirror: the fight begins together with the boss's music.
class FullLengthMirrorBornEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(FullLengthMirrorBornEffectPlayer, BossEffectPlayer)
public:
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void BornFinished();

private:
    Ptr<Animator> _effectAnimator; ///< Enabled when the entrance ends.
    float _bornDelay = 2;          ///< Seconds until the fight begins.
    Ptr<AudioClip> _backgroundMusic;
};

/// The death of the boss FullLengthMirror. An event in the death clip finishes the stage.
class FullLengthMirrorDeadEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(FullLengthMirrorDeadEffectPlayer, BossEffectPlayer)
public:
    void SetMonster(Monster& value) override;
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void DeadFinished();
};

} // namespace Zorvan::Game::Earlier
