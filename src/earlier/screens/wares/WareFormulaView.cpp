/*
 * Builds one tile for each recipe and each set of armor of a workshop, and tracks which tile is
 * selected. The selection is stored as an index and not as a pointer, so it survives when Show
 * destroys the tiles and creates new ones. Refresh derives the highlights from this index.
 */
#include "earlier/screens/wares/WareFormulaView.h"

#include <algorithm>

#include "earlier/items/ItemInfo.h"
#include "earlier/player/WareProducer.h"
#include "earlier/wares/SuiteSource.h"
#include "earlier/wares/WareFormula.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"
#include "framework/widgets/SelectableWidgetStyle.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(WareFormulaSlot, _title, _icon);
ZORVAN_FIELDS(WareFormulaDescriptionSlot, formula);
ZORVAN_DESCRIBE(WareFormulaView) { ZORVAN_REQUIRED(_slotSource); }

void WareFormulaSlot::SetFormula(WareFormula* value) {
    formula = value;
    suiteSource = nullptr;
    Refresh();
}

void WareFormulaSlot::SetSuiteSource(SuiteSource* value) {
    formula = nullptr;
    suiteSource = value;
    Refresh();
}

void WareFormulaSlot::SetSelected(bool value) {
    if (auto* style = Get<SelectableWidgetStyle>()) style->SetSelected(value);
}

void WareFormulaSlot::Refresh() {
    // A set without info is drawn like an empty tile, with no icon and an empty title.
    const ItemInfo* suite = suiteSource ? suiteSource->info : nullptr;
    Widgets::SetShown(_icon, formula || suite);
    if (formula) {
        Widgets::ShowText(_title, formula->GetTitle());
        Widgets::ShowSprite(_icon, formula->GetIcon());
    } else {
        Widgets::ShowText(_title, suite ? suite->title.GetText() : "");
        Widgets::ShowSprite(_icon, suite ? suite->icon : nullptr);
    }
}

void WareFormulaView::Show(const WareProducer& producer) {
    Cancel();
    for (WareFormula* formula : producer.formulas) AddSlot().SetFormula(formula);
    for (SuiteSource* suite : producer.suites) AddSlot().SetSuiteSource(suite);
    Refresh();
}

WareFormulaSlot& WareFormulaView::AddSlot() {
    return *formulaSlots.emplace_back(&Widgets::AddEntry(_slotSource, &GetNode()));
}

void WareFormulaView::Cancel() {
    Widgets::DestroyChildren(&GetNode());
    // The pointers go together with their nodes. The index stays, so that Show can select the same
    // position again.
    formulaSlots.clear();
}

WareFormulaSlot* WareFormulaView::GetCurrentSlot() const {
    // The index can outlive its tiles, so it is checked first. After Cancel, even index 0 isn't
    // below the size of 0, and the result is null.
    return selectionIndex < formulaSlots.size() ? formulaSlots[selectionIndex] : nullptr;
}

void WareFormulaView::SetCurrentSlot(WareFormulaSlot* slot) {
    const auto found = std::ranges::find(formulaSlots, Ptr(slot));
    // A tile that isn't in the list selects the first position. The third tile gives index 2.
    selectionIndex = found == formulaSlots.end() ? 0 : static_cast<std::size_t>(found - formulaSlots.begin());
    Refresh();
}

void WareFormulaView::Refresh() {
    for (WareFormulaSlot* slot : formulaSlots) slot->SetSelected(slot == GetCurrentSlot());
}

} // namespace Zorvan::Game::Earlier
