/*
 * Moves the camera across an arena's room frame by frame in a coroutine, and plays two hooks at
 * set times on the way. SetArena supplies the scene object, Construct ties the task to it, and
 * Play then starts the movement and decides about the title, so the three must run in that order
 * with dataPointer already set. The camera is held while the coroutine runs, and is released after
 * its final delay or by Stop.
 */
#include "game/dungeon/arenas/ArenaCameraShiftEffect.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/movement/CameraMovement.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/dungeon/arenas/ArenaFirstStartProbeContext.h"
#include "game/dungeon/arenas/LootArena.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageSource.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/BattleWindow.h"
#include "game/screens/battle/DungeonTitleWidget.h"
#include "game/shell/FollowCamera.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FArenaCameraShiftEffectData, curve, duration, finishTime, stopTime, freeCameraDelay, onFinish, onStop);
ZORVAN_DESCRIBE(ArenaCameraShiftEffectSourceBranch) {
    ZORVAN_OPTIONAL(shiftEffect);
    type.Main("shiftEffect");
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
    // Showing is the default, and a first-start context can turn it off through isShowTitle.
    const auto* firstStart = Cast<FArenaFirstStartProbeContext>(probe);
    ShowArenaTitle(!firstStart || firstStart->isShowTitle);
}

void ArenaCameraShiftEffectLeaf::Stop(FProbe* probe) {
    TaskSpellLeaf::Stop(probe);
    // Stopping the task part way skips the release at the end of RunShiftTo, so the camera must be
    // released here as well.
    shiftTask->Stop();
    ReleaseFollowCamera();
    ShowArenaTitle(false);
}

void ArenaCameraShiftEffectLeaf::ShowArenaTitle(bool value) {
    BattleWindow* window = DungeonHUDLeaf::FindBattleWindow();
    if (!window) return;
    DungeonTitleWidget* title = window->GetDungeonTitle();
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
    const Vec2 here = cameraMovement ? Vec2(cameraMovement->GetNode().GetPosition()) : Vec2(0);
    // Without a begin marker the shift starts where the camera is. Without an end marker the
    // target equals the start, so the camera stays there while the hooks still run on time.
    const Vec2 start = room.cameraShiftBegin ? Vec2(room.cameraShiftBegin->GetPosition()) : here;
    const Vec2 target = room.cameraShiftEnd ? Vec2(room.cameraShiftEnd->GetPosition()) : start;
    const Curve* curve = data.curve ? data.curve->GetItem(0) : nullptr;

    bool hasFinished = false, hasStopped = false;
    for (float elapsed = 0; elapsed < data.duration; co_await NextFrame()) {
        const float time = elapsed / data.duration;
        const float way = std::clamp(curve ? curve->Evaluate(time) : time, 0.0f, 1.0f);
        if (cameraMovement) cameraMovement->MovePosition2D(start + (target - start) * way);
        elapsed += Time::GetUnscaledDelta();
        // std::exchange returns the old flag, so each hook plays once, in the first frame that
        // passes its time. With a finishTime of 0.5 and frames of 0.2 seconds, that is the third
        // frame, at 0.6.
        if (elapsed > data.finishTime && !std::exchange(hasFinished, true)) finishProcedureLeaf->Perform(probe);
        if (elapsed > data.stopTime && !std::exchange(hasStopped, true)) ExecuteStop(probe);
    }
    for (float held = 0; held < data.freeCameraDelay; held += Time::GetUnscaledDelta()) co_await NextFrame();
    ReleaseFollowCamera();
}

} // namespace Zorvan::Game
