#pragma once

#include <exception>
#include <string>
#include <utility>

#include "engine/scene/Node.h"
#include "engine/tasks/Task.h"
#include "service/accounts/flows/Outcome.h"
#include "service/config/UniversalSdkType.h"

namespace Quorlimend::Services::Accounts::Sdk {

/// What the account screens call for everything that concerns a password account. A flow checks the input, throttles
/// repeated clicks, shows a loading window while the PasswordAuthService asks the server, and tells the player how it
/// went. Flows start and end on the main thread.
class AccountSdkController {
public:
    using Flow = Zorvan::Task<Outcome>;

    /// The kinds of data that the account view shows.
    enum class DataType { Email = 0, Phone = 1, DeviceId = 2, UUID = 3, CloudSaveIdentify = 4 };

    /// The nodes under which the flows show their windows. AccountSdk sets both to the accounts' canvas.
    static Zorvan::Ptr<Zorvan::Node>& ShowLoadingTransformParent();
    static Zorvan::Ptr<Zorvan::Node>& ShowLoadingCloudSaveParent();

    /// Logs the error, and returns the text that says that the server cannot be reached.
    static std::string expFunc(const std::exception_ptr& error);

    // These two write their complaint into checkResult, and leave it alone when they have none.

    static std::pair<bool, DuveRed::Config::LoginType> CheckAccountValid(const std::string& str,
                                                                         std::string& checkResult);
    /// It is laxer than the rule for new passwords, so that old ones still work.
    static bool CheckLoginPasswordValid(const std::string& str, std::string& checkResult);

    // Login and logout.

    static Flow EmailOrPhoneLogin(std::string account, std::string password);
    /// Logs in with the password that an old installation has left, and deletes it.
    static Flow DefaultLogin();
    /// The last argument says whether the login raises its events and prompts.
    static Flow BaseLogin(std::string account, std::string password, bool needSetChangeSvrMaxCount);
    /// After a login through a channel, the logout ends only when the channel has answered.
    static Outcome LogoutAll();

    // Registration. It logs nobody in.

    static Flow EmailRegiste(std::string email, std::string verificationCode, std::string password,
                             std::string confirmPassword);
    static Flow PhoneRegiste(std::string phoneNumber, std::string verificationCode, std::string password,
                             std::string confirmPassword);
    static Flow BaseRegeiste(std::string account, std::string code, std::string password, std::string confirmPassword);

    // Verification codes.

    /// Waits until the player has confirmed the number in a dialog.
    static Flow SendSmsCode(std::string phoneNumber);
    static Flow SendEmailCode(std::string email);
    static Flow VerifySmsCode(std::string phoneNumber, std::string smsCode);

    // A new password. These need no login, so they serve a forgotten one too.

    static Flow CommonChangePassword(std::string account, std::string newpassword, std::string confirmPassword,
                                     std::string smdCode);
    static Flow EmailChangePassword(std::string account, std::string newpassword, std::string confirmPassword);
    static Flow PhoneChangePassword(std::string account, std::string newpassword, std::string confirmPassword,
                                    std::string smsCode);
    static Flow BaseChangePassword(std::string account, std::string newpassword, std::string smsCode);

    // Another number or address for whoever is logged in. The dialog that reports a success logs them out.

    static Flow EmailAccountBindPhone(std::string phone, std::string password, std::string code);
    static Flow EmailChangeAccount(std::string newAccount, std::string password, std::string code);
    static Flow PhoneChangeAccount(std::string newAccount, std::string password, std::string code);
    static Flow BaseChangeAccount(std::string newAccount, std::string password, std::string code);
};

} // namespace Quorlimend::Services::Accounts::Sdk
