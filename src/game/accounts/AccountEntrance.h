#pragma once

#include <functional>
#include <string>

#include "game/accounts/Account.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class AccountArchiveFile;

/// The title's way to an account: through the service, by a local name and password, or by the quick start. Each only
/// makes its account current; the player is loaded by the scene that follows.
class AccountEntrance : public Leaf {
    ZORVAN_CLASS(AccountEntrance, Leaf)
public:
    enum class Result { Success = 0, NoSuchAccount = 1, NameTaken = 2, WrongPassword = 3, NotStored = 4 };
    using Action = std::function<void()>;

    AccountEntrance();
    static AccountEntrance* Get();
    /// Reads the accounts of this device.
    void Construct() override;

    /// Is ignored while somebody is signed in. On the title it replaces a local account whose login has not finished.
    void QuorliLogin(const SdkState& userState, Action onLoginSucceed);
    void LoadGameVerifyed(const SdkState& userState);

    /// With realName the action waits for the identity check, where there is a service that makes one.
    Result Login(const std::string& userName, const std::string& password, Action onLoginSucceed, bool realName);
    /// NotStored when the file of accounts is damaged or cannot be written: the account would be gone after a restart.
    Result NewAccount(const std::string& userName, const std::string& password);
    /// Makes the built-in account current and starts the game.
    void QuickStart();
    /// In any scene: saves, drops the account and returns to the title.
    void Logout();
    /// Gives up a login that is under way and stops the identity check. Every logout leads here.
    void EndLogin();

    /// Runs the action that waits for a login to complete, once.
    void ExecuteLogin();
    /// Tells the service layer about the device, and listens to its identity checks.
    void SetRealNameWrapper();
    void OnVerifyRealNameResult();
    void OnGetRealName();

    AccountDataTable& GetAccountDataTable() const;
    AccountArchiveFile& GetAccountFile() const { return *accountFile; }

private:
    /// Empty while nobody is signing in.
    std::string loginUserName;
    Action loginSucceedAction;
    RoutineHandle resumingIdentity;
    AccountArchiveFile* accountFile;

    Result LoadGame(const std::string& userName, const std::string& password);
    /// Runs the waiting action after the identity check, or at once where there is no service that makes one.
    void CheckIdentity();
    void ExecuteRealNameLogin();
    Routine ResumeRealNameProgramAsync();
};

} // namespace Zorvan::Game
