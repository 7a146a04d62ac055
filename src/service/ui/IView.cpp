#include "service/ui/IView.h"

#include "service/ui/ViewManager.h"

namespace OstraCommon::UI {

IView::~IView() {
    ViewManager::RemoveView(*this);
    ViewManager::RemovePersistView(*this);
}

} // namespace OstraCommon::UI
