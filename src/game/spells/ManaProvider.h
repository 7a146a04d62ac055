#pragma once

#include "game/spells/PointProvider.h"

namespace Zorvan::Game {

/// Gives mana to the hero. The amount is a fraction of the hero's maximum mana.
class ManaProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(ManaProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateRecoverContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

} // namespace Zorvan::Game
