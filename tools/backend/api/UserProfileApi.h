#pragma once

#include "backend/api/Api.h"
#include "backend/api/Gate.h"

namespace Zorvan::Backend {

/// The endpoints that need a session: its token, the user's profile, changes to it, and the logout.
class UserProfileApi {
public:
    UserProfileApi(AccountBook& book, const Content& content) : book(book), gate(book, content) {}

    void AddTo(Api& api);

private:
    AccountBook& book;
    Gate gate;

    Answer Update(const ApiCall& call);
    void ChangeAccount(const User& user, const std::optional<Account>& account, const std::string& code);
    void ChangePassword(const Login& login, const ApiCall& call);
    void UseCode(const Account& receiver, const std::string& code);
};

} // namespace Zorvan::Backend
