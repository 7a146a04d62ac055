/*
 * Declares the provider that turns configured points into a hit on the hero. CreateHurtContext
 * makes the protected CreateContext of the base available to outside callers.
 */
#pragma once

#include "game/spells/PointProvider.h"

namespace Zorvan::Game {

/// Hurts the hero, but never kills.
class HurtProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(HurtProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateHurtContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

} // namespace Zorvan::Game
