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

/// One of the lights that are shown while the gacha picks a prize. The animator on the light's node needs the triggers
/// "spread" and "skip". The animator of the light's image needs the flag "disappear".
class GachaRollEffect : public ActorComponent {
    ZORVAN_CLASS(GachaRollEffect, ActorComponent)
public:
    float disappearSpeed = 1;
    /// If true, the events in this light's animation clips control the GachaRollEffectPlayer.
    bool enableEvent = false;
    bool disappearing = false;

    void Init(GachaRollEffectPlayer& player);
    void OnFrame() override { RefreshIdleSpeed(); }
    void Play(ItemQuality quality);
    void SetQuality(ItemQuality quality);
    void Spread();
    void Skip();
    void Finish();

    // Called by animation clips.
    void NotifyFinish();
    void NotifyShowSkip(int value);
    void NotifyShow();
    void NotifyEnd();

private:
    Ptr<Image> _image;
    Ptr<AnimatorController> _rareAnimator, _epicAnimator, _legendAnimator;
    /// The speed at which the light's animations play. The animation clips may change this value.
    float _idleSpeed = 1;
    Ptr<GachaRollEffectPlayer> effectPlayer;
    Ptr<Animator> effectAnimator, imageAnimator;
    float currentIdleSpeed = 0;

    void RefreshIdleSpeed();
};

/// Plays the lights that are shown while the gacha picks a prize, and the glow behind the revealed prize. The animation
/// clips of one light, primaryEffect, decide when the prize is revealed.
class GachaRollEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(GachaRollEffectPlayer, EffectPlayer)
public:
    Ptr<GachaMachineWindow> gachaMachineWindow;

    using EffectPlayer::Init;
    void Init(GachaMachineWindow& window);
    using EffectPlayer::Play;
    void Play(ItemQuality quality);
    /// Starts the part of the animation in which the lights move apart.
    void Spread();
    /// Cuts short the animation that precedes the first prize.
    void Skip();
    /// Plays the short animation that precedes each further prize.
    void PlaySkip(ItemQuality quality);
    /// Makes the lights disappear. They take the color that belongs to the quality of the next prize.
    void Finish();
    /// Shows the prize, and the glow behind the prize.
    void Show();
    void PlayResultEffect();
    void FinishResultEffect();
    void End() { GetNode().SetActive(false); }
    /// Sets the speed of the animation that the gacha's station at home plays.
    void SetEffectSpeed(float value);
    float GetDisappearSpeed() const { return primaryEffect ? primaryEffect->disappearSpeed : 1; }

private:
    std::vector<Ptr<GachaRollEffect>> _rollEffects;
    /// The animator of the glow behind a prize. May be null. An EffectPlayer on the same node is played together with
    /// the glow.
    Ptr<Animator> _resultAnimator;
    Ptr<AnimatorController> _resultRare, _resultEpic, _resultLegend;
    float _resultIdleSpeed = 1;
    Ptr<GachaRollEffect> primaryEffect; ///< The last light whose enableEvent is true. Null if there is no such light.
    Ptr<EffectPlayer> resultEffectPlayer;

    void StartLights(ItemQuality quality);
    void StopRolling();
};

} // namespace Zorvan::Game::Earlier
