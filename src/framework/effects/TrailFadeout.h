#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan {
class TrailRenderer;
}

namespace Zorvan::Runtime {

/// Lets a trail fade once it is taken off what it followed.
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
