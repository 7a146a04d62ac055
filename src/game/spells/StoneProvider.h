#pragma once

#include "game/spells/CommonProvider.h"

namespace Zorvan::Game {

/// How many stones a spell gives to the hero. Stones are the money of a run.
struct FStoneProviderData {
    /// The number of stones. It is rounded: 2.4 and 2.5 give 2 stones, 3.5 gives 4.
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
