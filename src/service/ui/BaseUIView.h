#pragma once

#include "engine/scene/Component.h"
#include "service/ui/IView.h"

namespace OstraCommon::UI {

/// The base of views that are nodes of the scene. ShowView activates the node, and HideView deactivates it. Subclasses
/// find their widgets in InitView. A view that needs navigation events must add itself with ViewManager::PushView.
class BaseUIView : public Zorvan::Component, public IView {
    ZORVAN_CLASS(BaseUIView, Zorvan::Component)
public:
    void OnCreate() override { EnsureInitView(); }

    /// Called once, before the view is first used. An override must call BaseUIView::InitView at its end.
    virtual void InitView() { hasInitView = true; }
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;
    /// Hides the view for the key Back. Always returns true, so that no other view gets the event.
    bool OnEvent(NavigationEvent navigationEvent) override;

protected:
    bool hasInitView = false;

    void EnsureInitView();
};

} // namespace OstraCommon::UI
