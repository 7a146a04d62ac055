#pragma once

#include <vector>

#include "service/ui/IView.h"

namespace OstraCommon::UI {

/// The views of one kit that are showing. Each kit derives its manager from this, and so gets a stack of its own.
template<class Kit> class ViewStack {
public:
    /// The top view comes last. A view may be on the stack more than once.
    static inline std::vector<IView*> ShowingViews;
    /// Views that stay for long, in the order in which they were added.
    static inline std::vector<IView*> PersistViews;

    static void PushView(IView& view) { ShowingViews.push_back(&view); }
    /// Removes every occurrence of the view.
    static void RemoveView(const IView& view) { std::erase(ShowingViews, &view); }
};

/// Knows which views of the common kit are showing, and offers them the navigation events. Main thread only.
class ViewManager : public ViewStack<ViewManager> {
public:
    /// Throws a std::logic_error if the stack is empty.
    static IView& PeekView();
    /// Throws a std::logic_error if the stack is empty.
    static IView& PopView();

    static bool ExistPersistView(const IView& view);
    static void AddPersistView(IView& view);
    static void RemovePersistView(const IView& view) { std::erase(PersistViews, &view); }

    /// Offers the event to the stack from the top down, then to the persistent views, until one consumes it. Returns
    /// whether one did. What a view throws is logged, and the next view is asked.
    static bool RunNavigationEvent(NavigationEvent navigationEvent);
};

} // namespace OstraCommon::UI
