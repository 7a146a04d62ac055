#pragma once

#include "game/spells/PointProvider.h"

namespace Zorvan::Game {

/// Heals the hero. The healed amount is point * (1 + the hero's health recovery).
class HealthProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(HealthProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateHealContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

} // namespace Zorvan::Game
