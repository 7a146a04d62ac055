#include "service/accounts/screens/kit/BaseUIView.h"

namespace Quorlimend::Services::Accounts::Utils::UI {

void BaseUIView::ShowView(const ViewArguments& objects) {
    ViewManager::PushView(*this);
    OstraCommon::UI::BaseUIView::ShowView(objects);
}

void BaseUIView::HideView(const ViewArguments& objects) {
    ViewManager::RemoveView(*this);
    OstraCommon::UI::BaseUIView::HideView(objects);
}

} // namespace Quorlimend::Services::Accounts::Utils::UI
