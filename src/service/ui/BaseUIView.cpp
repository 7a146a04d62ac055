/*
 * Shows and hides a view by switching its node, and makes sure that InitView has run before it
 * does either.
 */
#include "service/ui/BaseUIView.h"

#include "engine/core/Assert.h"

namespace OstraCommon::UI {

void BaseUIView::EnsureInitView() {
    if (!hasInitView) InitView();
    ZORVAN_ASSERT(hasInitView); // every override calls its base
}

void BaseUIView::ShowView(const ViewArguments&) {
    Active = true;
    EnsureInitView();
    GetNode().SetActive(true);
}

// A view that is hidden before it was ever shown is initialized here too.
void BaseUIView::HideView(const ViewArguments&) {
    Active = false;
    EnsureInitView();
    GetNode().SetActive(false);
}

bool BaseUIView::OnEvent(NavigationEvent navigationEvent) {
    if (navigationEvent == NavigationEvent::Back) HideView();
    return true;
}

} // namespace OstraCommon::UI
