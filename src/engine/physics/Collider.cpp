/*
 * Keeps the shapes of colliders in world coordinates and enters them into the ColliderIndex while
 * they can be met. Changes of a collider or its Body lead to Settle, which compares the wanted
 * state with isPresent and enters or leaves. Place hands the node's axes to the Trace of the
 * concrete shape, which fills in the corners of the pieces.
 */
#include "engine/physics/Collider.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/physics/Body.h"
#include "engine/physics/ColliderIndex.h"
#include "engine/physics/Contacts.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Collider) {
    type.Property("trigger", &Collider::IsTrigger, &Collider::SetTrigger);
    type.Field("meetsSkills", &Collider::isMeetingSkills);
    type.Property("offset", &Collider::GetOffset, &Collider::SetOffset);
}
ZORVAN_DESCRIBE(BoxCollider) { type.Property("size", &BoxCollider::GetSize, &BoxCollider::SetSize); }
ZORVAN_DESCRIBE(CapsuleCollider) { type.Property("size", &CapsuleCollider::GetSize, &CapsuleCollider::SetSize); }
ZORVAN_DESCRIBE(CircleCollider) { type.Property("radius", &CircleCollider::GetRadius, &CircleCollider::SetRadius); }
ZORVAN_DESCRIBE(EdgeCollider) { type.Property("points", &EdgeCollider::GetPoints, &EdgeCollider::SetPoints); }

Collider::~Collider() { ColliderIndex::Get().Forget(*this); }

void Collider::SetTrigger(bool value) {
    if (isTrigger == value) return;
    // Triggers have other callbacks, so the present contacts end now and begin again in the next physics step.
    const bool wasPresent = isPresent;
    // Leaving resets isPresent, so the Settle below enters the collider again with its new kind.
    if (wasPresent) Leave();
    isTrigger = value;
    if (wasPresent) Settle();
}

Rect Collider::GetBounds() const {
    Follow();
    // Without pieces, front() would be undefined.
    if (pieces.empty()) return {};
    Bounds all = pieces.front().bounds;
    for (const ColliderPiece& each : pieces) {
        all.low = glm::min(all.low, each.bounds.low);
        all.high = glm::max(all.high, each.bounds.high);
    }
    // A Rect takes a corner and a size: low (1, 2) and high (4, 6) give 1, 2, 3, 4.
    return {all.low.x, all.low.y, all.high.x - all.low.x, all.high.y - all.low.y};
}

Body* Collider::GetBody() const { return GetNode().GetAbove<Body>(); }

void Collider::OnEnable() {
    isOn = true;
    Settle();
}

void Collider::OnDisable() {
    isOn = false;
    Settle();
}

void Collider::Settle() {
    const Body* body = GetBody();
    // Set even if the presence stays the same, so that colliders of one body share its node here.
    thing = body ? &body->GetNode() : &GetNode();
    const bool canBeMet = isOn && (!body || body->IsEnabled());
    if (canBeMet == isPresent) return;
    if (!canBeMet) return Leave();
    // Set before Enter, because Place puts pieces into the grid only while this is true.
    isPresent = true;
    ColliderIndex::Get().Enter(*this);
}

void Collider::Leave() {
    isPresent = false;
    ColliderIndex::Get().Leave(*this);
    Contacts::Get().Leave(*this);
}

void Collider::SetPieces(std::span<ColliderPiece> value) {
    // The old pieces must leave the grid while the span still refers to them.
    ColliderIndex::Get().TakeFromGrid(*this);
    pieces = value;
    for (ColliderPiece& each : pieces) each.collider = this;
}

void Collider::Place() const {
    const Mat4 matrix = GetNode().GetMatrix();
    placeVersion = GetNode().GetPlaceVersion();
    isReshaped = false;
    ++changes;
    // The first two columns are the node's axes with rotation and scale, and the fourth is its
    // position. With `right` (2, 0), an offset of 1 in x shifts the shape by 2.
    const Vec2 right(matrix[0]), up(matrix[1]);
    Trace({Vec2(matrix[3]) + right * offset.x + up * offset.y, right, up}, pieces);
    for (ColliderPiece& each : pieces) {
        ZORVAN_ASSERT(each.count > 0); // Trace must set the corners of all pieces
        each.UpdateBounds();
        if (isPresent && !isInSwarm) ColliderIndex::Get().PutIntoGrid(each);
    }
}

void BoxCollider::Trace(const Frame& frame, std::span<ColliderPiece> pieces) const {
    const Vec2 right = frame.right * (size.x / 2), up = frame.up * (size.y / 2);
    // Goes around the box: with size (4, 2) and unit axes, the corners are (-2, -1), (2, -1), (2,
    // 1) and (-2, 1) from the center.
    pieces[0].corners = {frame.center - right - up, frame.center + right - up, frame.center + right + up,
                         frame.center - right + up};
    pieces[0].count = 4;
}

void CapsuleCollider::Trace(const Frame& frame, std::span<ColliderPiece> pieces) const {
    Vec2 along = frame.up * (size.y / 2), across = frame.right * (size.x / 2);
    // The longer side becomes the axis, so a wide capsule lies on its side.
    if (LengthSquared(along) < LengthSquared(across)) std::swap(along, across);
    const float length = Length(along), radius = Length(across);
    // A size of (2, 6) gives length 3 and radius 1, so the corners lie 2 from the center and the
    // round ends reach 3. The test avoids a division by zero.
    const Vec2 toEnd = length > 0 ? along * ((length - radius) / length) : Vec2(0);
    pieces[0].corners = {frame.center - toEnd, frame.center + toEnd};
    pieces[0].count = 2;
    pieces[0].radius = radius;
}

void CircleCollider::Trace(const Frame& frame, std::span<ColliderPiece> pieces) const {
    pieces[0].corners[0] = frame.center;
    pieces[0].count = 1;
    // A circle stays a circle under uneven scale and takes the larger one: radius 1 scaled by 2
    // and 3 becomes 3.
    pieces[0].radius = radius * std::sqrt(std::max(LengthSquared(frame.right), LengthSquared(frame.up)));
}

void EdgeCollider::SetPoints(std::vector<Vec2> value) {
    // Releases the old pieces first, since assign overwrites or frees their memory.
    SetPieces({});
    // Four points give three edges, and one point gives none. Without the test, size() - 1 would
    // wrap around for an empty list.
    edges.assign(value.empty() ? 0 : value.size() - 1, {});
    SetPieces(edges);
    Reshape(points, std::move(value));
}

void EdgeCollider::Trace(const Frame& frame, std::span<ColliderPiece> pieces) const {
    auto place = [&](Vec2 point) { return frame.center + frame.right * point.x + frame.up * point.y; };
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        // There is one piece fewer than points, so i + 1 stays in range.
        pieces[i].corners = {place(points[i]), place(points[i + 1])};
        pieces[i].count = 2;
    }
}

} // namespace Zorvan
