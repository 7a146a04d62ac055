/*
 * Turns the formulas of the selected hero into rows of text, fills the five elemental root slots
 * and builds a block for each suite with bonuses. ShowVesselState rebuilds all of this from the
 * window's current selection. The rows query the formulas directly, while the suite blocks and the
 * detail window share one descriptor and one stream, which DescribeCultivation fills before each
 * use. InitRoot has to run first, since each of these paths asks the window for the hero.
 */
#include "game/screens/home/RolePropertyView.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/CommonAttributeSerializer.h"
#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/HeroCultivationDescriptor.h"
#include "game/items/descriptions/HeroCultivationWidgetStream.h"
#include "game/screens/ElementalRootCanvasLibrary.h"
#include "game/screens/HomeHUD.h"
#include "game/screens/Screens.h"
#include "game/screens/SuiteAffixDescribeView.h"
#include "game/screens/VesselAttributeWindow.h"
#include "game/screens/home/RoleCultivateWindow.h"
#include "game/stats/Vessel.h"
#include "game/stats/VesselBattle.h"
#include "tree/stat/Formula.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(RolePropertySlot) { ZORVAN_REQUIRED(_name, _value); }
ZORVAN_DESCRIBE(RolePropertyView) {
    ZORVAN_REQUIRED(_metalRootBlock, _woodRootBlock, _waterRootBlock, _fireRootBlock, _earthRootBlock);
    ZORVAN_REQUIRED(_propertyList, _battleAttributeLayout, _slotSourct, _suiteAffixLayout);
    ZORVAN_REQUIRED(_suiteAffixDescribeBlockSource, _detailButton);
}

void RolePropertySlot::SetProperty(std::string name, std::string value) {
    _name->SetText(std::move(name));
    _value->SetText(std::move(value));
}

RolePropertyView::RolePropertyView()
    : cultivationDescriptor(New<HeroCultivationDescriptorLeaf>()),
      cultivationSerializer(New<HeroCultivationWidgetStream>()),
      describeProbeContext(MakeRef<FHeroItemDescribeProbeContext>()) {
    // Set once for all uses: the same context goes into each attribute query and each description.
    describeProbeContext->isLoot = true;
}

RolePropertyView::~RolePropertyView() = default;

void RolePropertyView::InitRoot(RoleCultivateWindow* window) {
    _cultivateWindow = window;
    _detailButton->onClick.AddListener(this, &RolePropertyView::ShowDetailWindow);
}

// The rows appear in the order of the symbols given here, so reordering a list reorders the
// display.
void RolePropertyView::ShowVesselState() {
    const HeroCultivationLeaf& hero = _cultivateWindow->GetSelectedCultivation();
    FillAttributes(*hero.vesselLeaf, {"strength", "elementalPower", "criticalRate", "criticalPower"}, *_propertyList);
    FillAttributes(*hero.vesselBattleLeaf, {"finalAttack", "healthMax", "manaMax"}, *_battleAttributeLayout);
    FElementalRootCanvasLibrary::FillElementalRoot(_metalRootBlock, _woodRootBlock, _waterRootBlock, _fireRootBlock,
                                                   _earthRootBlock, hero.vesselLeaf);
    FillSuiteAffixes();
}

void RolePropertyView::FillAttributes(FormulaLeaf& formula, std::initializer_list<const char*> symbols, Node& layout) {
    // The old rows go first, or each refresh would add another set below them.
    Widgets::DestroyChildren(&layout);
    CommonAttributeSerializer* words = CultivateStateLeaf::Get()->cultivateAttributeSerializerLeaf;
    // The serializer is shared and holds one attribute at a time. SetProperty takes its strings by
    // value, so a row keeps its text when the next symbol overwrites them. A skipped symbol adds
    // no row and leaves no gap.
    for (const char* symbol : symbols)
        if (CommonAttributeDescriptorLeaf::FillAttribute(words, formula.GetAttribute(symbol, describeProbeContext),
                                                         symbol))
            Widgets::AddEntry(_slotSourct, &layout).SetProperty(words->titleString, words->valueTextString);
}

// The descriptor gets its hero anew on each call, because the selection may have changed since the
// last one.
void RolePropertyView::DescribeCultivation() {
    cultivationDescriptor->cultivationLeaf = &_cultivateWindow->GetSelectedCultivation();
    cultivationDescriptor->Describe(cultivationSerializer, describeProbeContext);
}

void RolePropertyView::FillSuiteAffixes() {
    Widgets::DestroyChildren(_suiteAffixLayout);
    // The stream must be filled before its affixes are read. Otherwise the blocks would show the
    // hero who was described last. A hero without suite bonuses leaves the layout empty.
    DescribeCultivation();
    SuiteAffixWidgetStream* suites = cultivationSerializer->GetSuiteAffixSerializer();
    for (const auto& [suite, affixes] : suites->GetAffixes())
        Widgets::AddEntry(_suiteAffixDescribeBlockSource, _suiteAffixLayout).Show(suites, suite, affixes);
}

// Describes the hero again instead of relying on the last refresh, and hands the stream over
// before the window opens. The window receives the stream that this view also uses for its suite
// blocks, not a separate one.
void RolePropertyView::ShowDetailWindow() {
    Widgets::PlayClick();
    DescribeCultivation();
    HomeVesselAttributeWindow& window = *HomeHUDLeaf::Get()->GetCanvas()->_vesselAttributeWindow;
    window.SetSerializer(cultivationSerializer);
    window.Open();
}

} // namespace Zorvan::Game
