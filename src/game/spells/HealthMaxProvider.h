#pragma once

#include <vector>

#include "game/spells/CommonProvider.h"

namespace Zorvan::Game {

class EmbedAttribueLeaf;

/// How much the maximum health of the hero, or of enemies, is increased.
struct FHealthMaxProviderData {
    float point = 0;
    /// Only used in the descriptions of runes that give enemies more health. If true, `point` is shown as a percentage.
    bool percentage = false;

    static void Describe(RecordBuilder<FHealthMaxProviderData>& record);
};

/// Increases the maximum health of the hero until the end of the run. The increase is not saved, so a resumed run
/// applies it again.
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
