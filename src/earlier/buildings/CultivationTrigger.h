#pragma once

#include "earlier/buildings/CultivationType.h"
#include "earlier/buildings/InteractiveTrigger.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

class CameraLookEffectPlayer;
class GachaEffectPlayer;
class HomeCanvas;

/// A station of home. Using it stops the player's figure, turns the camera to the station and opens its window, which
/// undoes both when it closes.
class CultivationTrigger : public InteractiveTrigger {
    ZORVAN_CLASS(CultivationTrigger, InteractiveTrigger)
public:
    Ptr<Sprite> buttonIcon;
    CultivationType cultivationType = CultivationType::none;

    void Init(HomeCanvas& homeCanvas);
    /// Uses the station. One that has no window does nothing.
    void Act();
    void Open();
    void StartGacha();
    void StopLook();

protected:
    void SetInteractiveAction(CharacterPlayerController& controller) override;
    void UnsetInteractiveAction(CharacterPlayerController& controller) override;

private:
    Ptr<CameraLookEffectPlayer> _cameraLook; ///< Without one the window opens at once.
    Ptr<GachaEffectPlayer> gachaEffectPlayer;
};

/// The station at which the captain sits.
class CushionCultivationTrigger : public CultivationTrigger {
    ZORVAN_CLASS(CushionCultivationTrigger, CultivationTrigger)
public:
    Ptr<Node> cushionSlot, cultivationEffectSlot;
};

} // namespace Zorvan::Game::Earlier
