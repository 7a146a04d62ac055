#pragma once

#include "game/ammo/AmmoTarget.h"
#include "game/spells/CommonProvider.h"

namespace Zorvan::Game {

/// By how much a provider changes the hero's health or mana.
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

    /// Returns the context for changing the hero's health or mana by `point`.
    static Ref<FAmmoTargetProbeContext> CreateContext(HeroBranch* hero, float point);
};

} // namespace Zorvan::Game
