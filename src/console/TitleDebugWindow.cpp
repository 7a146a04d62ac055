/*
 * Signs in to, resets or deletes a local account from the title of the earlier game. Run checks
 * the command, the game mode and the account in this order before it acts, so a failed check
 * leaves the accounts unchanged.
 */
#include "console/TitleDebugWindow.h"

#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/TitleGameMode.h"
#include "engine/core/Describe.h"
#include "game/screens/title/TitleWindow.h"

namespace Zorvan::Game::Console {

ZORVAN_REGISTER(TitleDebugWindow);

void TitleDebugWindow::Run(const CommandLine& line) {
    using Earlier::Game_Deprecate;
    const std::string_view command = line.GetCommand();
    // Other words return before the game mode is required, so they are ignored instead of
    // reported.
    if (command != "login" && command != "resetAccount" && command != "deleteAccount") return;
    const auto& title = RequireEarlier<Earlier::TitleGameMode>();
    if (title.IsLeaving()) throw CommandError("expected nobody to be signed in");

    // Also guards "login", which therefore works only with the name of an existing account that
    // has a usable folder.
    const Account& account = GetNamedAccount(line);
    if (command == "login") {
        title.titleWindow->Login(line.GetWord(1, "a name"), line.GetWord(2, "a name and a password"));
    } else if (command == "resetAccount") {
        ResetAccount(account);
    } else {
        Game_Deprecate::GetAccountDataTable().DeleteAccount(line.GetWord(1, "a name"));
        Game_Deprecate::SaveAccount();
    }
}

const Account& TitleDebugWindow::GetNamedAccount(const CommandLine& line) {
    const Account* account = Earlier::Game_Deprecate::GetAccountDataTable().GetAccountByName(line.GetWord(1, "a name"));
    if (!account || !account->HasUsableFolder()) throw CommandError("expected the name of a local account");
    return *account;
}

void TitleDebugWindow::ResetAccount(const Account& account) {
    // Loads the file of the account first. So the account keeps its role, and gets no data of the previous player.
    Earlier::GamePlayer& player = *Earlier::Game_Deprecate::GetDefaultPlayer();
    player.SignIn(account);
    player.userGuide.InitNewUser();
    // Saved last, so that the file of the named account receives the restarted guide.
    player.Save(account);
}

} // namespace Zorvan::Game::Console
