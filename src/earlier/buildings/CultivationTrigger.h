#pragma once

#include "earlier/buildings/CultivationType.h"
#include "earlier/buildings/InteractiveTrigger.h"
#include "framework/texts/CultureText.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game::Earlier {

class CameraLookEffectPlayer;
class GachaEffectPlayer;
class HomeCanvas;

/// A station of the home base, such as the forge. Using it stops the player's character, moves the camera to the
/// station and opens a window. When the window closes, the camera returns and the character can move again.
class CultivationTrigger : public InteractiveTrigger {
    ZORVAN_CLASS(CultivationTrigger, InteractiveTrigger)
public:
    Ptr<Sprite> buttonIcon;
    CultureText buttonText; ///< What the button says that uses the station, such as "Enter [F]".
    CultivationType cultivationType = CultivationType::none;

    void Init(HomeCanvas& homeCanvas);
    /// Uses the station. Does nothing if the station has no window.
    void Act();
    void Open();
    void StartGacha();
    void StopLook();

protected:
    void SetInteractiveAction(CharacterPlayerController& controller) override;
    void UnsetInteractiveAction(CharacterPlayerController& controller) override;

private:
    Ptr<CameraLookEffectPlayer> _cameraLook; ///< If null, the window opens without a camera movement.
    Ptr<GachaEffectPlayer> gachaEffectPlayer;
};

/// The cushion of the home base, on which the captain sits.
class CushionCultivationTrigger : public CultivationTrigger {
    ZORVAN_CLASS(CushionCultivationTrigger, CultivationTrigger)
public:
    Ptr<Node> cushionSlot, cultivationEffectSlot;
};

} // namespace Zorvan::Game::Earlier
