#pragma once

#include <vector>

#include "service/ui/IView.h"

namespace OstraCommon::UI {

/// Lists the open views of a group of screens. Each group has its own subclass, and each subclass has its own lists.
template<class Kit> class ViewStack {
public:
    /// The open views. The last element is the top view. A view may be in this list more than once.
    static inline std::vector<IView*> ShowingViews;
    /// Views that stay open for a long time. They get an event only if no view in ShowingViews has handled it.
    static inline std::vector<IView*> PersistViews;

    static void PushView(IView& view) { ShowingViews.push_back(&view); }
    /// Removes the view from ShowingViews, even if it is in the list more than once.
    static void RemoveView(const IView& view) { std::erase(ShowingViews, &view); }
};

/// The open views of the shared service screens. Passes navigation events to them. Main thread only.
class ViewManager : public ViewStack<ViewManager> {
public:
    /// Returns the top view. Throws a std::logic_error if there is none.
    static IView& PeekView();
    /// Removes the top view and returns it. Throws a std::logic_error if there is none. The game never calls this.
    static IView& PopView();

    static bool ExistPersistView(const IView& view);
    /// Adds a view to PersistViews, unless the view is in that list already. The game never calls this.
    static void AddPersistView(IView& view);
    static void RemovePersistView(const IView& view) { std::erase(PersistViews, &view); }

    /// Passes the event to the open views, beginning with the top view, and then to PersistViews, until a view handles
    /// the event. Returns whether a view has handled the event. If a view throws, logs the exception and continues with
    /// the next view.
    static bool RunNavigationEvent(NavigationEvent navigationEvent);
};

} // namespace OstraCommon::UI
