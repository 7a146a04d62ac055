#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// Keeps z of its node in the world at a fixed value, wherever the parent moves. The value is the local z in the first
/// frame.
class DepthOffsetConstraint : public ActorComponent {
    ZORVAN_CLASS(DepthOffsetConstraint, ActorComponent)
public:
    void OnStart() override;
    void OnFrame() override;

private:
    float depthOffset = 0;
};

} // namespace Zorvan::Runtime
