#pragma once

#include "tree/base/Probe.h"
#include "tree/obstacle/Gadget.h"

namespace Zorvan::Game {

/// The probe for an ammo that is ended because it has left the dungeon.
class FAmmoDeadlineProbeContext : public FProbeContext {
    ZORVAN_CLASS(FAmmoDeadlineProbeContext, FProbeContext)
};

/// A trigger around the dungeon. It ends all ammo that reaches it, so that bullets which miss do not fly forever.
class DungeonAmmoDeadline : public GadgetObstacle {
    ZORVAN_CLASS(DungeonAmmoDeadline, GadgetObstacle)
public:
    void OnTriggerEnter(Collider& other) override;

private:
    Ref<FAmmoDeadlineProbeContext> deadlineProbeContext = MakeRef<FAmmoDeadlineProbeContext>();
};

} // namespace Zorvan::Game
