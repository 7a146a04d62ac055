/*
 * In each frame, turns the node along the line from its start position to its parent, and
 * lengthens the collider by the distance between them, up to strengthMax.
 */
#include "earlier/bullets/CapsuleStrengthMovement.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CapsuleStrengthMovement, strengthMax);

void CapsuleStrengthMovement::OnCreate() {
    Movement::OnCreate();
    capsuleCollider = Get<CapsuleCollider>();
}

void CapsuleStrengthMovement::OnStart() {
    startPosition = GetNode().GetPosition();
    if (capsuleCollider) startSize = capsuleCollider->GetSize();
}

void CapsuleStrengthMovement::OnFrame() {
    if (!GetNode().GetParent()) return;
    const Vec2 head = GetNode().GetParent()->GetPosition();
    const Vec2 direction = Normalized(head - startPosition);
    float length = Length(head - startPosition);
    if (strengthMax > 0.01f) length = std::min(length, strengthMax);
    GetNode().SetRotation(TransformExtention::Rotation2D(direction));
    // The node is the middle of the stretched part. With the start at x = 0, the parent at x = 10
    // and a strengthMax of 4, the node lies at x = 8.
    TransformExtention::SetPosition2D(GetNode(), head - direction * length / 2.0f);
    if (capsuleCollider) capsuleCollider->SetSize(startSize + Vec2(length, 0));
}

} // namespace Zorvan::Game::Earlier
