#pragma once

#include "earlier/bosses/BossEffectPlayer.h"
#include "earlier/effects/FlashEffectPlayer.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class AnimationClip;
}
namespace Zorvan::Game {
class AnimationEffect;
}

namespace Zorvan::Game::Earlier {

class BulletBody;
class SoundPlayer;

/// The entrance of the boss Huanglong, which flies straight down to the middle row. Until the boss arrives there, it
/// takes almost no damage.
class HuanglongBornEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(HuanglongBornEffectPlayer, BossEffectPlayer)
public:
    void SetMonster(Monster& value) override;
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void FlyDownFinished();

private:
    float _flyDownSpeed = 1;
    Ptr<AudioClip> _backgroundMusic;
    float defaultDefence = 0;
};

/// The death of the boss Huanglong, which drifts to one side of the room and falls there.
class HuanglongDeadEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(HuanglongDeadEffectPlayer, BossEffectPlayer)
public:
    void SetMonster(Monster& value) override;
    void Init() override;
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    /// Called by an event in an animation clip.
    void PlayExplodeSound();
    Vec3 GetDeadFlyTargetPosition() const;
    void DeadFlyFinished();

private:
    /// An effect of the boss's death. An act event in this effect's clip hides the boss's ring.
    Ptr<AnimationEffect> _deadFlare;
    Ptr<Animator> _deadExplodeAnimator, _deadFeatherAnimator;
    Ptr<AnimationClip> _deadFlyAnimation;
    Ptr<SoundPlayer> _explodeSoundPlayer;
    Ptr<Node> _ring;
    float _deadFlyDuration = 2; ///< Seconds that the dying boss takes to fly to the side of the room.

    Vec3 startPosition = Vec3(0); ///< Where the boss was spawned.
    CoroutineTask deadMoveTask{*this};

    void HideRing(int);
    Routine DeadMove();
};

/// Makes a rune of the boss Huanglong flash faster and faster before it explodes, and shows the area that it will hit.
class HuanglongRuneFlashEffectPlayer : public FlashEffectPlayer {
    ZORVAN_CLASS(HuanglongRuneFlashEffectPlayer, FlashEffectPlayer)
public:
    void OnCreate() override;
    void OnFrame() override;
    /// Returns whether the explosion is so near that the rune shows the area that it will hit. The area then no longer
    /// turns towards the target.
    bool IsAttacking() const { return GetRemainingTime() < _showAreaCountdown; }

private:
    /// Seconds between two flashes of the rune: before the preparation, during the preparation, and just before the
    /// explosion. 0 means no flashes.
    float _defaultFlashSpan = 0, _prepareFlashSpan = 0.3f, _explodeFlashSpan = 0.1f;
    /// Each value is a number of seconds before the explosion: when the preparation begins, when the area is shown, and
    /// when the last flashes begin.
    float _prepareCountdown = 2, _showAreaCountdown = 1.5f, _explodeCountdown = 1;
    Ptr<Node> _attackArea;

    Ptr<BulletBody> bulletBody;
    float currentTime = 0;

    Bullet* GetBullet() const;
    float GetRemainingTime() const;
    Routine Flash();
};

} // namespace Zorvan::Game::Earlier
