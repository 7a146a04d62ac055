#pragma once

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game::Earlier {

class CameraLookTrigger;
class CultivationTrigger;

/// The values of the parameter "state" of the gacha station's animator.
enum class GachaState {
    standby, ///< No player is near the station.
    active,  ///< The player stands at the station.
    idle,    ///< The player is using the station, despite the name.
};

/// Animates the gacha station of the home base, where players draw random items. Events in its clips open and close the
/// window.
class GachaEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(GachaEffectPlayer, EffectPlayer)
public:
    void Init() override;
    void OnFrame() override;
    void Refresh();

    void PlayEnterEffect() { SetUnusedState(GachaState::active); }
    void PlayExitEffect() { SetUnusedState(GachaState::standby); }
    void StartGacha();
    void StopGacha();
    /// Called by an animation clip. Opens the gacha window in the next frame.
    void OpenGachaMachine() { openGachaMachineOnNextGameFrame = true; }
    void CloseGachaMachine();

    void PlayRollEffect() { EnableRoll(true); }
    void SetRollEffectSpeed(float speed);
    void StopRollEffect() { EnableRoll(false); }

private:
    // If the trigger or the animator is null, Init uses the one on this node.
    Ptr<CultivationTrigger> _cultivationTrigger;
    Ptr<Animator> _animator;

    Ptr<Animator> _rollAnimator;
    Ptr<CameraLookTrigger> _cameraLookTrigger;
    /// Content may set _startGachaZoomRadius, but nothing uses it.
    float _startGachaLookSpeed = 0, _startGachaZoomRadius = 0;

    GachaState gachaState = GachaState::standby;
    /// The state that the station gets when the player stops using it: `active` if the player still stands there, and
    /// otherwise `standby`.
    GachaState unusedState = GachaState::standby;
    bool openGachaMachineOnNextGameFrame = false;

    void SetState(GachaState value);
    void SetUnusedState(GachaState value);
    void EnableRoll(bool isEnabled);
};

} // namespace Zorvan::Game::Earlier
