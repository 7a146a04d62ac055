#pragma once

#include "tree/obstacle/Stage.h"

namespace Zorvan::Game {

class RoomInteractorSlotMuzzleBranch;
class RoomInteractorSlotMuzzleLeaf;
class RoomSlotMuzzleBranch;
class RoomSlotMuzzleLeaf;

/// The place of a room at which the player appears.
struct FRoomDataBase {
    Ptr<Node> playerStart;
};

/// The places of a room that an arena needs to know.
struct FDungeonRoomData : FRoomDataBase {
    /// Enemies appear inside the colliders below this node.
    Ptr<Node> spawnFieldSlot;
    /// The places for turrets. Null in a room without any.
    Ptr<RoomSlotMuzzleBranch> combatSlotMuzzle;
    /// The rows in which chests and gates appear.
    Ptr<RoomInteractorSlotMuzzleBranch> chestSlotMuzzle, gateSlotMuzzle;
    /// Between these two places the camera moves while the hero arrives.
    Ptr<Node> cameraShiftBegin, cameraShiftEnd;
    static void Describe(RecordBuilder<FDungeonRoomData>& record);
};

/// The root of a room of the dungeon. Each arena plays in one.
class DungeonRoomBranch : public StageBranch {
    ZORVAN_CLASS(DungeonRoomBranch, StageBranch)
public:
    FDungeonRoomData room;

    void Construct() override;
    RoomSlotMuzzleLeaf* GetCombatSlotMuzzle() const;
    RoomInteractorSlotMuzzleLeaf* GetChestSlotMuzzle() const;
    RoomInteractorSlotMuzzleLeaf* GetGateSlotMuzzle() const;
};

/// The places of the room at home.
struct FHomeRoomDefine : FRoomDataBase {
    static void Describe(RecordBuilder<FHomeRoomDefine>& record);
};

/// The root of the room at home. It tells the lord's director where the lord appears.
class HomeRoomBranch : public StageBranch {
    ZORVAN_CLASS(HomeRoomBranch, StageBranch)
public:
    FHomeRoomDefine room;

    void OnCreate() override { Construct(); }
    void Construct() override;
};

} // namespace Zorvan::Game
