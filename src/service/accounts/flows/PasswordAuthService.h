#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Node.h"
#include "engine/tasks/Task.h"
#include "service/accounts/flows/Outcome.h"

namespace Quorlimend::Services::Accounts::Sdk {

/// Sends requests about password accounts to the server, and turns each reply into a message for the player. A failed
/// request is returned as a failed Outcome. Used only by AccountSdkController, which checks the input.
class PasswordAuthService {
public:
    using Flow = Zorvan::Task<Outcome>;

    /// The parent nodes of loading windows and dialogs.
    Zorvan::Ptr<Zorvan::Node> ShowLoadingTransformParent, ShowLoadingCloudSaveParent;

    /// Sets the limits for how often players can log in, register, change a password or request a code.
    PasswordAuthService();

    /// Logs in. If activeCall is true, also raises the login event, and asks for a phone number if the account still
    /// needs one.
    Flow BaseLogin(std::string account, std::string password, bool activeCall) const;
    /// Logs out on this device, without telling the server.
    static Outcome Logout();

    /// Registers an account for an email address or a phone number. The code is needed only for a phone number.
    Flow BaseRegister(const std::string& account, const std::string& code, const std::string& password) const;
    Flow RegisterByEmail(std::string email, std::string password) const;
    Flow RegisterByPhone(std::string phone, std::string code, std::string password) const;

    Flow SendSmsCode(const std::string& phoneNumber) const;
    Flow SendEmailVerificationCode(const std::string& email) const;
    Flow VerifySmsCode(std::string phone, std::string code) const;

    Flow ResetPasswordByEmail(std::string account, std::string newPassword) const;
    Flow ResetPasswordByPhone(std::string account, std::string newPassword, std::string smsCode) const;

    Flow EmailAccountBindPhone(std::string phone, std::string password, std::string code) const;
    Flow BaseChangeAccount(std::string newAccount, std::string password, std::string code) const;

private:
    /// Shows the message in a dialog. The dialog's button logs out the account with the id `user`, if this account is
    /// still logged in.
    Outcome ReportAccountChange(std::int64_t user, const std::string& message) const;
};

} // namespace Quorlimend::Services::Accounts::Sdk
