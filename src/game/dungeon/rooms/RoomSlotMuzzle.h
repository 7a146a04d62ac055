#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "tree/muzzle/Muzzle.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

class GadgetObstacle;

/// Identifies a slot that rooms can have, such as the slot for a turret.
class ArenaSlotAsset : public PropertyAsset {
    ZORVAN_CLASS(ArenaSlotAsset, PropertyAsset)
public:
    void OnLoaded() override { TakeSymbolFromName(); }
};

/// A slot of a room, and its name.
struct FRoomNamedSlot {
    Ptr<ArenaSlotAsset> symbol;
    Ptr<Node> node;
    static void Describe(RecordBuilder<FRoomNamedSlot>& record);
};

/// The named slots of a room.
struct FRoomSlotMuzzleData {
    std::vector<FRoomNamedSlot> slots;
    static void Describe(RecordBuilder<FRoomSlotMuzzleData>& record);
};

/// Finds the slots of a room, such as the slot for a turret, by their names.
class RoomSlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RoomSlotMuzzleLeaf, MuzzleLeaf)
public:
    const FRoomSlotMuzzleData* defineData = nullptr;

    void Construct() override;
    /// Returns the slot with the given name, or null if the room has none.
    Node* GetSlot(const std::string& symbol) const;
    /// Returns the objects, such as turrets, that stand in the slots of the room.
    std::vector<GadgetObstacle*> GetGadgets() const;

private:
    std::map<std::string, Ptr<Node>> slotDict;
};

/// The nodes that define the positions of chests or gates in a row.
struct FRoomInteractorSlotMuzzleData {
    Ptr<Node> center, left, right, right2;
    /// If a row has only two objects, `offset` is added to the distance between them, in units. An extra object (see
    /// hasExtra) is moved closer to its neighbor by `offset`.
    float offset = 1;
    static void Describe(RecordBuilder<FRoomInteractorSlotMuzzleData>& record);
};

/// Calculates the positions of up to four chests or gates in a row. The center of the row is at x = 0. The distance
/// between two objects is the distance between the nodes `center` and `right`.
class RoomInteractorSlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RoomInteractorSlotMuzzleLeaf, MuzzleLeaf)
public:
    const FRoomInteractorSlotMuzzleData* defineData = nullptr;
    /// If true, the first three of four objects form a centered row, and the fourth object stands beside this row.
    bool hasExtra = false;

    using MuzzleLeaf::GetTransform;
    /// Returns the position of one object in the row. `band` is the object's index, and `width` is the number of
    /// objects.
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Returns the position of an object in a row of `count` objects, and the node that must become its parent.
    std::pair<FTransform, Node*> GetTransform(int index, int count, FProbe* probe);
    Node* GetSlot(int index, int count) const;
    bool HasGadget() const;
    std::vector<GadgetObstacle*> GetGadgets() const;

private:
    static constexpr int SlotCount = 4;
};

/// Base class for components that contain the slots of a room. Content sets the slots.
template<class L, class Define> class RoomMuzzleBranch : public MuzzleBranch {
public:
    Define muzzle;

    void Construct() override {
        MuzzleBranch::Construct();
        roomSlotMuzzleLeaf->SetObject(this);
        roomSlotMuzzleLeaf->defineData = &muzzle;
        roomSlotMuzzleLeaf->Construct();
    }
    L* GetLeaf() const { return roomSlotMuzzleLeaf; }

private:
    L* roomSlotMuzzleLeaf = New<L>();
};

/// The component with the named slots of a room.
class RoomSlotMuzzleBranch : public RoomMuzzleBranch<RoomSlotMuzzleLeaf, FRoomSlotMuzzleData> {
    ZORVAN_CLASS(RoomSlotMuzzleBranch, RoomMuzzleBranch<RoomSlotMuzzleLeaf, FRoomSlotMuzzleData>)
};

/// The component with the row of slots for the chests or the gates of a room.
class RoomInteractorSlotMuzzleBranch
    : public RoomMuzzleBranch<RoomInteractorSlotMuzzleLeaf, FRoomInteractorSlotMuzzleData> {
    ZORVAN_CLASS(RoomInteractorSlotMuzzleBranch,
                 RoomMuzzleBranch<RoomInteractorSlotMuzzleLeaf, FRoomInteractorSlotMuzzleData>)
};

} // namespace Zorvan::Game
