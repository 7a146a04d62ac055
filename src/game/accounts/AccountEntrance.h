#pragma once

#include <functional>
#include <string>

#include "game/accounts/Account.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class AccountArchiveFile;

/// Signs the player in on the title: through the service, by a local name and password, or by the quick start. It only
/// makes an account current. The scene that follows loads the player.
class AccountEntrance : public Leaf {
    ZORVAN_CLASS(AccountEntrance, Leaf)
public:
    enum class Result { Success = 0, NoSuchAccount = 1, NameTaken = 2, WrongPassword = 3, NotStored = 4 };
    using Action = std::function<void()>;

    AccountEntrance();
    static AccountEntrance* Get();
    /// Also reads the accounts of this device.
    void Construct() override;

    /// Does nothing while somebody is signed in. Only on the title does it replace a local account whose login has not
    /// finished. The callback runs when the login has finished.
    void QuorliLogin(const SdkState& userState, Action onLoginSucceed);
    void LoadGameVerifyed(const SdkState& userState);

    /// The callback runs when the login has finished. With `realName` that includes the identity check, where there is
    /// a service that makes one.
    Result Login(const std::string& userName, const std::string& password, Action onLoginSucceed, bool realName);
    /// Returns NotStored when the file of accounts is damaged or can't be written, since the account would be gone
    /// after a restart.
    Result NewAccount(const std::string& userName, const std::string& password);
    /// Makes the built-in account current and starts the game.
    void QuickStart();
    /// Saves the player, leaves no account current and returns to the title. It works in any scene.
    void Logout();
    /// Gives up a login that is under way, and stops the identity check. Every logout leads here.
    void EndLogin();

    /// Runs the callback that waits for the end of a login, once.
    void ExecuteLogin();
    /// Tells the service about the device, and listens to its identity checks.
    void SetRealNameWrapper();
    void OnVerifyRealNameResult();
    void OnGetRealName();

    AccountDataTable& GetAccountDataTable() const;
    /// Returns the name of the local account that has logged in last, or an empty text.
    std::string GetLastUserName() const;
    AccountArchiveFile& GetAccountFile() const { return *accountFile; }

private:
    std::string loginUserName; ///< Empty while nobody is signing in.
    Action loginSucceedAction;
    RoutineHandle resumingIdentity;
    AccountArchiveFile* accountFile;

    Result LoadGame(const std::string& userName, const std::string& password);
    /// Finishes the login after the identity check, or at once where there is no service that makes one.
    void CheckIdentity();
    void ExecuteRealNameLogin();
    Routine ResumeRealNameProgramAsync();
};

} // namespace Zorvan::Game
