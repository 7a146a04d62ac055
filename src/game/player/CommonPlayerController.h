#pragma once

#include "game/effects/CommonSymphonic.h"
#include "tree/domain/PlayerController.h"
#include "tree/domain/PlayerState.h"

namespace Zorvan {
class AudioMixer;
}

namespace Zorvan::Runtime {
class CameraMovement;
}

namespace Zorvan::Game {

class CameraLookEffectLeaf;
class CommonMelodyMixerLeaf;
class FlipbookEffectEmitterLeaf;

/// The base of the player's controllers, of which every scene has one. It holds the camera, the sounds and the effects
/// that a whole scene shares.
class CommonPlayerControllerBranch : public PlayerControllerRootBranch {
    ZORVAN_CLASS(CommonPlayerControllerBranch, PlayerControllerRootBranch)
public:
    CommonPlayerControllerBranch();
    /// Returns the controller of the present scene, or null.
    static CommonPlayerControllerBranch* Get();

    void Edit() override;
    void Construct() override;

    FlipbookEffectEmitterLeaf* GetFlipbookEffect() const { return flipbookEffectLeaf; }
    CameraLookEffectLeaf* GetCameraLookEffect() const { return cameraLookEffectLeaf; }
    CommonSymphonicLeaf* GetSymphonic() const { return symphonicLeaf; }
    CommonMelodyMixerLeaf* GetMelodyMixer() const { return melodyMixerLeaf; }
    CameraMovement* GetCameraMovement() const { return cameraMovementPointer; }
    void SetCameraMovement(CameraMovement* value);
    /// Returns the node of the camera, and null in a scene whose camera stands still.
    Node* GetViewTarget() const;

private:
    Ptr<AudioMixer> sourceMixer;
    FAudioGroupDefine* audioGroup = New<FAudioGroupDefine>();

    FlipbookEffectEmitterLeaf* flipbookEffectLeaf;
    CameraLookEffectLeaf* cameraLookEffectLeaf;
    CommonSymphonicLeaf* symphonicLeaf;
    CommonMelodyMixerLeaf* melodyMixerLeaf;
    Ptr<CameraMovement> cameraMovementPointer;
};

/// The base of what the player has for as long as a scene lasts.
class CommonPlayerStateLeaf : public PlayerStateLeaf {
    ZORVAN_CLASS(CommonPlayerStateLeaf, PlayerStateLeaf)
};

} // namespace Zorvan::Game
