#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "game/items/descriptions/CultivationWidgetStream.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class RolePropertySlot;
class VesselLeaf;

/// Writes the hero's five elemental roots into their slots.
namespace FElementalRootCanvasLibrary {

void FillElementalRoot(RolePropertySlot* metalRootBlock, RolePropertySlot* woodRootBlock,
                       RolePropertySlot* waterRootBlock, RolePropertySlot* fireRootBlock,
                       RolePropertySlot* earthRootBlock, VesselLeaf* vessel);
std::string GetElementalRootValueText(float value);

} // namespace FElementalRootCanvasLibrary

/// How one attribute turns into another one.
class VesselAttributeDescribeView : public Widget {
    ZORVAN_CLASS(VesselAttributeDescribeView, Widget)
public:
    /// Redraws.
    void SetSerializer(VesselAttributeWidgetStream* value);
    void RefreshRoot();

private:
    Ptr<AnyLabel> _titleLabel, _valueLabel, _covertDetailLabel;
    Ptr<VesselAttributeWidgetStream> attributeSerializer;
};

/// What one element makes of the hero's elemental power.
class VesselElementalFormulaRowView : public Widget {
    ZORVAN_CLASS(VesselElementalFormulaRowView, Widget)
public:
    /// Redraws.
    void SetFormulaArticle(const FElementalFormulaArticle& value);
    void RefreshRoot();

private:
    Ptr<AnyLabel> _titleLabel, _finalValueLabel, _powerValueLabel, _scaleValueLabel;
    FElementalFormulaArticle formulaArticleStruct;
};

/// A widget for each of the five elements.
struct FVesselElementalFormulaRootBlock {
    Ptr<RolePropertySlot> metal, wood, water, fire, earth;
    static void Describe(RecordBuilder<FVesselElementalFormulaRootBlock>& record);
};
struct FVesselElementalFormulaListBlock {
    Ptr<VesselElementalFormulaRowView> metal, wood, water, fire, earth;
    static void Describe(RecordBuilder<FVesselElementalFormulaListBlock>& record);
};

/// The elemental power in full: the five roots, and the formula of each.
class VesselElementalFormulaDescribeView : public Widget {
    ZORVAN_CLASS(VesselElementalFormulaDescribeView, Widget)
public:
    /// Redraws.
    void SetSerializer(VesselAttributeWidgetStream* value);
    void RefreshRoot();
    void FillElementalRoot();
    void FillFormula();

private:
    Ptr<AnyLabel> _resultTitleLabel, _resultValueLabel;
    /// Takes the name of the attribute.
    CultureText _resultText;
    Ptr<AnyLabel> _elementalRootCovertLabel;
    FVesselElementalFormulaRootBlock _elementalRoot;
    FVesselElementalFormulaListBlock _formulaDetail;
    Ptr<VesselAttributeWidgetStream> attributeSerializer;
};

/// The details of the attribute that is chosen in the hero's sheet.
class VesselAttributeDescribePanel : public Widget {
    ZORVAN_CLASS(VesselAttributeDescribePanel, Widget)
public:
    /// Redraws.
    void SetSerializer(VesselAttributeWidgetStream* value);
    void RefreshRoot();
    void FillBattle();
    void FillVessel();
    void FillElementalFormula();

private:
    Ptr<AnyLabel> _titleLabel, _valueLabel;
    Ptr<Node> _detailLayout;
    Ptr<AnyLabel> _battleSummaryLabelSource;
    Ptr<VesselAttributeDescribeView> _vesselAttributeDescribeSource;
    Ptr<VesselElementalFormulaDescribeView> _vesselElementalFormulaDescribeSource;
    /// Has a rich label somewhere inside.
    Ptr<Node> _extraDescribeSource;
    Ptr<VesselAttributeWidgetStream> attributeSerializer;
};

} // namespace Zorvan::Game
