#pragma once

#include <array>
#include <string>

#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/CultivationWidgetStream.h"

namespace Zorvan::Game {

class AttributeLeaf;
class CommonAttributeSourceAsset;
class ElementalPowerAttributeLeaf;
class HeroCultivationLeaf;
class VesselAttributeSourceAsset;

/// Fills the attribute sheet of a hero class: a summary, the suite affixes, and on request one attribute in detail.
class HeroCultivationDescriptorLeaf : public CommonRoleDescriptorLeaf {
    ZORVAN_CLASS(HeroCultivationDescriptorLeaf, CommonRoleDescriptorLeaf)
public:
    static constexpr std::array summarySymbols = {"finalAttack", "cardEnergy", "damageIncrease", "hurtReduce"};

    /// Only a HeroCultivationWidgetStream is filled.
    void Describe(WidgetStream* stream, FProbe* probe = nullptr) override;
    void FillInfo(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    void FillVesselSummaryAttributes(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    void FillSuiteAffixes(HeroCultivationWidgetStream* stream, FProbe* probe = nullptr);
    /// The symbol of a primary attribute or of a battle attribute. One that leads to no battle attribute is an error
    /// line, and leaves the stream cleared.
    void FillAttribute(VesselAttributeWidgetStream* stream, const std::string& symbol, FProbe* probe = nullptr);
    static void FillConvert(VesselAttributeWidgetStream* stream, VesselAttributeSourceAsset* sourceAsset);
    void FillElementalPower(VesselAttributeWidgetStream* stream, ElementalPowerAttributeLeaf* attribute);
    static FElementalFormulaArticle GetElementalFormulaArticle(ElementalPowerAttributeLeaf* finalAttribute,
                                                               AttributeLeaf* powerAttribute,
                                                               CommonAttributeSourceAsset* powerSourceAsset,
                                                               float elementalRootValue);

    HeroCultivationLeaf* GetCultivation() const { return cultivationLeaf; }
    void SetCultivation(HeroCultivationLeaf* value) { cultivationLeaf = value; }

private:
    Ptr<HeroCultivationLeaf> cultivationLeaf;
};

} // namespace Zorvan::Game
