#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// Marks the parts of a room in which enemies may appear: the rectangles around the colliders on its node.
class SpawnField : public SkillComponent {
    ZORVAN_CLASS(SpawnField, SkillComponent)
public:
    void Init() override;
    /// Returns a random point of a random rectangle, or the node's own place when it has none.
    Vec3 GetSpawnPosition() const { return PickPoint(rects, GetNode()); }
    /// Returns a random point of a random one of the given rectangles, or the fallback's place when there are none.
    static Vec3 PickPoint(const std::vector<Ptr<Collider>>& rects, const Node& fallback);

private:
    std::vector<Ptr<Collider>> rects;
};

} // namespace Zorvan::Game::Earlier
