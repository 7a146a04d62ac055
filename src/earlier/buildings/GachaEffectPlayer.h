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
    standby, ///< Nobody is near.
    active,  ///< The player stands at the station.
    idle,    ///< The station is in use.
};

/// Animates the gacha station of home. The station's clips open and close its window.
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
    /// The window opens in the next frame.
    void OpenGachaMachine() { openGachaMachineOnNextGameFrame = true; }
    void CloseGachaMachine();

    void PlayRollEffect() { EnableRoll(true); }
    void SetRollEffectSpeed(float speed);
    void StopRollEffect() { EnableRoll(false); }

private:
    // The trigger and the animator are those of its own node when content names none.
    Ptr<CultivationTrigger> _cultivationTrigger;
    Ptr<Animator> _animator;

    Ptr<Animator> _rollAnimator;
    Ptr<CameraLookTrigger> _cameraLookTrigger;
    float _startGachaLookSpeed = 0, _startGachaZoomRadius = 0;

    GachaState gachaState = GachaState::standby;
    /// The state for when the station is not in use. A player who still slides away while using it only changes this
    /// one, or its window would never open and let the player go.
    GachaState unusedState = GachaState::standby;
    bool openGachaMachineOnNextGameFrame = false;

    void SetState(GachaState value);
    void SetUnusedState(GachaState value);
    void EnableRoll(bool isEnabled);
};

} // namespace Zorvan::Game::Earlier
