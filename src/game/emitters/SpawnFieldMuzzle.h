#pragma once

#include <vector>

#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// Picks the places where enemies appear: random points in the colliders below a node of the room. If there are no
/// colliders, all enemies appear at one place: the position in the probe if the probe is an FTransformProbeContext,
/// otherwise the position of the node.
class SpawnFieldMuzzleLeaf : public MuzzleLeaf {
    ZORVAN_CLASS(SpawnFieldMuzzleLeaf, MuzzleLeaf)
public:
    Vec3 CalculatePosition(const FTransform& pivot, Node* attachSlot, float band, float width, FProbe* probe) override;
    Node* GetFieldSlot() const { return fieldSlotTransform; }
    /// Sets the node and finds the colliders below it.
    void SetFieldSlot(Node* value);

private:
    Ptr<Node> fieldSlotTransform;
    std::vector<Ptr<Collider>> fieldRects;
};

} // namespace Zorvan::Game
