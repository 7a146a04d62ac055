/*
 * Fills the panel that explains a selected attribute, using the texts of one
 * VesselAttributeWidgetStream. The panel rebuilds its detail sections on each refresh and hands
 * the same stream to the attribute and formula sections. Labels are set during a refresh, so a
 * later change to the stream needs another RefreshRoot. The SetSerializer methods refresh at once,
 * so the stream must be non-null and already filled.
 */
#include "game/screens/VesselAttributeDescribePanel.h"

#include "engine/core/Describe.h"
#include "engine/ui/RichLabel.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/screens/ElementalRootCanvasLibrary.h"
#include "game/screens/home/RolePropertyView.h"
#include "game/stats/Vessel.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(VesselAttributeDescribeView) { ZORVAN_REQUIRED(_titleLabel, _valueLabel, _covertDetailLabel); }
ZORVAN_DESCRIBE(VesselElementalFormulaRowView) {
    ZORVAN_REQUIRED(_titleLabel, _finalValueLabel, _powerValueLabel, _scaleValueLabel);
}
ZORVAN_RECORD(FVesselElementalFormulaRootBlock, metal, wood, water, fire, earth);
ZORVAN_RECORD(FVesselElementalFormulaListBlock, metal, wood, water, fire, earth);
ZORVAN_DESCRIBE(VesselElementalFormulaDescribeView) {
    ZORVAN_REQUIRED(_resultTitleLabel, _resultValueLabel, _elementalRootCovertLabel);
    ZORVAN_OPTIONAL(_resultText, _elementalRoot, _formulaDetail);
}
ZORVAN_DESCRIBE(VesselAttributeDescribePanel) {
    ZORVAN_REQUIRED(_titleLabel, _valueLabel, _detailLayout, _battleSummaryLabelSource, _vesselAttributeDescribeSource,
                    _vesselElementalFormulaDescribeSource, _extraDescribeSource);
}

void VesselAttributeDescribeView::SetSerializer(VesselAttributeWidgetStream* value) {
    attributeSerializer = value;
    RefreshRoot();
}

void VesselAttributeDescribeView::RefreshRoot() {
    _titleLabel->SetText(attributeSerializer->GetCultivateSerializer()->titleString);
    _valueLabel->SetText(attributeSerializer->GetCultivateSerializer()->valueTextString);
    _covertDetailLabel->SetText(attributeSerializer->convertDetailString);
}

// The row stores the article by value, so RefreshRoot can run again without the stream that
// supplied it.
void VesselElementalFormulaRowView::SetFormulaArticle(const FElementalFormulaArticle& value) {
    formulaArticleStruct = value;
    RefreshRoot();
}

void VesselElementalFormulaRowView::RefreshRoot() {
    _titleLabel->SetText(formulaArticleStruct.title);
    _finalValueLabel->SetText(formulaArticleStruct.finalText);
    _powerValueLabel->SetText(formulaArticleStruct.powerText);
    _scaleValueLabel->SetText(formulaArticleStruct.scaleText);
}

void VesselElementalFormulaDescribeView::SetSerializer(VesselAttributeWidgetStream* value) {
    attributeSerializer = value;
    RefreshRoot();
}

void VesselElementalFormulaDescribeView::RefreshRoot() {
    FillElementalRoot();
    FillFormula();
}

void VesselElementalFormulaDescribeView::FillElementalRoot() {
    const HeroCultivationLeaf* cultivation = attributeSerializer->GetCultivation();
    // The names bind by position, in the order in which the struct declares its fields. All five
    // have the same type, so reordering the fields there would swap elements here without a
    // compile error.
    const auto& [metal, wood, water, fire, earth] = _elementalRoot;
    FElementalRootCanvasLibrary::FillElementalRoot(metal, wood, water, fire, earth,
                                                   cultivation ? cultivation->vesselLeaf : nullptr);
}

void VesselElementalFormulaDescribeView::FillFormula() {
    const VesselAttributeWidgetStream& stream = *attributeSerializer;
    _resultTitleLabel->SetText(_resultText.Fill(stream.GetCultivateSerializer()->titleString));
    _resultValueLabel->SetText(stream.GetCultivateSerializer()->valueTextString);
    _elementalRootCovertLabel->SetText(stream.elementalRootConvertDetailString);
    _formulaDetail.metal->SetFormulaArticle(stream.metalFormulaArticleStruct);
    _formulaDetail.wood->SetFormulaArticle(stream.woodFormulaArticleStruct);
    _formulaDetail.water->SetFormulaArticle(stream.waterFormulaArticleStruct);
    _formulaDetail.fire->SetFormulaArticle(stream.fireFormulaArticleStruct);
    _formulaDetail.earth->SetFormulaArticle(stream.earthFormulaArticleStruct);
}

void VesselAttributeDescribePanel::SetSerializer(VesselAttributeWidgetStream* value) {
    attributeSerializer = value;
    RefreshRoot();
}

// Old sections are removed first, because the Fill methods add new entries to _detailLayout and
// would otherwise pile up with each selection. The order of the three calls is the order in which
// sections are added: battle summary, conversion, elemental formula.
void VesselAttributeDescribePanel::RefreshRoot() {
    Widgets::DestroyChildren(_detailLayout);
    FillBattle();
    FillVessel();
    FillElementalFormula();
}

// Sets the panel's heading from the battle attribute and adds the summary, whatever kind of
// attribute is selected. The other two Fill methods add their section under a condition.
void VesselAttributeDescribePanel::FillBattle() {
    _titleLabel->SetText(attributeSerializer->GetBattleSerializer()->titleString);
    _valueLabel->SetText(attributeSerializer->GetBattleSerializer()->valueTextString);
    Widgets::AddEntry(_battleSummaryLabelSource, _detailLayout).SetText(attributeSerializer->battleSummaryString);
    // NoProperty is a marker value that stands for a missing base detail, so it must not appear as
    // text. The extra block is then left out.
    if (attributeSerializer->baseDetailString == IPropertyDescribable::NoProperty) return;
    Node& block = Instantiate(*_extraDescribeSource, _detailLayout.Get());
    // The copy is activated explicitly, so the template itself may be kept inactive.
    block.SetActive(true);
    if (auto* label = block.GetBelow<RichLabel>()) label->SetText(attributeSerializer->baseDetailString);
}

// The section describes a conversion, so it is added if the stream has a converted attribute. An
// attribute without one gets no such section.
void VesselAttributeDescribePanel::FillVessel() {
    if (attributeSerializer->GetConvertSerializer()->attributeLeaf)
        Widgets::AddEntry(_vesselAttributeDescribeSource, _detailLayout).SetSerializer(attributeSerializer);
}

void VesselAttributeDescribePanel::FillElementalFormula() {
    // The type of the cultivated attribute decides this, not its symbol or title. For another
    // attribute type the cast gives null and the formula section is skipped.
    if (Cast<ElementalPowerAttributeLeaf>(attributeSerializer->GetCultivateSerializer()->attributeLeaf))
        Widgets::AddEntry(_vesselElementalFormulaDescribeSource, _detailLayout).SetSerializer(attributeSerializer);
}

} // namespace Zorvan::Game
