#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Keeps its node at the depth at which it was authored, wherever its parent goes.
class DepthOffsetConstraint : public ActorComponent {
    ZORVAN_CLASS(DepthOffsetConstraint, ActorComponent)
public:
    void OnStart() override;
    void OnFrame() override;

private:
    float depthOffset = 0;
};

} // namespace Zorvan::Runtime
