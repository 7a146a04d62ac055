#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "tree/muzzle/Muzzle.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

class GadgetObstacle;

/// The name of a place that rooms can have, such as the one for a turret.
class ArenaSlotAsset : public PropertyAsset {
    ZORVAN_CLASS(ArenaSlotAsset, PropertyAsset)
public:
    void OnLoaded() override { TakeSymbolFromName(); }
};

/// A place of a room, and its name.
struct FRoomNamedSlot {
    Ptr<ArenaSlotAsset> symbol;
    Ptr<Node> node;
    static void Describe(RecordBuilder<FRoomNamedSlot>& record);
};

/// The named places of a room.
struct FRoomSlotMuzzleData {
    std::vector<FRoomNamedSlot> slots;
    static void Describe(RecordBuilder<FRoomSlotMuzzleData>& record);
};

/// Finds the places of a room by their names.
class RoomSlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RoomSlotMuzzleLeaf, MuzzleLeaf)
public:
    const FRoomSlotMuzzleData* defineData = nullptr;

    void Construct() override;
    /// Returns null if the room has no such place.
    Node* GetSlot(const std::string& symbol) const;
    /// Returns what stands on these places.
    std::vector<GadgetObstacle*> GetGadgets() const;

private:
    std::map<std::string, Ptr<Node>> slotDict;
};

/// The places from which a row of chests or gates is laid out.
struct FRoomInteractorSlotMuzzleData {
    Ptr<Node> center, left, right, right2;
    /// Units by which two of them stand further apart than three, and by which an extra one stands closer.
    float offset = 1;
    static void Describe(RecordBuilder<FRoomInteractorSlotMuzzleData>& record);
};

/// Places up to four chests or gates in a row. The middle of the row is at x = 0, and their distance is that between
/// the centre and the right slot.
class RoomInteractorSlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RoomInteractorSlotMuzzleLeaf, MuzzleLeaf)
public:
    const FRoomInteractorSlotMuzzleData* defineData = nullptr;
    /// Whether the fourth is an extra one beside a row of three.
    bool hasExtra = false;

    using MuzzleLeaf::GetTransform;
    /// Returns a place in the row. The band is the index, the width the number of chests or gates.
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Returns the place of a chest or a gate in a row of the given length, and the node below which it belongs.
    std::pair<FTransform, Node*> GetTransform(int index, int count, FProbe* probe);
    Node* GetSlot(int index, int count) const;
    bool HasGadget() const;
    std::vector<GadgetObstacle*> GetGadgets() const;

private:
    static constexpr int SlotCount = 4;
};

/// The base of the branches that hold places of a room. Content names the places.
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

/// Holds the named places of a room.
class RoomSlotMuzzleBranch : public RoomMuzzleBranch<RoomSlotMuzzleLeaf, FRoomSlotMuzzleData> {
    ZORVAN_CLASS(RoomSlotMuzzleBranch, RoomMuzzleBranch<RoomSlotMuzzleLeaf, FRoomSlotMuzzleData>)
};

/// Holds the row in which the chests of a room appear, or its gates.
class RoomInteractorSlotMuzzleBranch
    : public RoomMuzzleBranch<RoomInteractorSlotMuzzleLeaf, FRoomInteractorSlotMuzzleData> {
    ZORVAN_CLASS(RoomInteractorSlotMuzzleBranch,
                 RoomMuzzleBranch<RoomInteractorSlotMuzzleLeaf, FRoomInteractorSlotMuzzleData>)
};

} // namespace Zorvan::Game
