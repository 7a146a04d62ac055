/*
 * Connects the buttons of the view to its callbacks and passes settings on to its images and
 * labels. The address is kept only as the text of its label: Load writes it there, and
 * OpenInBrowser reads it back.
 */
#include "engine/ui/WebView.h"

#include "engine/core/Describe.h"
#include "engine/platform/Platform.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Screen.h"

namespace Zorvan {

ZORVAN_FIELDS(WebView, page, address, open, bar, title, done, doneText);

void WebView::OnCreate() {
    open->onClick.AddListener(this, &WebView::OpenInBrowser);
    done->onClick.AddListener(this, &WebView::AskToClose);
}

void WebView::Load(std::string value) { address->SetText(std::move(value)); }

void WebView::OpenInBrowser() {
    const std::string page = address->GetText();
    onPageFinished(OpenWebAddress(page) ? 200 : 0, page);
}

void WebView::AskToClose() {
    // Listeners must run first, while the view has not yet been told to destroy itself.
    onShouldClose();
    Close();
}

void WebView::RunScript(const std::string&, const std::function<void(bool, const std::string&)>& done) {
    done(false, "pages are shown by the browser, which runs no scripts for the game");
}

void WebView::SetToolbar(const std::optional<Toolbar>& value) {
    bar->GetNode().SetActive(value.has_value());
    if (!value) return;
    bar->GetUiRect().SetAnchor(value->isAtBottom ? Anchor::BottomEdge : Anchor::TopEdge);
    bar->color = value->background;
    title->SetText(value->title);
    title->color = value->titleColor;
    doneText->SetText(value->doneText);
    doneText->color = value->buttonColor;
}

void WebView::SetFrame(const Rect& value) {
    const Vec2 screen = Screen::GetSize();
    // Pixels become shares for the anchors: x = 320 on a screen 1280 wide gives 0.25. This matches
    // the screen only if the parent of the page covers it.
    page->GetUiRect().SetAnchorMin(Vec2(value.x, value.y) / screen);
    page->GetUiRect().SetAnchorMax(Vec2(value.GetRight(), value.GetTop()) / screen);
}

void WebView::SetBackgroundColor(const Color& value) { page->color = value; }

} // namespace Zorvan
