/*
 * Turns the use of a gate into a move to another arena, to the next stage or out of the dungeon.
 * The source asset decides which type of gate is created, and the Open method of that type chooses
 * the way. The slot in which a gate stands also sets the direction in which rooms slide.
 */
#include "game/dungeon/gadgets/Gate.h"

#include "engine/core/Describe.h"
#include "game/dungeon/arenas/LobbyArena.h"
#include "game/dungeon/directors/StageDirector.h"
#include "game/dungeon/gadgets/InteractorDescriptor.h"
#include "game/dungeon/gadgets/InteractorModel.h"
#include "game/dungeon/rooms/Room.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/dungeon/stages/DungeonStage.h"
#include "game/dungeon/stages/StageTable.h"
#include "game/screens/DungeonHUD.h"
#include "game/screens/battle/DungeonMissionClearWindow.h"
#include "game/screens/home/BattleIntegrateWindow.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(GateSourceAsset, arenaDefines);
ZORVAN_FIELDS(GateChunk, sourceAsset);

namespace {

// Nothing is checked on the way, so call this only during a run whose current arena has a room
// with gate slots.
const FRoomInteractorSlotMuzzleData& GetCurrentGateSlots() {
    return *StageDirectorLeaf::Get()->GetCurrentArena()->GetRoom()->GetGateSlotMuzzle()->defineData;
}

/// Returns true if the player is already leaving the dungeon. The game is not paused then, so the hero can still reach
/// another gate.
bool IsRunBeingLeft() {
    const DungeonHUDLeaf* hud = DungeonHUDLeaf::Get();
    if (!hud) return false;
    const BattleIntegrateWindow* menu = hud->GetCanvas()->battleIntegrateWindow;
    const DungeonMissionClearWindow* result = hud->GetCanvas()->missionClearWindow;
    return (menu && menu->IsAsking()) || (result && result->GetNode().IsActive());
}

} // namespace

void GateLeaf::Construct() {
    DungeonInteractorLeaf::Construct();
    auto* descriptor = NewOwned<GateDescriptorLeaf>(this);
    descriptor->SetGate(this);
    descriptor->Construct();
    descriptorLeaf = descriptor;
}

void GateLeaf::Open(FProbe* probe) {
    DungeonInteractorLeaf::Open(probe);
    // Runs at once instead of after a camera movement, so the hero's button is released as soon as
    // the gate opens.
    Opened(probe);
}

bool GateLeaf::IsLeftGate() const { return CheckGateSlot(GetCurrentGateSlots().left); }
bool GateLeaf::IsRightGate() const { return CheckGateSlot(GetCurrentGateSlots().right); }
bool GateLeaf::CheckGateSlot(const Node* slot) const { return GetOwner()->GetNode().GetParent() == slot; }

Vec3 GateLeaf::CalculateSlidePosition(const GateLeaf* gate, bool isIn, Vec3 position) {
    const FArenaSlideEffectData& slide = DungeonStageTableAsset::GetCommon().slideEffect;
    Vec3 toNewRoom(0, slide.distanceY, 0);
    if (gate && gate->IsLeftGate())
        toNewRoom = Vec3(-slide.distanceX, 0, 0);
    else if (gate && gate->IsRightGate())
        toNewRoom = Vec3(slide.distanceX, 0, 0);
    // The old room moves by the same offset as the new one, away from the gate. With distanceX 20,
    // a left gate and position (0, 0, 0), the new room starts at (-20, 0, 0) and the old one ends
    // at (20, 0, 0).
    return isIn ? position + toNewRoom : position - toNewRoom;
}

void TeleportGateLeaf::Open(FProbe* probe) {
    StageDirectorLeaf& director = *StageDirectorLeaf::Get();
    if (!director.GetCurrentStage()->CanTeleport()) return; // otherwise the gate would open, but the hero would stay
    if (IsRunBeingLeft()) return;
    // Comes after both checks because it plays the opening and disarms the button. A gate that
    // refuses stays closed and armed, and can be tried again.
    GateLeaf::Open(probe);
    if (Cast<LobbyArenaLeaf>(destArenaPointer))
        director.MoveNext(probe);
    else
        director.GetCurrentStage()->TeleportNext(destArenaPointer, this, probe);
}

void ExitDungeonGateLeaf::Open(FProbe* probe) {
    GateLeaf::Open(probe);
    BattleIntegrateWindow* menu = DungeonHUDLeaf::Get()->GetCanvas()->battleIntegrateWindow;
    // The final stage needs no question, and without the menu none can be asked, so both cases go
    // straight to the result.
    if (StageDirectorLeaf::Get()->GetCurrentStage()->IsFinalStage() || !menu) return ExitDungeon();
    // Both callbacks capture this gate, so it must still exist when the player answers.
    menu->ShowExitConfirmDialog([this] { ExitDungeon(); }, [this] { CancelExit(); });
}

void ExitDungeonGateLeaf::ExitDungeon() {
    if (DungeonMissionClearWindow* window = DungeonHUDLeaf::Get()->GetCanvas()->missionClearWindow) window->Open(true);
}

void ExitDungeonGateLeaf::CancelExit() {
    // Interact ignores a gate whose flag is set, so without this reset the gate could not be used
    // again. Arm then restores the button that Opened released.
    modelPtr->openedFlag = false;
    Arm(GetObjectRoot()->GetStayRoleObject()); // null if the hero has left while the question was open
}

GateLeaf* GateSourceAsset::CreateGate() {
    if (arenaDefines.empty()) return New<ExitDungeonGateLeaf>();
    return New<TeleportGateLeaf>();
}

GateLeaf* GateChunk::GetGate() const { return Cast<GateLeaf>(interactor->GetLeaf()); }

} // namespace Zorvan::Game
