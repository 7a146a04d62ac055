#pragma once

#include "game/ammo/AmmoTarget.h"
#include "game/spells/CommonProvider.h"

namespace Zorvan::Game {

/// How much a provider gives.
struct FProviderData {
    float point = 0;

    static void Describe(RecordBuilder<FProviderData>& record);
};

/// The base of the providers that change the hero's health or mana.
class PointProviderSourceBranch : public CommonProviderSourceBranch {
    ZORVAN_CLASS(PointProviderSourceBranch, CommonProviderSourceBranch)
public:
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

protected:
    FProviderData provider;

    /// Returns the context for a hit or a heal that does not come from an ammo.
    static Ref<FAmmoTargetProbeContext> CreateContext(HeroBranch* hero, float point);
};

} // namespace Zorvan::Game
