/*
 * Fills the three lists of an upgrade's result: the main bonus, the changed lesser bonuses and the
 * new ones. SetResult hands each group to List, which removes the old lines and adds one line per
 * result from that group's source.
 */
#include "earlier/screens/wares/WareUpgradeResultView.h"

#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(WarePropertyChangeText, _propertyNameText, _propertyBeforeText, _propertyAfterText);
ZORVAN_DESCRIBE(WareUpgradeResultView) {
    ZORVAN_REQUIRED(_mainPropertyView, _subPropertyView, _newPropertyView, _newHeader);
    ZORVAN_REQUIRED(_mainPropertySource, _subPropertySource, _newPropertySource);
}

void WarePropertyChangeText::SetResult(const AffixUpgradeResult& result) {
    Widgets::ShowText(_propertyNameText, result.name);
    Widgets::ShowText(_propertyBeforeText, result.beforeValue);
    Widgets::ShowText(_propertyAfterText, result.afterValue);
}

void WareUpgradeResultView::SetResult(const EquipWareUpgradeResult& result) {
    // The single main result is wrapped in a vector, so that List can treat it like the other
    // groups.
    List({result.mainResult}, _mainPropertySource, *_mainPropertyView);
    List(result.subResults, _subPropertySource, *_subPropertyView);
    List(result.newResults, _newPropertySource, *_newPropertyView);
    _newHeader->SetActive(!result.newResults.empty());
}

void WareUpgradeResultView::List(const std::vector<AffixUpgradeResult>& results,
                                 const Ptr<WarePropertyChangeText>& source, Node& list) {
    // Clears the lines of the previous result. The heading is spared because it may be a child of
    // the list, and SetResult still needs it afterwards.
    for (Node* child : list.GetChildren())
        if (child != _newHeader) child->Destroy();
    for (const AffixUpgradeResult& result : results) Widgets::AddEntry(source, &list).SetResult(result);
}

} // namespace Zorvan::Game::Earlier
