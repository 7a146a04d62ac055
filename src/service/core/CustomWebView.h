#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/WebView.h"
#include "service/core/WebViewClient.h"

namespace Quorlimend::Services::Core {

/// The view that a WebViewClient shows. It holds the engine's panel, and keeps the settings which that panel cannot act
/// on.
class CustomWebView final : public Zorvan::Component {
    ZORVAN_CLASS(CustomWebView, Zorvan::Component)
public:
    /// These switches hold for all views.
    struct Shared {
        bool usesPdns = false;
        bool allowsInlinePlay = false;
        /// A view takes this over when it is created.
        bool isFullScreen = false;
        WebviewLogLevel logLevel = WebviewLogLevel::CRITICAL;
    };
    static Shared shared;

    /// Null when its template could not be loaded.
    Zorvan::Ptr<Zorvan::WebView> panel;
    bool isFullScreen = false;
    bool usesWideViewPort = false;
    bool showsSpinnerWhileLoading = false;
    bool fadesIn = false;

    /// Hides the panel at once. It is freed with this component at the end of the frame, since one of its own buttons
    /// may be the caller.
    void Remove();

    void OnCreate() override;
};

} // namespace Quorlimend::Services::Core
