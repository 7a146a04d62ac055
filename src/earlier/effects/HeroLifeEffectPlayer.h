#pragma once

#include "earlier/Forward.h"
#include "earlier/effects/EffectPlayer.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class CameraLookEffectPlayer;
class FlashEffectPlayer;
class HitShakeEffectPlayer;

/// Stages the hero's death and rebirth. At the death the game freezes on a slash, with the hero alone before a dark
/// board. At the rebirth the board lifts, and the hero lives again once the camera is back.
class HeroLifeEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(HeroLifeEffectPlayer, EffectPlayer)
public:
    Ptr<AnimationInstanceEffectPlayer> rebornEffect;
    Ptr<FlashEffectPlayer> rebornFlashEffect;
    Ptr<Hero> hero;

    void Init() override;
    using EffectPlayer::Play;
    /// Plays the death. The game stays paused until the slash has ended, which must run on real time.
    void Play(Vec3 position, const Quat& rotation) override;
    void PlayDeadAnimation();
    void PlayStartRebornEffect();
    void PlayFinishRebornEffect();

    void ShowDarkBoard(bool value);
    void Look();
    void StopLook();
    void LookIn() {}
    void LookOut();
    void SlashFinished();

private:
    Ptr<AnimationInstanceEffectPlayer> _killSlashEffect;
    Ptr<HitShakeEffectPlayer> _killShakeEffect;
    float _deadDelay = 0.1f; ///< Seconds of real time from the slash's end until the hero falls.
    Ptr<CameraLookEffectPlayer> _cameraLook;
    Ptr<Animator> _darkBoardAnimator;

    void SetBodyDepth(float z);
};

} // namespace Zorvan::Game::Earlier
