#pragma once

#include <vector>

#include "game/screens/Screens.h"

namespace Zorvan::Game {

class FHeroItemDescribeProbeContext;
class SuiteAffixLeaf;
class SuiteAffixWidgetStream;
class SuiteDescriptionText;
class SuiteSourceBranch;

/// Shows the icon and the name of an armor suite, and its bonuses with the number of pieces that they need.
class SuiteAffixDescribeView : public Widget {
    ZORVAN_CLASS(SuiteAffixDescribeView, Widget)
public:
    SuiteAffixDescribeView();
    ~SuiteAffixDescribeView() override;

    void Show(SuiteAffixWidgetStream* serializer, SuiteSourceBranch* suite,
              const std::vector<Ptr<SuiteAffixLeaf>>& affixes);

private:
    Ptr<Image> _suiteIconImage;
    Ptr<AnyLabel> _suiteTitleLabel;
    Ptr<Node> _descriptionLayout;
    Ptr<SuiteDescriptionText> _descriptionSource;
    Ptr<SuiteAffixWidgetStream> cultivationSerializer;
    Ref<FHeroItemDescribeProbeContext> describeProbeContext;
};

} // namespace Zorvan::Game
