#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "tree/muzzle/Muzzle.h"
#include "tree/stat/Property.h"

namespace Zorvan::Game {

class GadgetObstacle;

/// The name of a place that rooms may have.
class ArenaSlotAsset : public PropertyAsset {
    ZORVAN_CLASS(ArenaSlotAsset, PropertyAsset)
public:
    void OnLoaded() override { TakeSymbolFromName(); }
};

struct FRoomNamedSlot {
    Ptr<ArenaSlotAsset> symbol;
    Ptr<Node> node;
    static void Describe(RecordBuilder<FRoomNamedSlot>& record);
};

struct FRoomSlotMuzzleData {
    std::vector<FRoomNamedSlot> slots;
    static void Describe(RecordBuilder<FRoomSlotMuzzleData>& record);
};

/// Finds the places of a room by name.
class RoomSlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RoomSlotMuzzleLeaf, MuzzleLeaf)
public:
    void Construct() override;
    Node* GetSlot(const std::string& symbol) const;
    /// What stands on the slots.
    std::vector<GadgetObstacle*> GetGadgets() const;

    void SetDefine(const FRoomSlotMuzzleData* value) { defineData = value; }

private:
    const FRoomSlotMuzzleData* defineData = nullptr;
    std::map<std::string, Ptr<Node>> slotDict;
};

struct FRoomInteractorSlotMuzzleData {
    Ptr<Node> center, left, right, right2;
    /// How much further apart a pair stands, and how much closer the extra one.
    float offset = 1;
    static void Describe(RecordBuilder<FRoomInteractorSlotMuzzleData>& record);
};

/// Lays out up to four chests or gates in a row around x = 0, as far apart as the centre and the right slot.
class RoomInteractorSlotMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(RoomInteractorSlotMuzzleLeaf, MuzzleLeaf)
public:
    using MuzzleLeaf::GetTransform;
    /// Band is the index, width the count.
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    /// The place of one in a row of count, and the slot below which it hangs.
    std::pair<FTransform, Node*> GetTransform(int index, int count, FProbe* probe);
    Node* GetSlot(int index, int count) const;
    bool HasGadget() const;
    std::vector<GadgetObstacle*> GetGadgets() const;

    const FRoomInteractorSlotMuzzleData* GetDefine() const { return defineData; }
    void SetDefine(const FRoomInteractorSlotMuzzleData* value) { defineData = value; }
    /// A fourth one is an extra beside a row of three.
    bool hasExtra = false;

private:
    static constexpr int SlotCount = 4;
    const FRoomInteractorSlotMuzzleData* defineData = nullptr;
};

/// Holds the slots that content names, and the leaf that knows them.
template<class L, class Define> class RoomMuzzleBranch : public MuzzleBranch {
public:
    Define muzzle;

    void Construct() override {
        MuzzleBranch::Construct();
        roomSlotMuzzleLeaf->SetObject(this);
        roomSlotMuzzleLeaf->SetDefine(&muzzle);
        roomSlotMuzzleLeaf->Construct();
    }
    L* GetLeaf() const { return roomSlotMuzzleLeaf; }

private:
    L* roomSlotMuzzleLeaf = New<L>();
};

/// The named places of a room.
class RoomSlotMuzzleBranch : public RoomMuzzleBranch<RoomSlotMuzzleLeaf, FRoomSlotMuzzleData> {
    ZORVAN_CLASS(RoomSlotMuzzleBranch, RoomMuzzleBranch<RoomSlotMuzzleLeaf, FRoomSlotMuzzleData>)
};

/// The row in which a room's chests, or its gates, stand.
class RoomInteractorSlotMuzzleBranch
    : public RoomMuzzleBranch<RoomInteractorSlotMuzzleLeaf, FRoomInteractorSlotMuzzleData> {
    ZORVAN_CLASS(RoomInteractorSlotMuzzleBranch,
                 RoomMuzzleBranch<RoomInteractorSlotMuzzleLeaf, FRoomInteractorSlotMuzzleData>)
};

} // namespace Zorvan::Game
