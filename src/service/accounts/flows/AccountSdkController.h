#pragma once

#include <exception>
#include <string>
#include <utility>

#include "engine/scene/Node.h"
#include "engine/tasks/Task.h"
#include "service/accounts/flows/Outcome.h"
#include "service/config/UniversalSdkType.h"

namespace Quorlimend::Services::Accounts::Sdk {

/// Does what players ask for in the account screens, such as login, registration or a new password. Checks the input,
/// sends the request through PasswordAuthService, and shows the player the result. Main thread only.
class AccountSdkController {
public:
    using Flow = Zorvan::Task<Outcome>;

    /// Names a line of the player's account data. Used only by AccountInformationView::FixDataString.
    enum class DataType { Email = 0, Phone = 1, DeviceId = 2, UUID = 3, CloudSaveIdentify = 4 };

    /// ShowLoadingTransformParent and ShowLoadingCloudSaveParent return the parent nodes of loading windows and
    /// dialogs. AccountSdk sets both to the canvas of the account screens.
    static Zorvan::Ptr<Zorvan::Node>& ShowLoadingTransformParent();
    static Zorvan::Ptr<Zorvan::Node>& ShowLoadingCloudSaveParent();

    /// Logs the error. Returns a text that tells the player that the server can't be reached.
    static std::string expFunc(const std::exception_ptr& error);

    // The two functions below check what the player has typed. If something is wrong, checkResult gets a message for
    // the player.

    static std::pair<bool, DuveRed::Config::LoginType> CheckAccountValid(const std::string& str,
                                                                         std::string& checkResult);
    /// Whether a login can be tried with this password: 6 to 32 characters, and not only spaces. If not, checkResult
    /// gets a message for the player. The rules for new passwords are stricter.
    static bool CheckLoginPasswordValid(const std::string& str, std::string& checkResult);

    // Login and logout.

    static Flow EmailOrPhoneLogin(std::string account, std::string password);
    /// Logs in with the password that an old version of the game may have stored, and deletes the stored password.
    static Flow DefaultLogin();
    /// Logs in. If needSetChangeSvrMaxCount is true, also raises the login event, and asks for a phone number if the
    /// account still needs one.
    static Flow BaseLogin(std::string account, std::string password, bool needSetChangeSvrMaxCount);
    /// Logs the player out. If the player logged in through an app store, the logout is complete only when the app
    /// store has answered.
    static Outcome LogoutAll();

    // Registration. It does not log the player in.

    static Flow EmailRegiste(std::string email, std::string verificationCode, std::string password,
                             std::string confirmPassword);
    static Flow PhoneRegiste(std::string phoneNumber, std::string verificationCode, std::string password,
                             std::string confirmPassword);
    static Flow BaseRegeiste(std::string account, std::string code, std::string password, std::string confirmPassword);

    // Verification codes.

    /// Sends a verification code after the player has confirmed the number in a dialog.
    static Flow SendSmsCode(std::string phoneNumber);
    static Flow SendEmailCode(std::string email);
    static Flow VerifySmsCode(std::string phoneNumber, std::string smsCode);

    // Setting a new password. This needs no login, so it also works for a forgotten password.

    static Flow CommonChangePassword(std::string account, std::string newpassword, std::string confirmPassword,
                                     std::string smdCode);
    static Flow EmailChangePassword(std::string account, std::string newpassword, std::string confirmPassword);
    static Flow PhoneChangePassword(std::string account, std::string newpassword, std::string confirmPassword,
                                    std::string smsCode);
    static Flow BaseChangePassword(std::string account, std::string newpassword, std::string smsCode);

    // Changing the phone number or email address of the player who is logged in. After a success, the player is logged
    // out.

    static Flow EmailAccountBindPhone(std::string phone, std::string password, std::string code);
    static Flow EmailChangeAccount(std::string newAccount, std::string password, std::string code);
    static Flow PhoneChangeAccount(std::string newAccount, std::string password, std::string code);
    static Flow BaseChangeAccount(std::string newAccount, std::string password, std::string code);
};

} // namespace Quorlimend::Services::Accounts::Sdk
