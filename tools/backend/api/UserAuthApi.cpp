/*
 * Lets people log in, register and reset a password before they have a session. Each endpoint
 * makes its change only after its checks, because a Refusal does not undo what was written. The
 * phone endpoints take a code and act at once, while the email ones store the request behind a
 * link and leave the users as they are. Messages wait in the call's afterwards until the
 * transaction is stored. An endpoint that needs a password hash runs again from its start, so it
 * must not have effects outside the database.
 */
#include "backend/api/UserAuthApi.h"

#include "backend/site/Distribution.h"
#include "backend/store/Secrets.h"
#include "engine/core/Text.h"

namespace Zorvan::Backend {

namespace {

// These numbers go into the answer's "error" member, so they must stay as they are. They mean
// something only together with the endpoint: 1 is a taken account here, a missing user in
// ResetError and bad input in ApiError.
enum class RegisterError { UserAlreadyExists = 1, InvalidArgument = 2, Unexpected = 3 };
enum class ResetError { UserNotExists = 1, InvalidArgument = 2, Unauthenticated = 3 };
enum class VerificationKind { Email = 1, Phone = 2 };

/// Returns the account of a call that sets a password. Returns nothing if either of the two will not do.
std::optional<Account> ReadAccountWithPassword(const ApiCall& call, Account::Kind kind) {
    if (!IsAcceptablePassword(call["password"].AsText())) return std::nullopt;
    return Account::Parse(call[kind == Account::Kind::Email ? "email" : "phone"].AsText(), kind);
}

Answer AnswerDone() { return AnswerJson(Data::Record()); }

} // namespace

void UserAuthApi::AddTo(Api& api) {
    const auto add = [&](const std::string& name, Answer (UserAuthApi::*endpoint)(const ApiCall&)) {
        // The bound function keeps a plain pointer to this object, which must therefore live as
        // long as the Api may call it.
        api.Add("POST", "/UserAuth/" + name, std::bind_front(endpoint, this));
    };
    add("Login", &UserAuthApi::LogIn);
    add("RegisterByPhone", &UserAuthApi::RegisterByPhone);
    add("RegisterByEmail", &UserAuthApi::RegisterByEmail);
    add("SendVerificationCode", &UserAuthApi::SendVerificationCode);
    add("ValidateVerificationCode", &UserAuthApi::ValidateVerificationCode);
    add("ResetPasswordByEmail", &UserAuthApi::ResetPasswordByEmail);
    add("ResetPasswordByPhone", &UserAuthApi::ResetPasswordByPhone);
}

Answer UserAuthApi::LogIn(const ApiCall& call) {
    const std::string& type = call["loginType"].AsText();
    // Where guests are not allowed, "Guest" falls through to the next line and is refused like an
    // unknown type.
    if (type == "Guest" && Distribution::AllowsGuests()) return LogInGuest(call);
    if (type != "Email" && type != "Phone") throw Refusal(ApiError::InvalidInput, "this kind of login is not offered");
    const auto kind = type == "Email" ? Account::Kind::Email : Account::Kind::Phone;
    const std::optional<Account> account = Account::Parse(call["account"].AsText(), kind);
    const std::string& password = call["password"].AsText();
    if (!account || password.empty()) throw Refusal(ApiError::InvalidInput, "expected an account and a password");

    gate.CheckLoginIsOpen(call);
    const std::optional<User> user = book.users.Find(*account);
    if (!user) throw Refusal(ApiError::NotFound, "there is no such user");
    if (!call.passwords.Matches(password, user->passwordHash))
        throw Refusal(ApiError::Unauthenticated, "the password is wrong");
    // Stands after the password check, so only somebody who knows the password learns of the ban
    // and its reason.
    Gate::CheckNotBanned(*user);
    return Login{*user, book.sessions.Begin(user->id)}.ToAnswer();
}

Answer UserAuthApi::LogInGuest(const ApiCall& call) {
    constexpr std::size_t longestCredential = 1024;
    const std::string& credential = call["credential"].AsText();
    // The credential is itself a JSON text. One of more than 1024 bytes is not parsed but counts
    // as an empty value, and so fails the check of the id just as broken JSON does.
    const Data device = credential.size() <= longestCredential ? ParseSecret(credential) : Data();
    const std::string& deviceId = device["UniqueId"].AsText();
    if (deviceId.empty()) throw Refusal(ApiError::InvalidInput, "expected the id of a device");

    gate.CheckLoginIsOpen(call);
    std::optional<User> user = book.users.FindGuest(deviceId);
    // Has to be noted before the user is filled in below, since the reply says whether the guest
    // is new.
    const bool isNew = !user;
    if (isNew) {
        // Asked only for a new device, so guests who are already known can log in while
        // registration is closed.
        const Content::Switch registration = content.GetRegistration(call.GetLanguage());
        if (!registration.isOpen)
            throw Refusal(ApiError::RegistrationClosed, "registration is closed").Showing(registration.denyMessage);
        user = book.users.AddGuest(deviceId);
    }
    Gate::CheckNotBanned(*user);
    return Login{*user, book.sessions.Begin(user->id)}.ToAnswer(isNew);
}

Account UserAuthApi::CheckRegistration(const ApiCall& call, Account::Kind kind) const {
    const std::optional<Account> account = ReadAccountWithPassword(call, kind);
    if (!account) throw Refusal(RegisterError::InvalidArgument, "the account or the password has the wrong form");
    const Content::Switch registration = content.GetRegistration(call.GetLanguage());
    if (!registration.isOpen)
        throw Refusal(RegisterError::Unexpected, "registration is closed").Showing(registration.denyMessage);
    // Users::Add needs a free account, and this check runs in the same transaction as the Add of
    // RegisterByPhone.
    if (book.users.Find(*account)) throw Refusal(RegisterError::UserAlreadyExists, "the account is taken");
    return *account;
}

Answer UserAuthApi::RegisterByPhone(const ApiCall& call) {
    const Account account = CheckRegistration(call, Account::Kind::Phone);
    if (!book.codes.Check(account, call["verification_code"].AsText()))
        throw Refusal(RegisterError::InvalidArgument, "the code is not valid");
    // On the first run the next line throws a Missing, which undoes this as well. The second run
    // therefore finds the code still valid and uses it up for good.
    book.codes.UseUp(account);
    const User user = book.users.Add(account, call.passwords.Hash(call["password"].AsText()));
    return Login{user, book.sessions.Begin(user.id)}.ToAnswer(true);
}

Answer UserAuthApi::RegisterByEmail(const ApiCall& call) {
    // The check is an argument, so it is done before SendLink makes a hash or stores anything. No
    // user is added here, and the reply has no session.
    SendLink(call, CheckRegistration(call, Account::Kind::Email), Link::Purpose::Register,
             "Open this link within an hour to finish your registration:");
    return AnswerDone();
}

Answer UserAuthApi::SendVerificationCode(const ApiCall& call) {
    const std::optional<Account> account = Account::Parse(call["account"].AsText());
    const bool isEmail = account && account->kind == Account::Kind::Email;
    const auto fittingType = static_cast<int>(isEmail ? VerificationKind::Email : VerificationKind::Phone);
    // An address needs type 1 and a phone number type 2. An address with type 2 is refused, and so
    // is a type that is not an integer.
    if (!account || !call["type"].IsInteger() || call["type"].AsInteger() != fittingType)
        throw Refusal(ApiError::InvalidInput, "expected an account of the given type");

    if (const std::int64_t seconds = book.codes.GetWaitingTime(*account); seconds > 0) {
        // Returned and not thrown, since a Refusal has no place for the Retry-After header.
        Answer answer = Refusal(ApiError::RateLimited, "an account gets one code a minute", 429).ToAnswer();
        answer.headers.push_back(Concat("Retry-After: ", seconds));
        return answer;
    }
    const std::string text = "Your verification code is valid for ten minutes:\n" + book.codes.Issue(*account);
    // The message leaves only after the code is stored, so nobody gets a code that the database
    // does not know.
    call.afterwards.push_back(outbox.Prepare(*account, text));
    return AnswerDone();
}

Answer UserAuthApi::ValidateVerificationCode(const ApiCall& call) {
    const std::optional<Account> account = Account::Parse(call["account"].AsText());
    // The code is only checked and not used up, so that it still serves for the registration or
    // reset that follows.
    if (!account || !book.codes.Check(*account, call["code"].AsText()))
        throw Refusal(ApiError::InvalidInput, "the code is not valid");
    return AnswerDone();
}

Account UserAuthApi::CheckReset(const ApiCall& call, Account::Kind kind) const {
    const std::optional<Account> account = ReadAccountWithPassword(call, kind);
    if (!account) throw Refusal(ResetError::InvalidArgument, "the account or the password has the wrong form");
    if (!book.users.Find(*account)) throw Refusal(ResetError::UserNotExists, "there is no such user");
    return *account;
}

Answer UserAuthApi::ResetPasswordByEmail(const ApiCall& call) {
    SendLink(call, CheckReset(call, Account::Kind::Email), Link::Purpose::ResetPassword,
             "Open this link within an hour to confirm your new password:");
    return AnswerDone();
}

Answer UserAuthApi::ResetPasswordByPhone(const ApiCall& call) {
    const Account account = CheckReset(call, Account::Kind::Phone);
    if (!book.codes.Check(account, call["code"].AsText()))
        throw Refusal(ResetError::Unauthenticated, "the code is not valid");
    book.codes.UseUp(account);
    // The user can be taken without a check, because CheckReset has found the same account in this
    // transaction. The hash may throw a Missing here, which undoes the use of the code above.
    book.ChangePassword(book.users.Find(account)->id, call.passwords.Hash(call["password"].AsText()),
                        HashSecret(call.GetToken()));
    return AnswerDone();
}

void UserAuthApi::SendLink(const ApiCall& call, const Account& account, Link::Purpose purpose,
                           const std::string& invitation) {
    // The link keeps the hash and not the password. The first run ends here with a Missing, before
    // a link is added or a message queued, so the repeated run leaves just one of each.
    const Link link{purpose, account.text, call.passwords.Hash(call["password"].AsText()), HashSecret(call.GetToken())};
    const std::string text = invitation + "\n" + pages.GetConfirmationAddress(book.links.Add(link));
    call.afterwards.push_back(outbox.Prepare(account, text));
}

} // namespace Zorvan::Backend
