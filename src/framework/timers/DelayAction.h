#pragma once

#include "framework/actors/ActorComponent.h"
#include "framework/basics/RandRange.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Runtime {

/// Raises its event once, a random time after its first frame.
class DelayAction : public ActorComponent {
    ZORVAN_CLASS(DelayAction, ActorComponent)
public:
    void OnStart() override;

private:
    RandFloat duration; ///< In seconds of game time.
    VoidEvent onFinish;
};

} // namespace Zorvan::Runtime
