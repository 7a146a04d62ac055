#pragma once

#include "game/effects/CommonSymphonic.h"
#include "tree/domain/Directors.h"
#include "tree/domain/PlayerController.h"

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

/// The player's controller in every scene: with it come the camera, the sounds and the effects that all share.
class CommonPlayerControllerBranch : public PlayerControllerRootBranch {
    ZORVAN_CLASS(CommonPlayerControllerBranch, PlayerControllerRootBranch)
public:
    CommonPlayerControllerBranch();
    static CommonPlayerControllerBranch* Get();

    void Edit() override;
    void Construct() override;

    FlipbookEffectEmitterLeaf* GetFlipbookEffect() const { return flipbookEffectLeaf; }
    CameraLookEffectLeaf* GetCameraLookEffect() const { return cameraLookEffectLeaf; }
    CommonSymphonicLeaf* GetSymphonic() const { return symphonicLeaf; }
    CommonMelodyMixerLeaf* GetMelodyMixer() const { return melodyMixerLeaf; }
    CameraMovement* GetCameraMovement() const { return cameraMovementPointer; }
    void SetCameraMovement(CameraMovement* value);
    /// The camera's node; none in a scene whose camera stands still.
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

/// The base of what a controller holds for the player while its scene lasts.
class CommonPlayerStateLeaf : public PlayerStateLeaf {
    ZORVAN_CLASS(CommonPlayerStateLeaf, PlayerStateLeaf)
};

} // namespace Zorvan::Game
