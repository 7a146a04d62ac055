/*
 * Pairs buttons with pages by index, in the order in which Init finds them. A click runs a
 * TabSwitcher, which calls Active with the index of its button. Active then switches pages and
 * styles through ActiveWithoutEvent before it raises onTabChanged, so listeners see the new page.
 */
#include "framework/widgets/TabView.h"

#include "engine/core/Describe.h"
#include "engine/ui/Button.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/timers/ComponentExtension.h"
#include "framework/widgets/SelectableWidgetStyle.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(TabView) {
    ZORVAN_OPTIONAL(tab, content, onTabChanged);
    ZORVAN_METHODS(Active, ActiveWithoutEvent);
}

void TabView::TabSwitcher::Switch() const {
    if (tabView) tabView->Active(tabId);
}

void TabView::Init() {
    // Once pages are known, a second pass would add another listener to each button.
    if (!contents.empty()) return;
    for (Button* button : tab->GetAllBelow<Button>()) {
        // The size before push_back is the index of this button, so the first one gets 0.
        button->onClick.AddListener(TabSwitcher{this, static_cast<int>(tabButtons.size())});
        tabButtons.push_back(button);
        // A missing style is stored as null, which keeps the indices equal to those of tabButtons.
        tabSelectionStyles.push_back(button->Get<SelectableWidgetStyle>());
    }
    for (Node* page : content->GetChildren()) contents.push_back(page);
}

void TabView::Active(int tabId) {
    ActiveWithoutEvent(tabId);
    onTabChanged.Invoke();
}

void TabView::ActiveWithoutEvent(int tabId) {
    // With 3 pages and tabId 1, pages 0 and 2 are hidden. An index of -1 matches none.
    for (int i = 0; i < GetTabCount(); ++i) {
        ComponentExtension::ActiveObject(*CollectionExtention::Get(contents, i), i == tabId);
        if (const auto style = CollectionExtention::Get(tabSelectionStyles, i)) style->SetSelected(i == tabId);
    }
}

void TabView::ShowTab(int tabId, bool value) {
    // An index without a button makes at() throw std::out_of_range.
    ComponentExtension::ActiveObject(*tabButtons.at(static_cast<std::size_t>(tabId)), value);
}

} // namespace Zorvan::Runtime
