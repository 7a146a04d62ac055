#pragma once

#include <vector>

#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// Picks the places at which enemies appear: anywhere in one of the colliders below a node of the room. If there are no
/// colliders, it takes the place of a transform probe or, with any other probe, the node itself.
class SpawnFieldMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SpawnFieldMuzzleLeaf, MuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    Node* GetFieldSlot() const { return fieldSlotTransform; }
    /// Sets the node, and gathers the colliders below it.
    void SetFieldSlot(Node* value);

private:
    Ptr<Node> fieldSlotTransform;
    std::vector<Ptr<Collider>> fieldRects;
};

} // namespace Zorvan::Game
