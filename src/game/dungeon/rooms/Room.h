#pragma once

#include "tree/obstacle/Maze.h"

namespace Zorvan::Game {

class RoomInteractorSlotMuzzleBranch;
class RoomInteractorSlotMuzzleLeaf;
class RoomSlotMuzzleBranch;
class RoomSlotMuzzleLeaf;

struct FRoomDataBase {
    Ptr<Node> playerStart;
};

/// The places of a room that an arena needs to know.
struct FDungeonRoomData : FRoomDataBase {
    /// Enemies appear within the colliders below it.
    Ptr<Node> spawnFieldSlot;
    /// Where turrets may stand; a room need not have any.
    Ptr<RoomSlotMuzzleBranch> combatSlotMuzzle;
    Ptr<RoomInteractorSlotMuzzleBranch> chestSlotMuzzle, gateSlotMuzzle;
    /// The way of the camera while the hero arrives.
    Ptr<Node> cameraShiftBegin, cameraShiftEnd;
    static void Describe(RecordBuilder<FDungeonRoomData>& record);
};

/// The root of the room in which an arena plays.
class DungeonRoomBranch : public StageBranch {
    ZORVAN_CLASS(DungeonRoomBranch, StageBranch)
public:
    FDungeonRoomData room;

    void Construct() override;
    RoomSlotMuzzleLeaf* GetCombatSlotMuzzle() const;
    RoomInteractorSlotMuzzleLeaf* GetChestSlotMuzzle() const;
    RoomInteractorSlotMuzzleLeaf* GetGateSlotMuzzle() const;
};

struct FHomeRoomDefine : FRoomDataBase {
    static void Describe(RecordBuilder<FHomeRoomDefine>& record);
};

/// The room of the home scene. It tells the lord's director where the lord starts.
class HomeRoomBranch : public StageBranch {
    ZORVAN_CLASS(HomeRoomBranch, StageBranch)
public:
    FHomeRoomDefine room;

    void OnCreate() override { Construct(); }
    void Construct() override;
};

} // namespace Zorvan::Game
