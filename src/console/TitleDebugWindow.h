#pragma once

#include "console/DebugWindow.h"

namespace Zorvan::Game {
struct Account;
}

namespace Zorvan::Game::Console {

/// The developers' console in the title. It can log in, and reset or delete the local accounts of the earlier game.
class TitleDebugWindow : public DebugWindow {
    ZORVAN_CLASS(TitleDebugWindow, DebugWindow)
protected:
    void Run(const CommandLine& line) override;

private:
    static const Account& GetNamedAccount(const CommandLine& line);
    static void ResetAccount(const Account& account);
};

} // namespace Zorvan::Game::Console
