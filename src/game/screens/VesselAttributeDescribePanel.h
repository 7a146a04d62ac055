#pragma once

#include "framework/texts/CultureText.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class RolePropertySlot;

/// Explains how one attribute increases another one.
class VesselAttributeDescribeView : public Widget {
    ZORVAN_CLASS(VesselAttributeDescribeView, Widget)
public:
    /// Sets the attribute that the view explains, and refreshes the view.
    void SetSerializer(VesselAttributeWidgetStream* value);
    void RefreshRoot();

private:
    Ptr<AnyLabel> _titleLabel, _valueLabel, _covertDetailLabel;
    Ptr<VesselAttributeWidgetStream> attributeSerializer;
};

/// Shows how much one element adds to a hero's elemental power.
class VesselElementalFormulaRowView : public Widget {
    ZORVAN_CLASS(VesselElementalFormulaRowView, Widget)
public:
    /// Sets the element that the row shows, and refreshes the row.
    void SetFormulaArticle(const FElementalFormulaArticle& value);
    void RefreshRoot();

private:
    Ptr<AnyLabel> _titleLabel, _finalValueLabel, _powerValueLabel, _scaleValueLabel;
    FElementalFormulaArticle formulaArticleStruct;
};

/// The slots that show a hero's affinity for each of the five elements (his elemental roots).
struct FVesselElementalFormulaRootBlock {
    Ptr<RolePropertySlot> metal, wood, water, fire, earth;
    static void Describe(RecordBuilder<FVesselElementalFormulaRootBlock>& record);
};
/// The rows for the formulas of the five elemental roots.
struct FVesselElementalFormulaListBlock {
    Ptr<VesselElementalFormulaRowView> metal, wood, water, fire, earth;
    static void Describe(RecordBuilder<FVesselElementalFormulaListBlock>& record);
};

/// Explains the attribute for elemental power. Shows the five elemental roots and the formula for each of them.
class VesselElementalFormulaDescribeView : public Widget {
    ZORVAN_CLASS(VesselElementalFormulaDescribeView, Widget)
public:
    /// Sets the attribute that the view explains, and refreshes the view.
    void SetSerializer(VesselAttributeWidgetStream* value);
    void RefreshRoot();
    void FillElementalRoot();
    void FillFormula();

private:
    Ptr<AnyLabel> _resultTitleLabel, _resultValueLabel;
    CultureText _resultText; ///< A text with a placeholder for the name of the attribute.
    Ptr<AnyLabel> _elementalRootCovertLabel;
    FVesselElementalFormulaRootBlock _elementalRoot;
    FVesselElementalFormulaListBlock _formulaDetail;
    Ptr<VesselAttributeWidgetStream> attributeSerializer;
};

/// Explains the attribute that is selected in the hero's attribute window.
class VesselAttributeDescribePanel : public Widget {
    ZORVAN_CLASS(VesselAttributeDescribePanel, Widget)
public:
    /// Sets the attribute that the panel explains, and refreshes the panel.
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
    Ptr<Node> _extraDescribeSource; ///< The template of a text block. Must have a RichLabel on this node or below it.
    Ptr<VesselAttributeWidgetStream> attributeSerializer;
};

} // namespace Zorvan::Game
