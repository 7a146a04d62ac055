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

/// Describes the attributes of a class of heroes: a summary, what its suites give and, on request, one attribute in
/// detail.
class HeroCultivationDescriptorLeaf : public CommonRoleDescriptorLeaf {
    ZORVAN_CLASS(HeroCultivationDescriptorLeaf, CommonRoleDescriptorLeaf)
public:
    /// The attributes that the summary shows.
    static constexpr std::array summarySymbols = {"finalAttack", "cardEnergy", "damageIncrease", "hurtReduce"};

    /// What the player has raised for the class of heroes that is described.
    Ptr<HeroCultivationLeaf> cultivationLeaf;

    /// Fills a HeroCultivationWidgetStream, and ignores any other stream.
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    void FillInfo(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    void FillVesselSummaryAttributes(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    void FillSuiteAffixes(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    /// Describes one attribute in detail. The symbol is that of a primary attribute or of a battle attribute. One that
    /// leads to no battle attribute is an error line, and leaves the stream cleared.
    void FillAttribute(VesselAttributeWidgetStream* stream, const std::string& symbol, FProbe* probe = nullptr);
    /// Fills in what a point of the primary attribute turns into.
    static void FillConvert(VesselAttributeWidgetStream* stream, VesselAttributeSourceAsset* sourceAsset);
    /// Fills in how the power of each element comes about.
    void FillElementalPower(VesselAttributeWidgetStream* stream, ElementalPowerAttributeLeaf* attribute);
    static FElementalFormulaArticle GetElementalFormulaArticle(ElementalPowerAttributeLeaf* finalAttribute,
                                                               AttributeLeaf* powerAttribute,
                                                               CommonAttributeSourceAsset* powerSourceAsset,
                                                               float elementalRootValue);
};

} // namespace Zorvan::Game
