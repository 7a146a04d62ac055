#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// Marks the areas of a room in which enemies may appear. Each area is the bounding rectangle of a collider on this
/// node.
class SpawnField : public SkillComponent {
    ZORVAN_CLASS(SpawnField, SkillComponent)
public:
    void Init() override;
    /// Returns a random point in a random area, or the node's position if there are no areas.
    Vec3 GetSpawnPosition() const { return PickPoint(rects, GetNode()); }
    /// Returns a random point within the bounds of one of the colliders, or the position of `fallback` if there are
    /// none.
    static Vec3 PickPoint(const std::vector<Ptr<Collider>>& rects, const Node& fallback);

private:
    std::vector<Ptr<Collider>> rects;
};

} // namespace Zorvan::Game::Earlier
