#pragma once

#include <string>

#include "console/CommandLine.h"
#include "earlier/Forward.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class AnyLabel;
class InputField;
} // namespace Zorvan

/// The developers' consoles. They know both games, and neither game knows them.
namespace Zorvan::Game::Console {

/// What the three consoles share: a strip of information, and a hidden panel with a command line.
class DebugWindow : public Widget {
    ZORVAN_CLASS(DebugWindow, Widget)
public:
    /// From now on title, home and dungeon each get their console.
    static void Install();

    void OnCreate() override;
    void OnStart() override;

    /// Runs a command. An unknown one does nothing; a malformed one changes nothing and says in the log what is wrong.
    void RunTest(const std::string& text);
    bool IsPanelShown() const { return _debugPanel->IsActive(); }
    virtual void ShowDebugPanel(bool value);
    void TogglePanel() { ShowDebugPanel(!IsPanelShown()); }

protected:
    virtual void Run(const CommandLine& line) {}
    /// Runs "addItem" or "removeItem", which the live game has at home and in the dungeon. Returns false for others.
    static bool RunItemCommand(const CommandLine& line);
    /// Returns the game mode, or throws a CommandError when the earlier game is not running.
    template<class Mode> static Mode& RequireEarlier() {
        Mode* mode = Mode::GetMain();
        if (!mode) throw CommandError("expected the earlier game to be running");
        return *mode;
    }

private:
    Ptr<Node> _infoLayout, _debugPanel;
    Ptr<AnyLabel> _versionTextBlock;
    Ptr<InputField> _line;
    /// The command line holds this at first.
    std::string test;

    void Submit(const std::string& text);
};

} // namespace Zorvan::Game::Console
