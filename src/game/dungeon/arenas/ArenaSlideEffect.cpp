/*
 * Swaps two rooms by moving them together along a timeline, with the camera travelling alongside.
 * SetStage and dataPointer must come before Construct, which picks the curve and binds the
 * callbacks; gatePointer must be set before StartSlide, which computes the end positions from it.
 * UpdateSlide then runs for each timeline value, and SlideStopped settles the rooms and notifies
 * the stage. The camera is still held at that point.
 */
#include "game/dungeon/arenas/ArenaSlideEffect.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "framework/movement/CameraMovement.h"
#include "game/dungeon/arenas/DungeonArena.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/shell/FollowCamera.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FArenaSlideEffectData, curve, duration, distanceX, distanceY);

void ArenaSlideEffectLeaf::SetStage(DungeonStageLeaf* value) {
    thisStagePointer = value;
    SetObject(value->GetObject());
}

void ArenaSlideEffectLeaf::Construct() {
    SpellLeaf::Construct();
    if (dataPointer->curve)
        timeline.InitSourceCurve(*dataPointer->curve);
    else
        timeline.InitDefaultCurve();
    timeline.onAnimation.Add({this, &ArenaSlideEffectLeaf::UpdateSlide});
    timeline.onAnimationFinish.Add({this, &ArenaSlideEffectLeaf::SlideStopped});
}

void ArenaSlideEffectLeaf::StartSlide(DungeonArenaLeaf* currentArena, DungeonArenaLeaf* destArena) {
    currentArenaPointer = currentArena;
    destArenaPointer = destArena;
    originPosition = currentArena->GetRoomRootSlot()->GetPosition();
    destArena->GetRoomRootSlot()->SetPosition(Vec3(0));
    // The camera position is read while the next room stands at zero. Only afterwards does the
    // room move to its entry position.
    destCameraPosition = destArena->GetCameraPosition();
    inPosition = CalculateIn();
    outPosition = CalculateOut();
    destArena->GetRoomRootSlot()->SetPosition(inPosition);

    cameraMovement = HoldFollowCamera();
    if (cameraMovement) originCameraPosition = cameraMovement->GetNode().GetPosition();
    // The timeline gets the reciprocal of the duration, so a slide of 2 seconds passes 0.5.
    timeline.Play(*GetObject(), 1 / dataPointer->duration);
}

void ArenaSlideEffectLeaf::UpdateSlide(float value) {
    // The clamp keeps a curve that overshoots from carrying the rooms or the camera past their end
    // positions.
    const float way = std::clamp(value, 0.0f, 1.0f);
    destArenaPointer->GetRoomRootSlot()->SetPosition(inPosition + (originPosition - inPosition) * way);
    currentArenaPointer->GetRoomRootSlot()->SetPosition(originPosition + (outPosition - originPosition) * way);
    if (cameraMovement)
        cameraMovement->SetPosition2D(originCameraPosition + (destCameraPosition - originCameraPosition) * way);
}

void ArenaSlideEffectLeaf::SlideStopped() {
    timeline.TimelineStopped();
    UpdateSlide(1); // the last value of the timeline is below 1
    thisStagePointer->SlideFinished();
}

Vec3 ArenaSlideEffectLeaf::CalculateIn() const { return GateLeaf::CalculateSlideIn(gatePointer, originPosition); }
Vec3 ArenaSlideEffectLeaf::CalculateOut() const { return GateLeaf::CalculateSlideOut(gatePointer, originPosition); }

} // namespace Zorvan::Game
