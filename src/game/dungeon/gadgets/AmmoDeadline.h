#pragma once

#include "tree/base/Probe.h"
#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

/// Tells an ammo that it is removed because it has left the dungeon.
class FAmmoDeadlineProbeContext : public FProbeContext {
    ZORVAN_CLASS(FAmmoDeadlineProbeContext, FProbeContext)
};

/// A trigger around the dungeon. It removes every ammo that reaches it, so that stray bullets don't fly for ever.
class DungeonAmmoDeadline : public GadgetObstacle {
    ZORVAN_CLASS(DungeonAmmoDeadline, GadgetObstacle)
public:
    void OnTriggerEnter(Collider& other) override;

private:
    Ref<FAmmoDeadlineProbeContext> deadlineProbeContext = MakeRef<FAmmoDeadlineProbeContext>();
};

} // namespace Zorvan::Game
