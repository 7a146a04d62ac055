#pragma once

#include <optional>
#include <string>

#include "backend/accounts/AccountBook.h"
#include "backend/site/Content.h"
#include "backend/store/Database.h"
#include "backend/web/Message.h"

namespace Zorvan::Backend {

/// What a player opens in the browser: confirmation links, agreements and the questionnaire. These go over plain HTTP,
/// since a browser would warn of the server's certificate.
class Pages {
public:
    /// All addresses begin with the origin: "http://localhost:7233".
    Pages(Database& database, AccountBook& book, const Content& content, std::string origin)
        : database(database), book(book), content(content), origin(std::move(origin)) {}

    std::string GetConfirmationAddress(const std::string& token) const;
    std::string GetAgreementAddress(std::size_t index, const std::string& language) const;
    std::string GetQuestionnaireAddress() const;

    /// Returns nothing for a request that is for no page.
    std::optional<Answer> Serve(const Request& request);

private:
    Database& database;
    AccountBook& book;
    const Content& content;
    std::string origin;

    Answer Confirm(const std::string& token, const std::string& language);
    Answer ConfirmRegistration(const Link& link, const Account& account, const std::string& language);
    Answer ConfirmReset(const Link& link, const Account& account);
    std::optional<Answer> ShowAgreement(const std::string& path) const;
};

} // namespace Zorvan::Backend
