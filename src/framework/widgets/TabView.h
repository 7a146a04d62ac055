#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class Button;
}

namespace Zorvan::Runtime {

class SelectableWidgetStyle;

/// Shows one of several pages, which the player chooses with a row of buttons. The window that contains the view must
/// choose the first page.
class TabView : public Widget {
    ZORVAN_CLASS(TabView, Widget)
public:
    /// The listener of one tab button. Shows the page that belongs to the button.
    struct TabSwitcher {
        Ptr<TabView> tabView;
        int tabId = 0;
        void Switch() const;
        void operator()() const { Switch(); }
    };

    Event<> onTabChanged;

    void OnCreate() override { Init(); }

    /// Shows a page, marks its button and raises onTabChanged. If there is no page with this index, hides all pages.
    virtual void Active(int tabId);
    /// Shows a page and marks its button. If there is no page with this index, hides all pages.
    virtual void ActiveWithoutEvent(int tabId);
    /// Finds the buttons and pages and connects them. Later calls do nothing.
    virtual void Init();

    /// Shows or hides a button.
    void ShowTab(int tabId, bool value);
    int GetTabCount() const { return static_cast<int>(contents.size()); }
    const std::vector<Ptr<Button>>& GetButtons() const { return tabButtons; }

private:
    Ptr<Node> tab;     ///< The buttons below this node are the tabs.
    Ptr<Node> content; ///< The children of this node are the pages.
    std::vector<Ptr<Button>> tabButtons;
    std::vector<Ptr<SelectableWidgetStyle>> tabSelectionStyles; ///< The style of each button, or null if it has none.
    std::vector<Ptr<Node>> contents;
};

} // namespace Zorvan::Runtime
