#pragma once

#include "service/ui/BaseUIView.h"
#include "service/ui/ViewManager.h"

/// Base classes for the views of the account screens. They share code with the other service screens, but have their
/// own list of open views.
namespace Quorlimend::Services::Accounts::Utils::UI {

using OstraCommon::UI::IView;
using OstraCommon::UI::NavigationEvent;
using OstraCommon::UI::ViewArguments;

/// The list of open account screens. The Escape key presses the close button of a screen directly, so this list gets no
/// navigation events.
class ViewManager : public OstraCommon::UI::ViewStack<ViewManager> {};

/// The base class of the account screens. While a screen is shown, it is in the ViewManager's list.
class BaseUIView : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(BaseUIView, OstraCommon::UI::BaseUIView)
public:
    ~BaseUIView() override { ViewManager::RemoveView(*this); }

    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;
};

} // namespace Quorlimend::Services::Accounts::Utils::UI
