#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/WebView.h"

namespace Quorlimend::Services::Core {

/// Shows the web page of a WebViewClient. Creates and owns the engine's WebView panel.
class CustomWebView final : public Zorvan::Component {
    ZORVAN_CLASS(CustomWebView, Zorvan::Component)
public:
    /// The visible part of this component. Null if its template could not be loaded.
    Zorvan::Ptr<Zorvan::WebView> panel;

    /// Hides the panel at once. The panel and this component are destroyed at the end of the frame, since one of the
    /// panel's own buttons may be the caller.
    void Remove();

    void OnCreate() override;
};

} // namespace Quorlimend::Services::Core
