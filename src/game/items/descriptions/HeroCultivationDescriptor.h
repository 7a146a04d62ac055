#pragma once

#include <array>
#include <string>

#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"

namespace Zorvan::Game {

class AttributeLeaf;
class CommonAttributeSourceAsset;
class ElementalPowerAttributeLeaf;
class HeroCultivationLeaf;
class VesselAttributeSourceAsset;

/// Describes the attributes of a hero class: a summary, and the effects of the suites that the hero wears. On request,
/// describes a single attribute in detail.
class HeroCultivationDescriptorLeaf : public CommonRoleDescriptorLeaf {
    ZORVAN_CLASS(HeroCultivationDescriptorLeaf, CommonRoleDescriptorLeaf)
public:
    /// The attributes that the summary shows.
    static constexpr std::array summarySymbols = {"finalAttack", "cardEnergy", "damageIncrease", "hurtReduce"};

    /// The lasting progress of the hero class that is described.
    Ptr<HeroCultivationLeaf> cultivationLeaf;

    /// Fills a HeroCultivationWidgetStream, and ignores any other stream.
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    void FillInfo(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    void FillVesselSummaryAttributes(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    void FillSuiteAffixes(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    /// Writes the details of the attribute with the given symbol. It is either a battle attribute or a primary
    /// attribute that raises one. For any other symbol, logs an error and leaves the stream empty.
    void FillAttribute(VesselAttributeWidgetStream* stream, const std::string& symbol, FProbe* probe = nullptr);
    /// Writes how much of a battle attribute each point of a primary attribute gives.
    static void FillConvert(VesselAttributeWidgetStream* stream, VesselAttributeSourceAsset* sourceAsset);
    /// Writes how the power of each element is calculated.
    void FillElementalPower(VesselAttributeWidgetStream* stream, ElementalPowerAttributeLeaf* attribute);
    static FElementalFormulaArticle GetElementalFormulaArticle(ElementalPowerAttributeLeaf* finalAttribute,
                                                               AttributeLeaf* powerAttribute,
                                                               CommonAttributeSourceAsset* powerSourceAsset,
                                                               float elementalRootValue);
};

} // namespace Zorvan::Game
