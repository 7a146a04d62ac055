#include "service/ui/ViewManager.h"

#include <algorithm>
#include <stdexcept>

#include "engine/tasks/Task.h"

namespace OstraCommon::UI {

namespace {

/// Passes the event to the views until one handles it. The list is a copy, since a view may add or remove views
/// meanwhile.
bool OfferEvent(const std::vector<IView*> views, NavigationEvent navigationEvent) {
    for (IView* view : views) {
        try {
            if (view->OnEvent(navigationEvent)) return true;
        } catch (...) {
            Zorvan::LogError(std::current_exception());
        }
    }
    return false;
}

} // namespace

IView& ViewManager::PeekView() {
    if (ShowingViews.empty()) throw std::logic_error("no view is showing");
    return *ShowingViews.back();
}

IView& ViewManager::PopView() {
    IView& top = PeekView();
    ShowingViews.pop_back();
    return top;
}

bool ViewManager::ExistPersistView(const IView& view) { return std::ranges::count(PersistViews, &view) > 0; }

void ViewManager::AddPersistView(IView& view) {
    if (!ExistPersistView(view)) PersistViews.push_back(&view);
}

bool ViewManager::RunNavigationEvent(NavigationEvent navigationEvent) {
    return OfferEvent({ShowingViews.rbegin(), ShowingViews.rend()}, navigationEvent) ||
           OfferEvent(PersistViews, navigationEvent);
}

} // namespace OstraCommon::UI
