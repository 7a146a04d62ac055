/*
 * Manages the life of a web page panel and passes its events on to the game's handlers. Show
 * creates the holder node and the view on demand, copies the stored settings into the view, loads
 * the address and shows the panel. The view ends in one of two ways: Close removes it but keeps
 * the holder for the next Show, while the panel's own close event destroys the holder too and then
 * calls the game's handler. The background node is static, so all clients share it.
 */
#include "service/core/WebViewClient.h"

#include "engine/content/Assets.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/UiRect.h"
#include "service/common/LogUtils.h"
#include "service/core/CustomWebView.h"

namespace Quorlimend::Services::Core {

using DuveRed::Util::LogUtils;
using Zorvan::Node;
using Zorvan::Screen;
using Zorvan::ScreenOrientation;
using Zorvan::WebView;

namespace {

template<class... Parts> void LogWebView(const Parts&... parts) {
    LogUtils::ShowLog(WebViewClient::TAG, Zorvan::Concat(parts...));
}

Zorvan::Rect GetWholeScreen() { return {0, 0, Screen::GetSize().x, Screen::GetSize().y}; }

std::string_view GetOrientationName(ScreenOrientation orientation) {
    switch (orientation) {
    case ScreenOrientation::Portrait: return "Portrait";
    case ScreenOrientation::PortraitUpsideDown: return "PortraitUpsideDown";
    case ScreenOrientation::LandscapeLeft: return "LandscapeLeft";
    case ScreenOrientation::LandscapeRight: return "LandscapeRight";
    }
    return "AutoRotation";
}

WebView::Toolbar ToToolbar(const std::optional<ToolBarOption>& option) {
    // Without an option, the defaults of WebView::Toolbar apply, not those of ToolBarOption.
    if (!option) return {};
    return {.isAtBottom = option->ToolbarPosition == ToolBarOption::Position::Bottom,
            .title = option->TitleText,
            .doneText = option->DoneButtonText,
            .background = option->BackgroundColor,
            .titleColor = option->TitleTextColor,
            .buttonColor = option->ButtonTextColor};
}

/// Splits a text at the first separator. If there is no separator, the second half is empty.
std::pair<std::string, std::string> SplitOnce(const std::string& text, std::string_view separator) {
    // Only the first separator counts: "a=b=c" split at "=" gives "a" and "b=c". The texts "a" and
    // "a=" give the same result.
    const std::size_t at = text.find(separator);
    if (at == std::string::npos) return {text, ""};
    return {text.substr(0, at), text.substr(at + separator.size())};
}

std::string UnescapeMessagePart(const std::string& text) {
    static const Zorvan::Pattern escape("%([0-9A-Fa-f]{2})");
    // Each escape becomes one byte: "%41" is 65, the letter A, and "%E4%BD%A0" gives the three
    // bytes of one UTF-8 character. The pattern admits only two hex digits, so std::stoi can't
    // fail. An incomplete escape such as "%4" and a plus sign stay as they are, and the result is
    // not unescaped again.
    return escape.ReplaceAll(text, [](const Zorvan::Pattern::Match& match) {
        return std::string(1, static_cast<char>(std::stoi(match.groups[1], nullptr, 16)));
    });
}

} // namespace

JSMessage JSMessage::Parse(const std::string& raw) {
    const auto [scheme, rest] = SplitOnce(raw, "://");
    const auto [path, query] = SplitOnce(rest, "?");
    JSMessage message{raw, scheme, UnescapeMessagePart(path), {}};
    for (const std::string& argument : Zorvan::Split(query, '&')) {
        const auto [name, value] = SplitOnce(argument, "=");
        // An argument without a name is dropped. If a name occurs twice, the last value wins.
        if (!name.empty()) message.Args[UnescapeMessagePart(name)] = UnescapeMessagePart(value);
    }
    return message;
}

// The frame is measured once here, whereas UpdateFrame asks for the screen size anew in
// full-screen mode.
WebViewClient::WebViewClient(bool usePdns) : isUsePdns(usePdns), frame(GetWholeScreen()) {}

WebViewClient& WebViewClient::SetEnablePdns(bool isUse) {
    isUsePdns = isUse;
    return *this;
}

WebViewClient& WebViewClient::SetAllowInlinePlayer(bool isUse) {
    isAllowInlinePlay = isUse;
    return *this;
}

WebViewClient& WebViewClient::SetUseWideViewPort(bool flag) {
    isUseWideViewPort = flag;
    return *this;
}

WebViewClient& WebViewClient::SetShowSpinnerWhileLoading(bool isShow) {
    isShowSpinnerWhileLoading = isShow;
    return *this;
}

WebViewClient& WebViewClient::SetBackgroundOptimizationEnable(bool isEnable) {
    isNeedBackgroundOptimization = isEnable;
    return *this;
}

WebViewClient& WebViewClient::SetBackGroundColor(const Zorvan::Color& color) {
    backgroundColor = color;
    return *this;
}

// The option is replaced on each call, so calling this without one discards the texts and colors
// set earlier.
void WebViewClient::SetToolBarEnable(bool state, std::optional<ToolBarOption> option) {
    useToolbar = state;
    toolBarOption = std::move(option);
}

void WebViewClient::SetWebviewOrientation(ScreenOrientation webviewOrientation, ScreenOrientation gameOrientation) {
    // In this class, the flag only decides whether lines about the orientation are logged.
    isShouldOrientation = true;
    this->webviewOrientation = webviewOrientation;
    beforeShowScreenOrientation = gameOrientation;
}

void WebViewClient::SetFrame(const Zorvan::Rect& value) {
    if (IsFullScreen)
        LogWebView("当前webview模式为FullScreen,设置Frame将被忽略，如需自定义大小，请设置属性：IsFullScreen = false");
    else
        frame = value;
}

bool WebViewClient::IsLandscape(ScreenOrientation orientation) {
    return orientation == ScreenOrientation::LandscapeLeft || orientation == ScreenOrientation::LandscapeRight;
}

void WebViewClient::SetLogEnable(bool flag, WebviewLogLevel level) {
    LogUtils::SetLogEnbale(TAG, flag);
    // The level lives in the shared settings, so the last call decides for all clients. Switching
    // the log off overrides the given level.
    CustomWebView::shared.logLevel = flag ? level : WebviewLogLevel::OFF;
}

void WebViewClient::Show(const std::string& url, bool fade) {
    LogWebView("Save Orientation before show : ", GetOrientationName(beforeShowScreenOrientation));
    if (!EnsureWebView()) return;
    // Runs on each Show, also for a view that is already open; this is how changed settings reach
    // it.
    ApplySettings();
    if (!url.empty()) {
        URL = url;
        Load(url);
    }
    // Comes after ApplySettings, so the handler can override what was set there.
    if (AttachExtraSettingBeforeShow) AttachExtraSettingBeforeShow(*webView);
    if (!webView) return; // the handler has closed the view
    webView->fadesIn = fade;
    webView->panel->Show();
}

bool WebViewClient::EnsureWebView() {
    // The shared settings are written before the view is created below. With several clients, they
    // hold the values of the client that called this last.
    CustomWebView::shared.usesPdns = isUsePdns;
    CustomWebView::shared.allowsInlinePlay = isAllowInlinePlay;
    if (isShouldOrientation)
        LogWebView("Update OrientationBySetting to ", GetOrientationName(Screen::GetOrientation()));
    CustomWebView::shared.isFullScreen = IsFullScreen;
    if (IsFullScreen) LogWebView("当前是全屏模式,忽略Frame设置");

    // The counter is static, so names differ between holders: "WebviewProxy0", then
    // "WebviewProxy1". After Close the old holder is used again.
    if (!holder) holder = &Node::Make(Zorvan::Concat(TAG, webclientId++));
    // The background hangs below the holder of the client that created it and goes away with that
    // holder. Checking the parent covers a holder that is already doomed while the background
    // still exists, as can happen when OnWebviewShouldClose calls Show again.
    if (!bg || bg->GetParent()->IsDoomed()) {
        const auto* original = Zorvan::Assets::Load<Node>("service/web_view_background.json");
        // If the asset can't be loaded, the page is shown without a background, so every use of bg
        // checks for null.
        bg = original ? &Zorvan::Instantiate(*original, holder) : nullptr;
    }
    // An existing view already has its callbacks; subscribing again would run each handler twice.
    if (webView) return true;
    webView = &holder->Add<CustomWebView>();
    if (!webView->panel) {
        // Close also sets webView back to null, so the next Show tries again from the start.
        Close();
        return false;
    }
    Subscribe();
    return true;
}

void WebViewClient::Subscribe() {
    // The weak pointer leads to a pointer to the client, so locking it and dereferencing twice
    // gives the client itself. Once the client is destroyed, the lock fails and the event is
    // ignored.
    const auto bind = [weak = std::weak_ptr(self)](auto handler) {
        return [weak, handler](const auto&... arguments) {
            if (const auto client = weak.lock()) std::invoke(handler, **client, arguments...);
        };
    };
    WebView& panel = *webView->panel;
    panel.onShouldClose.Add(bind(&WebViewClient::HandleShouldClose));
    panel.onPageFinished.Add(bind(&WebViewClient::HandlePageFinished));
    panel.onMessage.Add(bind(&WebViewClient::HandleMessage));
}

void WebViewClient::ApplySettings() {
    webView->panel->SetBackgroundColor(backgroundColor);
    // An empty optional means no toolbar at all, unlike an empty ToolBarOption, which means one
    // with default values.
    webView->panel->SetToolbar(useToolbar ? std::optional(ToToolbar(toolBarOption)) : std::nullopt);
    webView->usesWideViewPort = isUseWideViewPort;
    webView->showsSpinnerWhileLoading = isShowSpinnerWhileLoading;
    if (bg) bg->SetActive(IsFullScreen && isNeedBackgroundOptimization);
    UpdateFrame();
    LogWebView(IsFullScreen ? "当前是全屏模式,忽略Frame" : "当前非全屏模式,设置Frame");
}

void WebViewClient::Close() {
    if (!webView) {
        LogWebView("webview 已经关闭，不要重复调用！");
        return;
    }
    HideBackground();
    webView->Remove();
    webView = nullptr;
}

void WebViewClient::Load(const std::string& url) {
    if (HasWebView()) webView->panel->Load(url);
}

void WebViewClient::CleanCache() {
    if (HasWebView()) LogWebView("the cache belongs to the browser and stays as it is");
}

void WebViewClient::ClearCookies() { LogWebView("the cookies belong to the browser and stay as they are"); }

// The element's rectangle is read at the moment of the call, so this has to be called again after
// the element has moved.
void WebViewClient::UpdateFrame() {
    if (!HasWebView()) return;
    if (IsFullScreen)
        webView->panel->SetFrame(GetWholeScreen());
    else
        webView->panel->SetFrame(ReferenceRectTransform ? ReferenceRectTransform->GetScreenRect() : frame);
}

void WebViewClient::EvaluateJavaScript(const std::string& js,
                                       std::function<void(const JSEvaluateResult&)> resultHandle) {
    if (!HasWebView()) return;
    // The callback owns the handler and doesn't capture the client, so it doesn't depend on the
    // client's lifetime. Without a handler, the outcome is only logged.
    webView->panel->RunScript(js, [resultHandle = std::move(resultHandle)](bool isOk, const std::string& data) {
        if (resultHandle) resultHandle({isOk, isOk ? "0" : "-1", data});
        LogWebView(isOk ? "EvaluateJavaScript Success!" : "Something goes wrong: " + data);
    });
}

bool WebViewClient::HasWebView() const {
    if (!webView) LogWebView("the web view does not exist, so some functions are not available");
    return webView.Get() != nullptr;
}

void WebViewClient::HideBackground() const {
    if (bg && IsFullScreen) bg->SetActive(false);
}

// Both pointers are cleared before the game's handler runs last, so a Show from within the handler
// builds a new holder and a new view.
void WebViewClient::HandleShouldClose() {
    HideBackground();
    if (holder) holder->Destroy();
    holder = nullptr;
    webView = nullptr;
    if (isShouldOrientation) LogWebView("Reset OrientationBySetting to ", GetOrientationName(Screen::GetOrientation()));
    LogWebView("the web view closes, ", OnWebviewShouldClose ? "with" : "without", " a handler");
    if (OnWebviewShouldClose) OnWebviewShouldClose(*this);
}

void WebViewClient::HandlePageFinished(int statusCode, const std::string& url) {
    LogWebView("the page has finished with the status ", statusCode, ": ", url);
    if (OnPageLoadFinish) OnPageLoadFinish(*this, statusCode, url);
}

void WebViewClient::HandleMessage(const std::string& raw) {
    // Drops a message that arrives after the view has been closed.
    if (!webView) return;
    const JSMessage message = JSMessage::Parse(raw);
    LogWebView("Webview 收到来自JS的消息 message.Path:", message.Path, " message.Scheme:", message.Scheme,
               " message.RawMessage:", message.RawMessage);
    if (OnJSMessageReceived) OnJSMessageReceived(*this, message);
}

} // namespace Quorlimend::Services::Core
