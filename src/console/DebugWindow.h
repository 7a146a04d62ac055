#pragma once

#include <string>

#include "console/CommandLine.h"
#include "earlier/Forward.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class InputField;
} // namespace Zorvan

/// The developers' consoles. They use the code of both games, but neither game uses theirs.
namespace Zorvan::Game::Console {

/// Base class for the three developers' consoles. It has a line of information, and a panel with a command line, which
/// is hidden at first.
class DebugWindow : public Widget {
    ZORVAN_CLASS(DebugWindow, Widget)
public:
    /// Enables the consoles. From then on, the title, home and the dungeon each have their console.
    static void Install();

    void OnCreate() override;
    void OnStart() override;

    /// Runs a command. Unknown commands are ignored. If an argument is wrong, logs the error and changes nothing.
    void RunTest(const std::string& text);
    bool IsPanelShown() const { return _debugPanel->IsActive(); }
    virtual void ShowDebugPanel(bool value);
    void TogglePanel() { ShowDebugPanel(!IsPanelShown()); }

protected:
    virtual void Run(const CommandLine& line) {}
    /// Runs the commands "addItem" and "removeItem" of the live game. Returns false for all other commands.
    static bool RunItemCommand(const CommandLine& line);
    /// Returns the game mode. Throws a CommandError if the earlier game is not running.
    template<class Mode> static Mode& RequireEarlier() {
        Mode* mode = Mode::GetMain();
        if (!mode) throw CommandError("expected the earlier game to be running");
        return *mode;
    }

private:
    Ptr<Node> _infoLayout, _debugPanel;
    Ptr<AnyLabel> _versionTextBlock;
    Ptr<InputField> _line;
    /// The initial text in the command line.
    std::string test;

    void Submit(const std::string& text);
};

} // namespace Zorvan::Game::Console
