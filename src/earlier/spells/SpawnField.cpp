/*
 * Collects the colliders of a node in Init and picks random spawn points within their bounds.
 */
#include "earlier/spells/SpawnField.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/GeometryFunction.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(SpawnField);

void SpawnField::Init() {
    SkillComponent::Init();
    CollectionExtention::Init(rects, GetNode().GetAll<Collider>());
}

Vec3 SpawnField::PickPoint(const std::vector<Ptr<Collider>>& rects, const Node& fallback) {
    if (rects.empty()) return Vec3(Vec2(fallback.GetPosition()), 0);
    const Rect bounds = CollectionExtention::RandomElement(rects)->GetBounds();
    // The function takes a centre and half the size: bounds of 4 by 2 are passed as (2, 1).
    return Vec3(GeometryFunction::RandomPointInRect(bounds.GetCenter(), bounds.GetSize() / 2.0f), 0);
}

} // namespace Zorvan::Game::Earlier
