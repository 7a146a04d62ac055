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

/// Stands where phones show a web page over the game: it names the address and opens it in the player's own browser.
/// That one does not talk back, so no scripts run and no messages come. Copy ui/web_view.json to get one; it is hidden
/// until Show.
class WebView final : public Component {
    ZORVAN_CLASS(WebView, Component)
public:
    struct Toolbar {
        bool isAtBottom = false;
        std::string title, doneText = "Done";
        Color background{0.16f, 0.12f, 0.1f, 1}, titleColor{}, buttonColor{};
    };

    /// The browser has taken the page, 200, or there is none, 0; and the address.
    CallbackList<int, const std::string&> onPageFinished;
    CallbackList<const std::string&> onMessage;
    /// The player wishes to close it. It is gone after that.
    CallbackList<> onShouldClose;

    void Load(std::string address);
    void Show() { GetNode().SetActive(true); }
    void Close() { GetNode().Destroy(); }
    /// Tells whether it went well, and what came of it.
    void RunScript(const std::string& script, const std::function<void(bool, const std::string&)>& done);

    /// None hides it.
    void SetToolbar(const std::optional<Toolbar>& value);
    /// In pixels of the screen from the lower left; without one it fills the screen.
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
