#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class TrailRenderer;
}

namespace Zorvan::Runtime {

/// Makes a trail disappear after its node was moved to another parent.
class TrailFadeout : public ActorComponent {
    ZORVAN_CLASS(TrailFadeout, ActorComponent)
public:
    void OnCreate() override;
    void OnStart() override;
    void OnParentChanged() override;

private:
    Ptr<TrailRenderer> trail;
    double startTime = 0;
};

} // namespace Zorvan::Runtime
