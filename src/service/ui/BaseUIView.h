#pragma once

#include "engine/scene/Component.h"
#include "service/ui/IView.h"

namespace OstraCommon::UI {

/// A view that is a node of the scene, shown and hidden by switching that node. A subclass binds its widgets in
/// InitView, which runs once, when the view is first created, shown or hidden. A subclass that wants navigation events
/// pushes itself on the ViewManager.
class BaseUIView : public Zorvan::Component, public IView {
    ZORVAN_CLASS(BaseUIView, Zorvan::Component)
public:
    void OnCreate() override { EnsureInitView(); }

    /// An override ends by calling this one.
    virtual void InitView() { hasInitView = true; }
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;
    /// Consumes every event, and hides the view on Back.
    bool OnEvent(NavigationEvent navigationEvent) override;

protected:
    bool hasInitView = false;

    void EnsureInitView();
};

} // namespace OstraCommon::UI
