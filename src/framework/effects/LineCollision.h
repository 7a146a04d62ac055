#pragma once

#include "framework/effects/ChildCollision.h"

namespace Zorvan {
class CapsuleCollider;
}

namespace Zorvan::Runtime {

class LineComponent;

/// Keeps the capsule on its node stretched along the line on the same node or above. Other colliders stay as they are.
class LineCollision : public ChildCollision {
    ZORVAN_CLASS(LineCollision, ChildCollision)
public:
    void OnCreate() override;
    void OnFrame() override;

private:
    Ptr<LineComponent> line;
    Ptr<CapsuleCollider> capsuleCollider;
};

} // namespace Zorvan::Runtime
