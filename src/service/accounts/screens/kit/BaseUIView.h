#pragma once

#include "service/ui/BaseUIView.h"
#include "service/ui/ViewManager.h"

/// The view kit of the account screens. It shares its code with the common kit, but no stack and no template.
namespace Quorlimend::Services::Accounts::Utils::UI {

using OstraCommon::UI::IView;
using OstraCommon::UI::NavigationEvent;
using OstraCommon::UI::ViewArguments;

/// The account views that are showing. Nobody sends them navigation events: Escape presses their close buttons.
class ViewManager : public OstraCommon::UI::ViewStack<ViewManager> {};

/// A view that is on the stack of the account screens for as long as it is shown.
class BaseUIView : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(BaseUIView, OstraCommon::UI::BaseUIView)
public:
    ~BaseUIView() override { ViewManager::RemoveView(*this); }

    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;
};

} // namespace Quorlimend::Services::Accounts::Utils::UI
