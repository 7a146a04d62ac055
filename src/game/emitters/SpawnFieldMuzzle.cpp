/*
 * Starts shots at random points within the bounds of the colliders below a field slot.
 * SetFieldSlot collects the colliders, and CalculatePosition picks one for each shot.
 */
#include "game/emitters/SpawnFieldMuzzle.h"

#include "engine/physics/Collider.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/GeometryFunction.h"
#include "tree/base/TransformProbe.h"

namespace Zorvan::Game {

void SpawnFieldMuzzleLeaf::SetFieldSlot(Node* value) {
    // Setting the same node again keeps the list, so colliders added below it since then are not
    // picked up.
    if (fieldSlotTransform == value) return;
    fieldSlotTransform = value;
    fieldRects.clear();
    if (value)
        for (Collider* collider : value->GetAllBelow<Collider>(false)) fieldRects.push_back(collider);
}

Vec3 SpawnFieldMuzzleLeaf::CalculatePosition(const FTransform& pivot, Node*, float, float, FProbe* probe) {
    if (const Collider* field = fieldRects.empty() ? nullptr : CollectionExtention::RandomElement(fieldRects).Get()) {
        const Rect bounds = field->GetBounds();
        // The size is halved before the call: bounds of 6 by 4 pass (3, 2).
        return Vec3(GeometryFunction::RandomPointInRect(bounds.GetCenter(), bounds.GetSize() / 2.0f), 0);
    }
    // Without a usable collider, the probe's position comes first, then the slot's, then the
    // pivot's.
    if (const auto* place = Cast<FTransformProbeContext>(probe)) return place->GetWorldPosition();
    return fieldSlotTransform ? fieldSlotTransform->GetPosition() : pivot.position;
}

} // namespace Zorvan::Game
