/*
 * Builds the leaves for sound, camera and effects that a scene shares, and hands them out through
 * the controller. The constructor only creates them, Edit makes them belong to the controller, and
 * Construct passes on the assets. The camera comes separately, through SetCameraMovement.
 */
#include "game/player/CommonPlayerController.h"

#include "engine/audio/AudioMixer.h"
#include "engine/core/Describe.h"
#include "framework/movement/CameraMovement.h"
#include "game/effects/CameraLook.h"
#include "game/effects/FlipbookEffectEmitter.h"
#include "game/player/CommonMelodyMixer.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CommonPlayerControllerBranch, sourceMixer, audioGroup);

CommonPlayerControllerBranch::CommonPlayerControllerBranch()
    : flipbookEffectLeaf(New<FlipbookEffectEmitterLeaf>()), cameraLookEffectLeaf(New<CameraLookEffectLeaf>()),
      symphonicLeaf(New<CommonSymphonicLeaf>()), melodyMixerLeaf(New<CommonMelodyMixerLeaf>()) {}

CommonPlayerControllerBranch* CommonPlayerControllerBranch::Get() {
    // The cast gives null if the scene's controller is of another class.
    return Cast<CommonPlayerControllerBranch>(PlayerControllerRootBranch::Get());
}

void CommonPlayerControllerBranch::Edit() {
    PlayerControllerRootBranch::Edit();
    for (Leaf* leaf :
         std::initializer_list<Leaf*>{flipbookEffectLeaf, cameraLookEffectLeaf, melodyMixerLeaf, symphonicLeaf})
        leaf->SetObject(this);
}

void CommonPlayerControllerBranch::Construct() {
    PlayerControllerRootBranch::Construct();
    flipbookEffectLeaf->Construct();
    cameraLookEffectLeaf->Construct();
    melodyMixerLeaf->sourceMixerAsset = sourceMixer;
    // Set before the leaf's Construct, so that the leaf has its audio group by then.
    symphonicLeaf->audioGroupData = audioGroup;
    symphonicLeaf->Construct();
}

void CommonPlayerControllerBranch::SetCameraMovement(CameraMovement* value) {
    cameraMovementPointer = value;
    // The look effect keeps its own pointer, so both must change together.
    cameraLookEffectLeaf->cameraMovement = value;
}

Node* CommonPlayerControllerBranch::GetViewTarget() const {
    return cameraMovementPointer ? &cameraMovementPointer->GetNode() : nullptr;
}

} // namespace Zorvan::Game
