#pragma once

#include "backend/accounts/Outbox.h"
#include "backend/api/Api.h"
#include "backend/api/Gate.h"
#include "backend/site/Pages.h"

namespace Zorvan::Backend {

/// The endpoints for people who are not logged in: login, registration, verification codes and password resets.
class UserAuthApi {
public:
    UserAuthApi(AccountBook& book, const Content& content, const Outbox& outbox, const Pages& pages)
        : book(book), content(content), outbox(outbox), pages(pages), gate(book, content) {}

    void AddTo(Api& api);

private:
    AccountBook& book;
    const Content& content;
    const Outbox& outbox;
    const Pages& pages;
    Gate gate;

    Answer LogIn(const ApiCall& call);
    Answer LogInGuest(const ApiCall& call);
    Answer RegisterByPhone(const ApiCall& call);
    Answer RegisterByEmail(const ApiCall& call);
    Answer SendVerificationCode(const ApiCall& call);
    Answer ValidateVerificationCode(const ApiCall& call);
    Answer ResetPasswordByEmail(const ApiCall& call);
    Answer ResetPasswordByPhone(const ApiCall& call);

    /// Returns the account that a registration asks for, if it may be made with the call's password.
    Account CheckRegistration(const ApiCall& call, Account::Kind kind) const;
    /// Returns the account that a reset is for, if it exists and may have the call's password.
    Account CheckReset(const ApiCall& call, Account::Kind kind) const;
    void SendLink(const ApiCall& call, const Account& account, Link::Purpose purpose, const std::string& invitation);
};

} // namespace Zorvan::Backend
