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

/// Plays the hero's death and rebirth. At the death, the game freezes while a slash is shown, and a dark board hides
/// everything but the hero. At the rebirth, the board disappears and the hero is revived.
class HeroLifeEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(HeroLifeEffectPlayer, EffectPlayer)
public:
    Ptr<AnimationInstanceEffectPlayer> rebornEffect;
    Ptr<FlashEffectPlayer> rebornFlashEffect;
    Ptr<Hero> hero;

    void Init() override;
    using EffectPlayer::Play;
    /// Plays the death. The game is paused until the slash clip has ended. The slash clip must therefore run on real
    /// time.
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
    float _deadDelay = 0.1f; ///< Seconds of real time between the end of the slash and the hero's fall.
    Ptr<CameraLookEffectPlayer> _cameraLook;
    Ptr<Animator> _darkBoardAnimator;

    void SetBodyDepth(float z);
};

} // namespace Zorvan::Game::Earlier
