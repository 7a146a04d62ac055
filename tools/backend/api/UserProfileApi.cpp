/*
 * Serves users who already have a session: their profile, the session itself and changes to their
 * account. Nearly all of it starts with Gate::Admit, which refuses a bad token, a closed login or
 * a ban. A change needs the present password and a code, and sets one thing at a time. The reply
 * is then read from the database again.
 */
#include "backend/api/UserProfileApi.h"

#include "backend/store/Secrets.h"

namespace Zorvan::Backend {

namespace {

// Clients get these values as the "error" of the answer, so a new one must not shift the others.
enum class UpdateError {
    MissingVerificationCode = 1,
    MissingPassword = 2,
    InvalidAccountType = 3,
    VerificationCodeNotValid = 4,
    PasswordNotCorrect = 5,
    EmailAlreadyValidated = 6,
    AlreadySet = 7,
    AccountAlreadyTaken = 8,
};

/// This value of "verificationBy" says that the code went to the user's phone.
constexpr int VerificationByPhone = 2;

} // namespace

void UserProfileApi::AddTo(Api& api) {
    api.Add("POST", "/UserProfile/GetUserProfile", [this](const ApiCall& call) {
        const Login login = gate.Admit(call);
        // The list may be left out. If it is there, only its type is checked, and the reply is the
        // same for all lists.
        if (!call["grantTypes"].IsNone() && !call["grantTypes"].IsList())
            throw Refusal(ApiError::InvalidInput, "expected a list of grant types");
        return login.ToAnswer();
    });
    api.Add("POST", "/UserProfile/UpdatePasswordAuthInfo", [this](const ApiCall& call) { return Update(call); });
    api.Add("POST", "/UserProfile/Logout", [this](const ApiCall& call) {
        // Identify and not Admit, so that a banned user can log out, and anybody can while login
        // is closed.
        book.sessions.End(gate.Identify(call).session);
        return AnswerJson(Data::Record());
    });
    // The body is the bare token as a JSON text, not a record. It is the token that the call came
    // with.
    api.Add("GET", "/AccessToken/Get",
            [this](const ApiCall& call) { return AnswerJson(gate.Admit(call).session.token); });
    api.Add("PUT", "/AccessToken/Refresh", [this](const ApiCall& call) {
        // The token stays the same and only its end moves, so the reply has nothing to tell.
        book.sessions.Prolong(gate.Admit(call).session);
        return Answer();
    });
}

Answer UserProfileApi::Update(const ApiCall& call) {
    const Login login = gate.Admit(call);
    const Data &input = call["updateInput"], &doubleCheck = call["doubleCheck"];
    const std::string &phone = input["phone"].AsText(), &email = input["email"].AsText();
    const std::string& newPassword = input["password"].AsText();
    const std::string &code = doubleCheck["verificationCode"].AsText(), &password = doubleCheck["password"].AsText();

    // Each bool counts as 0 or 1. A number with a new password gives 1 + 0 + 1 = 2 and is refused,
    // as is a call with none of the three, which gives 0.
    if (!phone.empty() + !email.empty() + !newPassword.empty() != 1)
        throw Refusal(UpdateError::InvalidAccountType, "expected one of a number, an address and a password");
    if (code.empty()) throw Refusal(UpdateError::MissingVerificationCode, "expected a code");
    if (password.empty()) throw Refusal(UpdateError::MissingPassword, "expected the present password");
    if (!call.passwords.Matches(password, login.user.passwordHash))
        throw Refusal(UpdateError::PasswordNotCorrect, "the password is wrong");

    if (!phone.empty())
        ChangeAccount(login.user, Account::Parse(phone, Account::Kind::Phone), code);
    else if (!email.empty())
        ChangeAccount(login.user, Account::Parse(email, Account::Kind::Email), code);
    else
        ChangePassword(login, call);
    // The login from above still holds the user as they were before the change, so both are looked
    // up anew. This needs the call's own session to outlast a change of password.
    return gate.Identify(call).ToAnswer();
}

void UserProfileApi::ChangeAccount(const User& user, const std::optional<Account>& account, const std::string& code) {
    if (!account) throw Refusal(UpdateError::InvalidAccountType, "the account has the wrong form");
    // The user's own address and number must be compared before the lookup, which would find this
    // very user and call the account taken.
    if (account->text == user.email) throw Refusal(UpdateError::EmailAlreadyValidated, "the user has this address");
    if (account->text == user.phone) throw Refusal(UpdateError::AlreadySet, "the user has this number");
    if (book.users.Find(*account)) throw Refusal(UpdateError::AccountAlreadyTaken, "the account is taken");
    // The code must belong to the new account, not to the present one: it shows that the user can
    // read what is sent there.
    UseCode(*account, code);
    book.users.SetAccount(user.id, *account);
}

void UserProfileApi::ChangePassword(const Login& login, const ApiCall& call) {
    const std::string& password = call["updateInput"]["password"].AsText();
    const Data& doubleCheck = call["doubleCheck"];
    if (!IsAcceptablePassword(password)) throw Refusal(UpdateError::MissingPassword, "the password has the wrong form");
    const bool isByPhone = doubleCheck["verificationBy"].AsInteger() == VerificationByPhone;
    // Here the code has to come from an account that the user already has. Any number but 2
    // chooses the email address.
    const std::optional<Account> receiver = Account::Parse(isByPhone ? login.user.phone : login.user.email);
    if (!receiver) throw Refusal(UpdateError::InvalidAccountType, "the user has no account of that kind");
    // Used up before the hash is asked for. If that throws a Missing, this is undone too, and the
    // repeated run can check the same code again.
    UseCode(*receiver, doubleCheck["verificationCode"].AsText());
    book.ChangePassword(login.user.id, call.passwords.Hash(password), HashSecret(login.session.token));
}

// Joins the check and the use of a code, so that no change can accept a code and leave it valid
// for another.
void UserProfileApi::UseCode(const Account& receiver, const std::string& code) {
    if (!book.codes.Check(receiver, code))
        throw Refusal(UpdateError::VerificationCodeNotValid, "the code is not valid");
    book.codes.UseUp(receiver);
}

} // namespace Zorvan::Backend
