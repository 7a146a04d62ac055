#pragma once

#include "tree/obstacle/Stage.h"

namespace Zorvan::Game {

class RoomInteractorSlotMuzzleBranch;
class RoomInteractorSlotMuzzleLeaf;
class RoomSlotMuzzleBranch;
class RoomSlotMuzzleLeaf;

/// The position in a room where the player appears.
struct FRoomDataBase {
    Ptr<Node> playerStart;
};

/// The nodes of a room that arenas use.
struct FDungeonRoomData : FRoomDataBase {
    /// Enemies appear inside the colliders below this node.
    Ptr<Node> spawnFieldSlot;
    /// The slots for turrets. Null if the room has none.
    Ptr<RoomSlotMuzzleBranch> combatSlotMuzzle;
    /// The rows of slots where chests and gates appear.
    Ptr<RoomInteractorSlotMuzzleBranch> chestSlotMuzzle, gateSlotMuzzle;
    /// The start and the end of the camera's movement while the hero arrives.
    Ptr<Node> cameraShiftBegin, cameraShiftEnd;
    static void Describe(RecordBuilder<FDungeonRoomData>& record);
};

/// The root branch of a room in the dungeon. Each arena uses one room.
class DungeonRoomBranch : public StageBranch {
    ZORVAN_CLASS(DungeonRoomBranch, StageBranch)
public:
    FDungeonRoomData room;

    void Construct() override;
    RoomSlotMuzzleLeaf* GetCombatSlotMuzzle() const;
    RoomInteractorSlotMuzzleLeaf* GetChestSlotMuzzle() const;
    RoomInteractorSlotMuzzleLeaf* GetGateSlotMuzzle() const;
};

/// The nodes of the room at home.
struct FHomeRoomDefine : FRoomDataBase {
    static void Describe(RecordBuilder<FHomeRoomDefine>& record);
};

/// The root branch of the room at home. It sets the position where the lord appears.
class HomeRoomBranch : public StageBranch {
    ZORVAN_CLASS(HomeRoomBranch, StageBranch)
public:
    FHomeRoomDefine room;

    void OnCreate() override { Construct(); }
    void Construct() override;
};

} // namespace Zorvan::Game
