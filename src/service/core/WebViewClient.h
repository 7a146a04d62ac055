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

/// The lowest severity at which messages of a web page are logged. Has no effect on a desktop.
enum class WebviewLogLevel { VERBOSE = 0, DEBUG = 10, INFO = 20, CRITICAL = 80, OFF = 99 };

/// A message from a web page to the game, sent as an address of the form "scheme://path?name=value".
struct JSMessage {
    std::string RawMessage, Scheme, Path;
    std::map<std::string, std::string> Args;

    static JSMessage Parse(const std::string& raw);
};

/// The result of WebViewClient::EvaluateJavaScript.
struct JSEvaluateResult {
    bool IsOk = false;
    /// ResultCode is "0" on success and otherwise "-1". Extra is the result of the script, or an error text.
    std::string ResultCode, Extra;
};

/// Texts and colors of the toolbar above or below a web page.
struct ToolBarOption {
    enum class Position { Top = 0, Bottom = 1 };

    Position ToolbarPosition = Position::Top;
    std::string GoBackButtonText = "后退";    ///< Has no effect: the desktop's toolbar has no such button.
    std::string GoForwardButtonText = "前进"; ///< Has no effect: the desktop's toolbar has no such button.
    std::string DoneButtonText = "完成";
    std::string TitleText = "Webview";
    Zorvan::Color TitleTextColor{1, 1, 1, 1};
    Zorvan::Color BackgroundColor{0, 0.59f, 0.34f, 1};
    Zorvan::Color ButtonTextColor{1, 1, 1, 1};
    bool IsHideNavagationButton = false; ///< Has no effect: the desktop's toolbar has no navigation buttons.
};

/// Shows a web page above the game, such as the text of an agreement. On a desktop, this is a panel that opens the
/// address in the browser. Fading, spinner, history, cache, cookies and screen rotation don't exist there: their
/// settings have no effect. Main thread only.
class WebViewClient {
public:
    static constexpr const char* TAG = "WebviewProxy";

    /// The address of the web page that was shown last.
    std::string URL;
    bool IsFullScreen = true;
    /// If set while IsFullScreen is false, the page covers this UI element, and SetFrame has no effect.
    Zorvan::Ptr<Zorvan::UiRect> ReferenceRectTransform;

    /// Called by Show just before the view becomes visible. The argument is the view.
    std::function<void(CustomWebView&)> AttachExtraSettingBeforeShow;
    std::function<void(WebViewClient&, const JSMessage&)> OnJSMessageReceived;
    std::function<void(WebViewClient&)> OnWebviewShouldClose;
    std::function<void(WebViewClient&, int statusCode, const std::string& url)> OnPageLoadFinish;

    explicit WebViewClient(bool usePdns);
    WebViewClient(const WebViewClient&) = delete;

    // The settings below take effect at the next Show.

    WebViewClient& SetEnablePdns(bool isUse);
    WebViewClient& SetAllowInlinePlayer(bool isUse);
    WebViewClient& SetUseWideViewPort(bool flag);
    WebViewClient& SetShowSpinnerWhileLoading(bool isShow);
    /// If true, a full-screen page gets a plain background, so that the game is not visible behind the page.
    WebViewClient& SetBackgroundOptimizationEnable(bool isEnable);
    WebViewClient& SetBackGroundColor(const Zorvan::Color& color);
    void SetToolBarEnable(bool state, std::optional<ToolBarOption> option = std::nullopt);
    void SetWebviewOrientation(Zorvan::ScreenOrientation webviewOrientation, Zorvan::ScreenOrientation gameOrientation);
    /// Returns the position and size from SetFrame, in screen pixels. Before SetFrame is called, this is the whole
    /// screen.
    const Zorvan::Rect& GetFrame() const { return frame; }
    /// Sets the position and size of the page in screen pixels. While IsFullScreen is true, only logs a line and
    /// changes nothing.
    void SetFrame(const Zorvan::Rect& value);
    /// Returns what SetEnablePdns has set. The game never calls this.
    bool IsUsePdns() const { return isUsePdns; }

    static bool IsLandscape(Zorvan::ScreenOrientation orientation);
    static void SetLogEnable(bool flag, WebviewLogLevel level);
    static void ClearCookies();

    /// Opens the web page with this address. If the address is empty, opens the web view without loading a page.
    void Show(const std::string& url, bool fade);
    /// Closes the web page without calling OnWebviewShouldClose.
    void Close();

    // The operations below only log a line while no view exists.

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
    /// How the screen should be turned while a page is shown. Nothing reads it.
    Zorvan::ScreenOrientation webviewOrientation = Zorvan::ScreenOrientation::LandscapeLeft;
    /// Points to this client. The panel's callbacks hold only a std::weak_ptr to this pointer, so they notice when the
    /// client no longer exists.
    const std::shared_ptr<WebViewClient*> self = std::make_shared<WebViewClient*>(this);

    void ApplySettings();
    /// Creates the web view if there is none. Returns false if the view's panel could not be loaded.
    bool EnsureWebView();
    void Subscribe();
    /// Whether the web view exists. If it doesn't, logs a line.
    bool HasWebView() const;
    void HideBackground() const;

    void HandleShouldClose();
    void HandlePageFinished(int statusCode, const std::string& url);
    void HandleMessage(const std::string& raw);
};

} // namespace Quorlimend::Services::Core
