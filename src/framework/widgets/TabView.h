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
    /// What a tap on a tab button does.
    struct TabSwitcher {
        Ptr<TabView> tabView;
        int tabId = 0;
        void Switch() const;
        void operator()() const { Switch(); }
    };

    Event<> onTabChanged;

    void OnCreate() override { Init(); }

    /// Shows a page and marks its button. A number without a page hides them all.
    virtual void Active(int tabId);
    virtual void ActiveWithoutEvent(int tabId);
    /// Finds the buttons and pages and connects them, once.
    virtual void Init();

    /// Shows or hides a button.
    void ShowTab(int tabId, bool value);
    int GetTabCount() const { return static_cast<int>(contents.size()); }
    const std::vector<Ptr<Button>>& GetButtons() const { return tabButtons; }

private:
    /// Buttons lie anywhere below the one; the children of the other are the pages.
    Ptr<Node> tab, content;
    std::vector<Ptr<Button>> tabButtons;
    /// One for each button; none where it has none.
    std::vector<Ptr<SelectableWidgetStyle>> tabSelectionStyles;
    std::vector<Ptr<Node>> contents;
};

} // namespace Zorvan::Runtime
