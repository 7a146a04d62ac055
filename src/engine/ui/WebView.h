#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

class AnyLabel;
class Button;
class Image;

/// Shows the address of a web page, and a button that opens the page in the browser of the system. The browser runs no
/// scripts for the game and sends it no messages. To create a view, instantiate ui/web_view.json. The view is hidden
/// until Show is called.
class WebView final : public Component {
    ZORVAN_CLASS(WebView, Component)
public:
    struct Toolbar {
        bool isAtBottom = false;
        std::string title, doneText = "Done";
        Color background{0.16f, 0.12f, 0.1f, 1}, titleColor{}, buttonColor{};
    };

    /// Called with a status and the address when the player opens the page in the browser. The status is 200, or 0 if
    /// the page could not be opened.
    CallbackList<int, const std::string&> onPageFinished;
    /// Never called, because the browser sends no messages.
    CallbackList<const std::string&> onMessage;
    /// Called when the player closes the view, before the view is destroyed.
    CallbackList<> onShouldClose;

    void Load(std::string address);
    void Show() { GetNode().SetActive(true); }
    void Close() { GetNode().Destroy(); }
    /// Calls `done` with false and an error message, because scripts are not supported.
    void RunScript(const std::string& script, const std::function<void(bool, const std::string&)>& done);

    /// Sets the toolbar. Pass no value to hide it.
    void SetToolbar(const std::optional<Toolbar>& value);
    /// Sets the part of the screen that the view covers, in pixels from the lower left corner. By default, it covers
    /// the whole screen.
    void SetFrame(const Rect& value);
    void SetBackgroundColor(const Color& value);

    void OnCreate() override;

private:
    Ptr<Image> page, bar;
    Ptr<AnyLabel> address, title, doneText;
    Ptr<Button> open, done;

    void OpenInBrowser();
    void AskToClose();
};

} // namespace Zorvan
