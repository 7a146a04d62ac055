/*
 * Leads from a call's token to its session and from there to the user, and refuses those who may
 * not play. Identify only finds out who calls; Admit adds the checks of the login switch and of a
 * ban. The Login they return can then write the reply.
 */
#include "backend/api/Gate.h"

namespace Zorvan::Backend {

Answer Login::ToAnswer(bool isNewUser) const {
    // An address gets into the table only through a link or a code that was sent to it.
    Data profile =
        MakeRecord({{"id", user.id}, {"createdAt", user.createdAt}, {"isEmailValidated", !user.email.empty()}});
    if (!user.email.empty()) profile.Set("email", user.email);
    if (!user.phone.empty()) profile.Set("phone", user.phone);
    return AnswerJson(MakeRecord({
        {"session", MakeRecord({{"uid", user.id}, {"token", session.token}, {"expire", session.expiresAt}})},
        {"user", profile},
        {"player", MakeRecord({{"id", user.id}, {"status", "Active"}, {"betaAccess", true}})},
        {"isNewUser", isNewUser},
    }));
}

void Gate::CheckLoginIsOpen(const ApiCall& call) const {
    const Content::Switch login = content.GetLogin(call.GetLanguage());
    if (!login.isOpen) throw Refusal(ApiError::LoginClosed, "login is closed").Showing(login.denyMessage);
}

void Gate::CheckNotBanned(const User& user) {
    if (!user.banReason) return;
    Refusal refusal(ApiError::Banned, "the user is banned");
    // This replaces all details of the refusal, so the text to show has to be added afterwards.
    refusal.details = MakeRecord({{"uid", std::to_string(user.id)}, {"reason", *user.banReason}});
    throw refusal.Showing(*user.banReason);
}

Login Gate::Identify(const ApiCall& call) const {
    const std::optional<Session> session = book.sessions.Find(call.GetToken());
    // A session whose user has no row counts as no session, and gets the same 401.
    const std::optional<User> user = session ? book.users.Find(session->userId) : std::nullopt;
    if (!user) throw Refusal(ApiError::Unauthenticated, "the token is not valid", 401);
    return {*user, *session};
}

Login Gate::Admit(const ApiCall& call) const {
    // Comes first, so a bad token gets its 401 even while login is closed.
    const Login login = Identify(call);
    CheckLoginIsOpen(call);
    CheckNotBanned(login.user);
    return login;
}

} // namespace Zorvan::Backend
