/*
 * Creates the web panel under this component's node and takes both down together.
 */
#include "service/core/CustomWebView.h"

#include "engine/content/Assets.h"
#include "engine/scene/Scenes.h"

namespace Quorlimend::Services::Core {

CustomWebView::Shared CustomWebView::shared;

void CustomWebView::OnCreate() {
    // Copied once, so later changes to the shared value don't reach this view.
    isFullScreen = shared.isFullScreen;
    if (const auto* original = Zorvan::Assets::Load<Zorvan::WebView>("ui/web_view.json"))
        panel = &Zorvan::Instantiate(*original, &GetNode());
}

void CustomWebView::Remove() {
    if (panel) {
        panel->GetNode().SetActive(false);
        panel->Close();
    }
    Destroy();
}

} // namespace Quorlimend::Services::Core
