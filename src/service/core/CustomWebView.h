#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/WebView.h"
#include "service/core/WebViewClient.h"

namespace Quorlimend::Services::Core {

/// Shows the web page of a WebViewClient. Creates and owns the engine's WebView panel, and keeps the client's settings
/// which that panel can't apply.
class CustomWebView final : public Zorvan::Component {
    ZORVAN_CLASS(CustomWebView, Zorvan::Component)
public:
    /// Settings that all web views share. Nothing reads them, except that each new view takes over isFullScreen.
    struct Shared {
        bool usesPdns = false;         ///< Whether host names should be looked up over HTTP.
        bool allowsInlinePlay = false; ///< Whether videos should play inside the page.
        bool isFullScreen = false;
        WebviewLogLevel logLevel = WebviewLogLevel::CRITICAL;
    };
    static Shared shared;

    /// The visible part of this component. Null if its template could not be loaded.
    Zorvan::Ptr<Zorvan::WebView> panel;

    // Nothing reads the settings below.

    bool isFullScreen = false;             ///< What Shared::isFullScreen was when this view was created.
    bool usesWideViewPort = false;         ///< Whether the page should get a wide layout.
    bool showsSpinnerWhileLoading = false; ///< Whether a spinner should be shown while a page loads.
    bool fadesIn = false;                  ///< Whether the view should fade in.

    /// Hides the panel at once. The panel and this component are destroyed at the end of the frame, since one of the
    /// panel's own buttons may be the caller.
    void Remove();

    void OnCreate() override;
};

} // namespace Quorlimend::Services::Core
