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

/// Base class for the player's controllers. Each scene has one controller. It holds the camera, the sounds and the
/// effects that the whole scene shares.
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
    /// Returns the node of the camera, or null if the camera of this scene does not move.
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

/// Base class for the player's state in one scene.
class CommonPlayerStateLeaf : public PlayerStateLeaf {
    ZORVAN_CLASS(CommonPlayerStateLeaf, PlayerStateLeaf)
};

} // namespace Zorvan::Game
