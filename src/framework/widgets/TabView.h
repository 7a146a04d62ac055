#pragma once

#include <vector>

#include "engine/core/Event.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class Button;
}

namespace Zorvan::Runtime {

class SelectableWidgetStyle;

/// Pages of which one is shown at a time, and a row of buttons to choose it. Which one comes first is up to the window.
class TabView : public Widget {
    ZORVAN_CLASS(TabView, Widget)
public:
    /// The listener of one tab button: it shows the page of the button.
    struct TabSwitcher {
        Ptr<TabView> tabView;
        int tabId = 0;
        void Switch() const;
        void operator()() const { Switch(); }
    };

    Event<> onTabChanged;

    void OnCreate() override { Init(); }

    /// Shows a page, marks its button and raises onTabChanged. A number without a page hides them all.
    virtual void Active(int tabId);
    /// Shows a page and marks its button. A number without a page hides them all.
    virtual void ActiveWithoutEvent(int tabId);
    /// Finds the buttons and pages and connects them, once.
    virtual void Init();

    /// Shows or hides a button.
    void ShowTab(int tabId, bool value);
    int GetTabCount() const { return static_cast<int>(contents.size()); }
    const std::vector<Ptr<Button>>& GetButtons() const { return tabButtons; }

private:
    Ptr<Node> tab;     ///< All buttons below this node count.
    Ptr<Node> content; ///< The children of this node are the pages.
    std::vector<Ptr<Button>> tabButtons;
    std::vector<Ptr<SelectableWidgetStyle>> tabSelectionStyles; ///< One for each button, or null if it has none.
    std::vector<Ptr<Node>> contents;
};

} // namespace Zorvan::Runtime
