#pragma once

#include "game/spells/PointProvider.h"

namespace Zorvan::Game {

/// Gives the hero mana. Its points are a share of the most mana that the hero can have.
class ManaProviderSourceBranch : public PointProviderSourceBranch {
    ZORVAN_CLASS(ManaProviderSourceBranch, PointProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    static Ref<FAmmoTargetProbeContext> CreateRecoverContext(HeroBranch* hero, float point) {
        return CreateContext(hero, point);
    }
};

} // namespace Zorvan::Game
