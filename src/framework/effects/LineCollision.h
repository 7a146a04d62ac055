#pragma once

#include "framework/effects/ChildCollision.h"

namespace Zorvan {
class CapsuleCollider;
}

namespace Zorvan::Runtime {

class LineComponent;

/// Stretches the CapsuleCollider on its node along the LineComponent on the same node or a parent. Does not change
/// colliders of other classes.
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
