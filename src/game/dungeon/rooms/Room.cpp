/*
 * Sets up the rooms of the dungeon and the home. A dungeon room constructs its slot muzzles and
 * gives access to their leaves, while a home room tells the lord director where the player starts.
 */
#include "game/dungeon/rooms/Room.h"

#include "engine/core/Describe.h"
#include "game/dungeon/directors/LordDirector.h"
#include "game/dungeon/rooms/RoomSlotMuzzle.h"
#include "game/shell/HomeGameMode.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FHomeRoomDefine, playerStart);
ZORVAN_RECORD(FDungeonRoomData, playerStart, spawnFieldSlot, combatSlotMuzzle, chestSlotMuzzle, gateSlotMuzzle,
              cameraShiftBegin, cameraShiftEnd);
ZORVAN_DESCRIBE(DungeonRoomBranch) {
    ZORVAN_OPTIONAL(room);
    type.Main("room");
}
ZORVAN_DESCRIBE(HomeRoomBranch) {
    ZORVAN_OPTIONAL(room);
    type.Main("room");
}

void DungeonRoomBranch::Construct() {
    StageBranch::Construct();
    // Combat slots are optional, but the chest and gate muzzles are used unchecked, so every
    // dungeon room must have both.
    if (room.combatSlotMuzzle) room.combatSlotMuzzle->Construct();
    room.chestSlotMuzzle->Construct();
    room.gateSlotMuzzle->Construct();
}

// Returns null for a room without combat slots, so callers have to check the result.
RoomSlotMuzzleLeaf* DungeonRoomBranch::GetCombatSlotMuzzle() const {
    return room.combatSlotMuzzle ? room.combatSlotMuzzle->GetLeaf() : nullptr;
}
RoomInteractorSlotMuzzleLeaf* DungeonRoomBranch::GetChestSlotMuzzle() const { return room.chestSlotMuzzle->GetLeaf(); }
RoomInteractorSlotMuzzleLeaf* DungeonRoomBranch::GetGateSlotMuzzle() const { return room.gateSlotMuzzle->GetLeaf(); }

void HomeRoomBranch::Construct() {
    StageBranch::Construct();
    // Get returns null if the room is created before the game mode.
    const HomeGameModeBranch* home = HomeGameModeBranch::Get();
    if (!home) home = Scenes::Find<HomeGameModeBranch>();
    // If neither lookup finds the game mode, the player start is silently not passed on.
    if (home) home->GetLordDirector()->SetPlayerStart(room.playerStart);
}

} // namespace Zorvan::Game
