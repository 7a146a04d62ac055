#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "engine/core/Math.h"
#include "engine/core/Object.h"
#include "engine/ui/Screen.h"

namespace Zorvan {
class Node;
class UiRect;
} // namespace Zorvan

namespace Quorlimend::Services::Core {

class CustomWebView;

/// Says how serious a message of the page view must be to reach the log. On a desktop that has no effect.
enum class WebviewLogLevel { VERBOSE = 0, DEBUG = 10, INFO = 20, CRITICAL = 80, OFF = 99 };

/// What a page sends to the game, as an address of the form "scheme://path?name=value".
struct JSMessage {
    std::string RawMessage, Scheme, Path;
    std::map<std::string, std::string> Args;

    static JSMessage Parse(const std::string& raw);
};

/// What came of a script that was run in a page.
struct JSEvaluateResult {
    bool IsOk = false;
    std::string ResultCode, Extra;
};

/// The look of the bar above or below a page.
struct ToolBarOption {
    enum class Position { Top = 0, Bottom = 1 };

    Position ToolbarPosition = Position::Top;
    std::string GoBackButtonText = "后退";
    std::string GoForwardButtonText = "前进";
    std::string DoneButtonText = "完成";
    std::string TitleText = "Webview";
    Zorvan::Color TitleTextColor{1, 1, 1, 1};
    Zorvan::Color BackgroundColor{0, 0.59f, 0.34f, 1};
    Zorvan::Color ButtonTextColor{1, 1, 1, 1};
    bool IsHideNavagationButton = false;
};

/// Shows a web page above the game, such as the text of an agreement. On a desktop that is a panel which hands the
/// address to the browser: it has no fade, spinner, history, cache or cookies, and the screen does not turn. Settings
/// for those are kept but have no effect. Main thread only.
class WebViewClient {
public:
    static constexpr const char* TAG = "WebviewProxy";

    /// The address that was shown last.
    std::string URL;
    bool IsFullScreen = true;
    /// If set, the page lies where this element does instead of in the frame.
    Zorvan::Ptr<Zorvan::UiRect> ReferenceRectTransform;

    std::function<void(CustomWebView&)> AttachExtraSettingBeforeShow;
    std::function<void(WebViewClient&, const JSMessage&)> OnJSMessageReceived;
    std::function<void(WebViewClient&)> OnWebviewShouldClose;
    std::function<void(WebViewClient&, int statusCode, const std::string& url)> OnPageLoadFinish;

    explicit WebViewClient(bool usePdns);
    WebViewClient(const WebViewClient&) = delete;

    // The settings act from the next Show on.

    WebViewClient& SetEnablePdns(bool isUse);
    WebViewClient& SetAllowInlinePlayer(bool isUse);
    WebViewClient& SetUseWideViewPort(bool flag);
    WebViewClient& SetShowSpinnerWhileLoading(bool isShow);
    /// Covers the game with a plain background behind a page that fills the screen.
    WebViewClient& SetBackgroundOptimizationEnable(bool isEnable);
    WebViewClient& SetBackGroundColor(const Zorvan::Color& color);
    void SetToolBarEnable(bool state, std::optional<ToolBarOption> option = std::nullopt);
    void SetWebviewOrientation(Zorvan::ScreenOrientation webviewOrientation, Zorvan::ScreenOrientation gameOrientation);
    /// Returns the place of the page in pixels of the screen.
    const Zorvan::Rect& GetFrame() const { return frame; }
    /// While IsFullScreen is on, the frame is refused with a line in the log.
    void SetFrame(const Zorvan::Rect& value);

    static bool IsLandscape(Zorvan::ScreenOrientation orientation);
    static void SetLogEnable(bool flag, WebviewLogLevel level);
    static void ClearCookies();

    /// An empty address shows the view without loading a page.
    void Show(const std::string& url, bool fade);
    /// Removes the view without telling OnWebviewShouldClose.
    void Close();

    // Without a view, these only log a line.

    void Load(const std::string& url);
    void CleanCache();
    void UpdateFrame();
    void EvaluateJavaScript(const std::string& js, std::function<void(const JSEvaluateResult&)> resultHandle);

private:
    static inline Zorvan::Ptr<Zorvan::Node> bg;
    static inline int webclientId = 0;

    Zorvan::Ptr<CustomWebView> webView;
    Zorvan::Ptr<Zorvan::Node> holder;
    bool isUsePdns;
    bool isAllowInlinePlay = false;
    bool isUseWideViewPort = false;
    bool isShowSpinnerWhileLoading = false;
    bool isNeedBackgroundOptimization = false;
    Zorvan::Color backgroundColor{1, 1, 1, 1};
    bool useToolbar = true;
    std::optional<ToolBarOption> toolBarOption;
    Zorvan::Rect frame;
    bool isShouldOrientation = false;
    Zorvan::ScreenOrientation beforeShowScreenOrientation = Zorvan::ScreenOrientation::Portrait;
    Zorvan::ScreenOrientation webviewOrientation = Zorvan::ScreenOrientation::LandscapeLeft;
    /// The panel's callbacks hold this weakly, since the panel may outlive its client.
    const std::shared_ptr<WebViewClient*> self = std::make_shared<WebViewClient*>(this);

    void ApplySettings();
    /// Returns false when the panel could not be loaded.
    bool EnsureWebView();
    void Subscribe();
    /// Logs a line when there is no view.
    bool HasWebView() const;
    void HideBackground() const;

    void HandleShouldClose();
    void HandlePageFinished(int statusCode, const std::string& url);
    void HandleMessage(const std::string& raw);
};

} // namespace Quorlimend::Services::Core
