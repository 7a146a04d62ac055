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

/// Lets Huanglong fly straight down to the middle row, all but invulnerable.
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

/// Lets the dying Huanglong drift to one side of the room, where it falls.
class HuanglongDeadEffectPlayer : public BossEffectPlayer {
    ZORVAN_CLASS(HuanglongDeadEffectPlayer, BossEffectPlayer)
public:
    void SetMonster(Monster& value) override;
    void Init() override;
    using BossEffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    /// A clip calls this.
    void PlayExplodeSound();
    Vec3 GetDeadFlyTargetPosition() const;
    void DeadFlyFinished();

private:
    Ptr<AnimationEffect> _deadFlare; ///< Any act of its clip hides the ring.
    Ptr<Animator> _deadExplodeAnimator, _deadFeatherAnimator;
    Ptr<AnimationClip> _deadFlyAnimation;
    Ptr<SoundPlayer> _explodeSoundPlayer;
    Ptr<Node> _ring;
    float _deadFlyDuration = 2; ///< Seconds.

    Vec3 startPosition = Vec3(0); ///< Where the boss was spawned.
    CoroutineTask deadMoveTask{*this};

    void HideRing(int);
    Routine DeadMove();
};

/// Lets a rune flash ever faster before it explodes, and shows where it will strike.
class HuanglongRuneFlashEffectPlayer : public FlashEffectPlayer {
    ZORVAN_CLASS(HuanglongRuneFlashEffectPlayer, FlashEffectPlayer)
public:
    void OnCreate() override;
    void OnFrame() override;
    /// Returns whether the time has come at which its area is shown and no longer turns.
    bool IsAttacking() const { return GetRemainingTime() < _showAreaCountdown; }

private:
    /// Seconds between two flashes: at first, while it prepares, and at the last. With 0 it does not flash.
    float _defaultFlashSpan = 0, _prepareFlashSpan = 0.3f, _explodeFlashSpan = 0.1f;
    /// The seconds before its end at which each stage begins.
    float _prepareCountdown = 2, _showAreaCountdown = 1.5f, _explodeCountdown = 1;
    Ptr<Node> _attackArea;

    Ptr<BulletBody> bulletBody;
    float currentTime = 0;

    Bullet* GetBullet() const;
    float GetRemainingTime() const;
    Routine Flash();
};

} // namespace Zorvan::Game::Earlier
