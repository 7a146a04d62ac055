#pragma once

#include <vector>

#include "game/spells/CommonProvider.h"

namespace Zorvan::Game {

class EmbedAttribueLeaf;

/// By how much the highest health rises.
struct FHealthMaxProviderData {
    float point = 0;
    /// Whether the description of a legion rune shows the points as a percentage.
    bool percentage = false;

    static void Describe(RecordBuilder<FHealthMaxProviderData>& record);
};

/// Raises the highest health of the hero for the rest of the run. A resumed run raises it again, since this is not
/// saved.
class HealthMaxProviderSourceBranch : public CommonProviderSourceBranch {
    ZORVAN_CLASS(HealthMaxProviderSourceBranch, CommonProviderSourceBranch)
public:
    void Provide(FProbe* probe) override;
    std::string GetItemName(ConsumeLeaf* consume, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FHealthMaxProviderData provider;
    std::vector<Ptr<EmbedAttribueLeaf>> healthMaxAttributeList;
};

} // namespace Zorvan::Game
