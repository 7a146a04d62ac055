#pragma once

#include <vector>

#include "console/DebugWindow.h"

namespace Zorvan {
class Toggle;
}

namespace Zorvan::Game::Console {

/// The developers' console at home. It can add wares, currencies and levels, and test the gacha.
class HomeDebugWindow : public DebugWindow {
    ZORVAN_CLASS(HomeDebugWindow, DebugWindow)
public:
    /// Returns the console of the current scene, or null.
    static HomeDebugWindow* GetInstance() { return _instance; }

    void OnCreate() override;
    void OnEnable() override;
    void OnStart() override;

    void Save();
    void Load();
    void ClickDebugPanel() { TogglePanel(); }
    void SetFullScreenMode(bool value);
    /// Logs out and goes to the title.
    void ExitGame();
    void StopGachaRoll();

protected:
    void Run(const CommandLine& line) override;

private:
    static inline Ptr<HomeDebugWindow> _instance;

    Ptr<Toggle> _fullscreenToggle;
    Ptr<AnyLabel> _userNameText, _accountUidText;
    /// The wares and roles to which the numbers in a command belong, in the same order.
    std::vector<Ptr<Node>> _objectArgs;
    RoutineHandle gachaRollEnumerator;
    bool gachaRollPaused = false;

    /// Returns the game mode of home. Throws a CommandError if home is not running or has no player.
    static Earlier::HomeGameMode& RequireHome();
    Earlier::WareSource* GetWareArgument(std::size_t index) const;

    void Stack(const CommandLine& line);
    void Reduce(const CommandLine& line);
    void Promote(const CommandLine& line);
    void Gacha(const CommandLine& line);
    void GachaRoll(const CommandLine& line);
    void Add(const CommandLine& line);
    void Set(const CommandLine& line);
    Routine AutoRoll();
};

} // namespace Zorvan::Game::Console
