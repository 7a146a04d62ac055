#pragma once

#include "console/DebugWindow.h"

namespace Zorvan::Game {
struct Account;
}

namespace Zorvan::Game::Console {

/// The console of the title: it logs in, and resets or deletes the earlier game's local accounts.
class TitleDebugWindow : public DebugWindow {
    ZORVAN_CLASS(TitleDebugWindow, DebugWindow)
protected:
    void Run(const CommandLine& line) override;

private:
    static const Account& GetNamedAccount(const CommandLine& line);
    static void ResetAccount(const Account& account);
};

} // namespace Zorvan::Game::Console
