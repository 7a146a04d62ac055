/*
 * Runs the two movements that bring the hero into an arena: a camera shift through one room, and a
 * slide that swaps two rooms. Both take the camera away from the hero with HoldFollowCamera. The
 * shift is a coroutine over unscaled frame time and gives the camera back itself, at its end or in
 * Stop. The slide is driven by timeline callbacks bound in Construct; it leaves the camera held
 * and reports to the stage when both rooms are in place.
 */
#include "game/dungeon/arenas/ArenaEffect.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/gadgets/Gate.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/player/CommonPlayerController.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleWindow.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FArenaCameraShiftEffectData, curve, duration, finishTime, stopTime, freeCameraDelay);
ZORVAN_DESCRIBE(ArenaCameraShiftEffectSourceBranch) {
    ZORVAN_OPTIONAL(shiftEffect);
    type.Main("shiftEffect");
}
ZORVAN_RECORD(FArenaSlideEffectData, curve, duration, distanceX, distanceY);

namespace {

// The camera is looked up at each call, so holding and releasing need no shared pointer, and both
// do nothing when there is no controller.
CameraMovement* FindFollowCamera() {
    const CommonPlayerControllerBranch* controller = CommonPlayerControllerBranch::Get();
    return controller ? controller->GetCameraMovement() : nullptr;
}

} // namespace

// Zero speed and free mode belong together, and ReleaseFollowCamera undoes both. Whoever holds the
// camera must see to it that a release follows, or it stays detached from the hero.
CameraMovement* HoldFollowCamera() {
    CameraMovement* camera = FindFollowCamera();
    if (!camera) return nullptr;
    camera->SetSpeed(0);
    camera->SetFreeMode(true);
    return camera;
}

void ReleaseFollowCamera() {
    CameraMovement* camera = FindFollowCamera();
    if (!camera) return;
    camera->ResetSpeed();
    camera->SetFreeMode(false);
}

void ArenaCameraShiftEffectLeaf::SetUp() {
    TaskSpellLeaf::SetUp();
    finishProcedureLeaf = NewHook<FFlipbookProcedure>();
    onStop = New<FFlipbookProcedure>();
}

void ArenaCameraShiftEffectLeaf::SetArena(DungeonArenaLeaf* value) {
    arenaPointer = value;
    SetObject(value->GetObject());
}

void ArenaCameraShiftEffectLeaf::Construct() {
    TaskSpellLeaf::Construct();
    shiftTask.emplace(*GetObject());
}

void ArenaCameraShiftEffectLeaf::Play(FProbe* probe) {
    TaskSpellLeaf::Play(probe);
    shiftTask->Start(RunShiftTo(probe));
    const auto* firstStart = Cast<FArenaFirstStartProbeContext>(probe);
    ShowArenaTitle(!firstStart || firstStart->isShowTitle);
}

void ArenaCameraShiftEffectLeaf::Stop(FProbe* probe) {
    TaskSpellLeaf::Stop(probe);
    // The coroutine no longer reaches its own release once it is stopped, so the release has to
    // follow here.
    shiftTask->Stop();
    ReleaseFollowCamera();
    ShowArenaTitle(false);
}

void ArenaCameraShiftEffectLeaf::ShowArenaTitle(bool value) {
    BattleWindow* window = DungeonHUDLeaf::FindBattleWindow();
    if (!window) return;
    DungeonTitleWidget* title = window->GetDungeonTitle();
    // Hiding works in every kind of arena, but showing has an effect only in loot arenas.
    if (!value) {
        if (title) title->Dead();
    } else if (Cast<LootArenaLeaf>(arenaPointer)) {
        const FDungeonStageDescriptionData& stage = arenaPointer->stagePtr->stageDataPointer->description;
        if (title) title->Show(stage.titleSprite, stage.title.GetText());
        window->ShowBlackScreen(EffectState::appear);
    }
}

Routine ArenaCameraShiftEffectLeaf::RunShiftTo(Ref<FProbe> probe) {
    const FArenaCameraShiftEffectData& data = *dataPointer;
    const FDungeonRoomData& room = arenaPointer->GetRoomData();
    cameraMovement = HoldFollowCamera();
    if (cameraMovement) cameraMovement->ResetZoom();
    // Zero is just a placeholder when there is no camera: the positions are still computed, but
    // nothing is moved, and the hooks keep their timing.
    const Vec2 here = cameraMovement ? Vec2(cameraMovement->GetNode().GetPosition()) : Vec2(0);
    const Vec2 start = room.cameraShiftBegin ? Vec2(room.cameraShiftBegin->GetPosition()) : here;
    const Vec2 target = room.cameraShiftEnd ? Vec2(room.cameraShiftEnd->GetPosition()) : start;
    const Curve* curve = data.curve ? data.curve->GetItem(0) : nullptr;

    bool hasFinished = false, hasStopped = false;
    for (float elapsed = 0; elapsed < data.duration; co_await NextFrame()) {
        // The loop condition keeps this below 1 and prevents a division by zero, since a duration
        // of 0 skips the loop. With a duration of 2 and 0.5 seconds elapsed, the time is 0.25, and
        // without a curve the camera is a quarter of the way along.
        const float time = elapsed / data.duration;
        const float way = std::clamp(curve ? curve->Evaluate(time) : time, 0.0f, 1.0f);
        if (cameraMovement) cameraMovement->MovePosition2D(start + (target - start) * way);
        elapsed += Time::GetUnscaledDelta();
        // The finish is checked before the stop, so the hero's hook still comes first when one
        // long frame passes both times.
        if (elapsed > data.finishTime && !std::exchange(hasFinished, true)) finishProcedureLeaf->Perform(probe);
        if (elapsed > data.stopTime && !std::exchange(hasStopped, true)) ExecuteStop(probe);
    }
    for (float held = 0; held < data.freeCameraDelay; held += Time::GetUnscaledDelta()) co_await NextFrame();
    ReleaseFollowCamera();
}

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
    // CalculateIn and CalculateOut work from this position, so it must be stored before they are
    // called.
    originPosition = currentArena->GetRoomRootSlot()->GetPosition();
    destArena->GetRoomRootSlot()->SetPosition(Vec3(0));
    destCameraPosition = destArena->GetCameraPosition();
    inPosition = CalculateIn();
    outPosition = CalculateOut();
    destArena->GetRoomRootSlot()->SetPosition(inPosition);

    cameraMovement = HoldFollowCamera();
    if (cameraMovement) originCameraPosition = cameraMovement->GetNode().GetPosition();
    timeline.Play(*GetObject(), 1 / dataPointer->duration);
}

void ArenaSlideEffectLeaf::UpdateSlide(float value) {
    const float way = std::clamp(value, 0.0f, 1.0f);
    // Both rooms use the same progress and so move in step. For example, with the origin at x = 0,
    // the entry at 67 and the exit at -67, a progress of 0.5 puts the next room at 33.5 and the
    // current one at -33.5.
    destArenaPointer->GetRoomRootSlot()->SetPosition(inPosition + (originPosition - inPosition) * way);
    currentArenaPointer->GetRoomRootSlot()->SetPosition(originPosition + (outPosition - originPosition) * way);
    if (cameraMovement)
        cameraMovement->SetPosition2D(originCameraPosition + (destCameraPosition - originCameraPosition) * way);
}

void ArenaSlideEffectLeaf::SlideStopped() {
    timeline.TimelineStopped();
    UpdateSlide(1); // the last value of the timeline is below 1
    // The stage is told last, when both rooms already stand at their final positions.
    thisStagePointer->SlideFinished();
}

Vec3 ArenaSlideEffectLeaf::CalculateIn() const { return GateLeaf::CalculateSlideIn(gatePointer, originPosition); }
Vec3 ArenaSlideEffectLeaf::CalculateOut() const { return GateLeaf::CalculateSlideOut(gatePointer, originPosition); }

} // namespace Zorvan::Game
