#pragma once

#include "backend/accounts/AccountBook.h"
#include "backend/api/ApiCall.h"
#include "backend/site/Content.h"

namespace Zorvan::Backend {

/// A user who has come in, with the session that lets them.
struct Login {
    User user;
    Session session;

    /// Returns the reply to a login, and to each request that ends like one.
    Answer ToAnswer(bool isNewUser = false) const;
};

/// Decides who may come in. Each check throws a Refusal.
class Gate {
public:
    Gate(AccountBook& book, const Content& content) : book(book), content(content) {}

    void CheckLoginIsOpen(const ApiCall& call) const;
    static void CheckNotBanned(const User& user);
    /// Returns who the call's token stands for, even if they may not play.
    Login Identify(const ApiCall& call) const;
    /// Returns who the call's token stands for, if they may play.
    Login Admit(const ApiCall& call) const;

private:
    AccountBook& book;
    const Content& content;
};

} // namespace Zorvan::Backend
