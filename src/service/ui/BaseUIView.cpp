#include "service/ui/BaseUIView.h"

namespace OstraCommon::UI {

void BaseUIView::EnsureInitView() {
    if (!hasInitView) InitView();
}

void BaseUIView::ShowView(const ViewArguments&) {
    Active = true;
    EnsureInitView();
    GetNode().SetActive(true);
}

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
