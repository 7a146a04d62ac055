#pragma once

#include "game/spells/CommonProvider.h"

namespace Zorvan::Game {

/// How many stones a provider gives.
struct FStoneProviderData {
    /// The number of stones. A fraction of exactly 0.5 is rounded to the even number.
    float stone = 0;

    static void Describe(RecordBuilder<FStoneProviderData>& record);
};

/// Puts stones, the money of a run, into the hero's bag.
class StoneProviderSourceBranch : public CommonProviderSourceBranch {
    ZORVAN_CLASS(StoneProviderSourceBranch, CommonProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FStoneProviderData provider;
};

} // namespace Zorvan::Game
