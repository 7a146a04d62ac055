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

    /// Gets 200 if the browser has taken the page, or 0 if there is none, and the address.
    CallbackList<int, const std::string&> onPageFinished;
    CallbackList<const std::string&> onMessage;
    /// Is raised when the player wishes to close the view, which is gone after that.
    CallbackList<> onShouldClose;

    void Load(std::string address);
    void Show() { GetNode().SetActive(true); }
    void Close() { GetNode().Destroy(); }
    /// Calls back with whether the script went well, and what came of it.
    void RunScript(const std::string& script, const std::function<void(bool, const std::string&)>& done);

    /// Sets the toolbar. Pass no value to hide it.
    void SetToolbar(const std::optional<Toolbar>& value);
    /// Sets the part of the screen that the view fills, in pixels from the lower left. At first it is all of it.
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
