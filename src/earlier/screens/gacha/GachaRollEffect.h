#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/effects/EffectPlayer.h"
#include "framework/actors/ActorComponent.h"
#include "game/items/ItemQuality.h"

namespace Zorvan {
class Animator;
class AnimatorController;
class Image;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class GachaMachineWindow;
class GachaRollEffectPlayer;

/// One of the lights of a roll. Its own animator knows the triggers "spread" and "skip"; that of its image shows the
/// quality, and knows the flag "disappear".
class GachaRollEffect : public ActorComponent {
    ZORVAN_CLASS(GachaRollEffect, ActorComponent)
public:
    float disappearSpeed = 1;
    bool enableEvent = false; ///< Whether the calls of its clips are passed on.
    bool disappearing = false;

    void Init(GachaRollEffectPlayer& player);
    void OnFrame() override { RefreshIdleSpeed(); }
    void Play(ItemQuality quality);
    void SetQuality(ItemQuality quality);
    void Spread();
    void Skip();
    void Finish();

    // For its clips to call.
    void NotifyFinish();
    void NotifyShowSkip(int value);
    void NotifyShow();
    void NotifyEnd();

private:
    Ptr<Image> _image;
    Ptr<AnimatorController> _rareAnimator, _epicAnimator, _legendAnimator;
    float _idleSpeed = 1; ///< A clip may change it.
    Ptr<GachaRollEffectPlayer> effectPlayer;
    Ptr<Animator> effectAnimator, imageAnimator;
    float currentIdleSpeed = 0;

    void RefreshIdleSpeed();
};

/// Plays the lights of a roll together, and the glow behind a prize. The last light whose events are enabled tells it
/// when to reveal the prize.
class GachaRollEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(GachaRollEffectPlayer, EffectPlayer)
public:
    Ptr<GachaMachineWindow> gachaMachineWindow;

    using EffectPlayer::Init;
    void Init(GachaMachineWindow& window);
    using EffectPlayer::Play;
    void Play(ItemQuality quality);
    void Spread();
    /// Cuts the wait for the first prize short.
    void Skip();
    /// Leads on to the next prize.
    void PlaySkip(ItemQuality quality);
    /// Lets the lights go out, in the color of the prize that comes.
    void Finish();
    /// Reveals the prize.
    void Show();
    void PlayResultEffect();
    void FinishResultEffect();
    void End() { GetNode().SetActive(false); }
    /// Sets the speed of the station's own animation.
    void SetEffectSpeed(float value);
    float GetDisappearSpeed() const { return primaryEffect ? primaryEffect->disappearSpeed : 1; }

private:
    std::vector<Ptr<GachaRollEffect>> _rollEffects;
    Ptr<Animator> _resultAnimator; ///< Its node may also carry an effect player.
    Ptr<AnimatorController> _resultRare, _resultEpic, _resultLegend;
    float _resultIdleSpeed = 1;
    Ptr<GachaRollEffect> primaryEffect;
    Ptr<EffectPlayer> resultEffectPlayer;

    void StartLights(ItemQuality quality);
    void StopRolling();
};

} // namespace Zorvan::Game::Earlier
