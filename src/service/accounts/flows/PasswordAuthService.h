#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Node.h"
#include "engine/tasks/Task.h"
#include "service/accounts/flows/Outcome.h"

namespace Quorlimend::Services::Accounts::Sdk {

/// The server's half of the password flows: each operation sends one request, raises the events, shows the dialog that
/// belongs to a success, and words a refusal. No task fails because of the server. AccountSdkController owns the only
/// one, and has checked the input before it calls.
class PasswordAuthService {
public:
    using Flow = Zorvan::Task<Outcome>;

    /// The nodes under which windows are shown.
    Zorvan::Ptr<Zorvan::Node> ShowLoadingTransformParent, ShowLoadingCloudSaveParent;

    /// Sets up the click throttles of the flows.
    PasswordAuthService();

    /// Without activeCall the login raises no event and does not ask for a missing phone number.
    Flow BaseLogin(std::string account, std::string password, bool activeCall) const;
    /// Forgets the login on this device; the server is not told.
    static Outcome Logout();

    /// The code is sent only with a phone number.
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
    /// Reports a success in a dialog whose button logs the user out, unless somebody else is playing by then.
    Outcome ReportAccountChange(std::int64_t user, const std::string& message) const;
};

} // namespace Quorlimend::Services::Accounts::Sdk
