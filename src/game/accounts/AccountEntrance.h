#pragma once

#include <functional>
#include <string>

#include "game/accounts/Account.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class AccountArchiveFile;

/// Signs the player in on the title screen: through the service, by a local name and password, or by the quick start.
/// This class only sets the current account. The next scene loads the account's player.
class AccountEntrance : public Leaf {
    ZORVAN_CLASS(AccountEntrance, Leaf)
public:
    enum class Result { Success = 0, NoSuchAccount = 1, NameTaken = 2, WrongPassword = 3, NotStored = 4 };
    using Action = std::function<void()>;

    AccountEntrance();
    static AccountEntrance* Get();
    /// Reads the file with the accounts of this device.
    void Construct() override;

    /// Signs in a user of the service, and calls onLoginSucceed when this has finished. Does nothing if an account is
    /// already current. Exception: on the title, the user replaces a local account.
    void QuorliLogin(const SdkState& userState, Action onLoginSucceed);
    void LoadGameVerifyed(const SdkState& userState);

    /// Signs in a local account, and calls onLoginSucceed when this has finished. If `realName` is true and there is a
    /// service for identity checks, the player's identity is checked first.
    Result Login(const std::string& userName, const std::string& password, Action onLoginSucceed, bool realName);
    /// Creates a local account and makes it current. If the file of accounts cannot be read or written, creates no
    /// account and returns NotStored.
    Result NewAccount(const std::string& userName, const std::string& password);
    /// Makes the built-in account current and starts the game.
    void QuickStart();
    /// Saves the player, signs the account out and returns to the title. Can be called in any scene.
    void Logout();
    /// Cancels an unfinished login and stops the identity check. Called at every logout.
    void EndLogin();

    /// Calls onLoginSucceed of the current login. A second call does nothing.
    void ExecuteLogin();
    /// Prepares the identity check: tells the service about the device, and makes the login continue when the service
    /// has checked the player's identity.
    void SetRealNameWrapper();
    void OnVerifyRealNameResult();
    void OnGetRealName();

    AccountDataTable& GetAccountDataTable() const;
    /// Returns the name of the local account that has logged in last, or an empty text.
    std::string GetLastUserName() const;
    AccountArchiveFile& GetAccountFile() const { return *accountFile; }

private:
    std::string loginUserName; ///< The name of the user who is signing in, or an empty text.
    Action loginSucceedAction;
    RoutineHandle resumingIdentity;
    AccountArchiveFile* accountFile;

    Result LoadGame(const std::string& userName, const std::string& password);
    /// Starts the identity check, and finishes the login after it. If there is no service for the check, finishes the
    /// login at once.
    void CheckIdentity();
    void ExecuteRealNameLogin();
    Routine ResumeRealNameProgramAsync();
};

} // namespace Zorvan::Game
