/*
 * Serves the pages for confirmations, agreements and a questionnaire, and makes the addresses that
 * lead to them. Serve picks the page by its path and returns nothing for other requests. A
 * confirmation trades its token for the stored link, whose purpose decides between a new account
 * and a new password. The agreements come from content.json, and MakePage wraps each text in the
 * same HTML.
 */
#include "backend/site/Pages.h"

#include "engine/core/Text.h"

namespace Zorvan::Backend {

namespace {

constexpr std::string_view ConfirmationPath = "/confirm/", AgreementPath = "/agreements/",
                           QuestionnairePath = "/questionnaire";

// The ampersand goes first, since the other two replacements bring in ampersands of their own that
// must stay.
std::string EscapeHtml(const std::string& text) {
    return Replace(Replace(Replace(text, "&", "&amp;"), "<", "&lt;"), ">", "&gt;");
}

/// Each line of the text becomes a paragraph.
Answer MakePage(const std::string& title, const std::string& text, int status = 200) {
    constexpr std::string_view page = R"(<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>{0} - Zorvan</title>
</head>
<body style="max-width: 36em; margin: 4em auto; padding: 0 1em; font: 18px/1.5 sans-serif">
<h1>{0}</h1>
<p>{1}</p>
</body>
</html>
)";
    // Escaping comes before the line breaks become paragraphs, or the new tags would show as text.
    return {.status = status,
            .body = Format(page, EscapeHtml(title), Replace(EscapeHtml(text), "\n", "</p>\n<p>")),
            .headers = {"Content-Type: text/html; charset=utf-8", "Cache-Control: no-store"}};
}

} // namespace

std::string Pages::GetConfirmationAddress(const std::string& token) const {
    return Concat(origin, ConfirmationPath, token);
}

// Addresses count from 1, so the first agreement in en ends in /en/1.
std::string Pages::GetAgreementAddress(std::size_t index, const std::string& language) const {
    return Concat(origin, AgreementPath, language, "/", index + 1);
}

std::string Pages::GetQuestionnaireAddress() const { return Concat(origin, QuestionnairePath); }

std::optional<Answer> Pages::Serve(const Request& request) {
    if (request.method != "GET") return std::nullopt;
    const std::string path = request.GetResource();
    // Taking the link and changing the account belong to one transaction.
    if (path.starts_with(ConfirmationPath))
        return database.InTransaction(
            [&] { return Confirm(path.substr(ConfirmationPath.size()), request.GetLanguage()); });
    if (path.starts_with(AgreementPath)) return ShowAgreement(path);
    if (path == QuestionnairePath)
        return MakePage("Questionnaire", "This server has no questions for you.\n"
                                         "Its content.json can name the page of a real questionnaire.");
    return std::nullopt;
}

Answer Pages::Confirm(const std::string& token, const std::string& language) {
    const std::optional<Link> link = book.links.Take(token);
    if (!link)
        return MakePage("This link does not work", "A link works once, and for an hour. Ask the game for a new one.",
                        404);
    // value() relies on the link holding an address that Account can parse.
    const Account account = Account::Parse(link->email).value();
    return link->purpose == Link::Purpose::Register ? ConfirmRegistration(*link, account, language)
                                                    : ConfirmReset(*link, account);
}

Answer Pages::ConfirmRegistration(const Link& link, const Account& account, const std::string& language) {
    const Content::Switch registration = content.GetRegistration(language);
    // Since the link was made, the owner may have closed registration, or somebody may have taken
    // the address.
    if (!registration.isOpen) return MakePage("Registration is closed", registration.denyMessage, 403);
    if (book.users.Find(account)) return MakePage("This address is taken", "It already belongs to an account.", 409);
    // The link carries the hash of the password, so the page need not ask for one.
    book.users.Add(account, link.passwordHash);
    return MakePage("Your account is ready", "Go back to the game and log in.");
}

Answer Pages::ConfirmReset(const Link& link, const Account& account) {
    const std::optional<User> user = book.users.Find(account);
    // The account is looked up only now, as it may be gone since the link was made.
    if (!user) return MakePage("There is no such account", "The address no longer belongs to one.", 404);
    book.ChangePassword(user->id, link.passwordHash, link.askingTokenHash);
    return MakePage("Your password is changed", "From now on, log in with the new one.");
}

std::optional<Answer> Pages::ShowAgreement(const std::string& path) const {
    // Serve has tested the prefix, so the two characters after it are taken as the language.
    const std::string language = path.substr(AgreementPath.size(), 2);
    const Data document = content.GetRecord("agreement");
    const std::vector<Data>& agreements = document["agreements"].GetItems();
    // The address of each agreement is compared with the requested one, so no number needs
    // parsing: /en/2 finds index 1, while /en/02 finds nothing.
    for (std::size_t i = 0; i < agreements.size(); ++i)
        if (GetAgreementAddress(i, language) == origin + path)
            return MakePage(Content::Translate(agreements[i]["name"], language),
                            Content::Translate(agreements[i]["text"], language));
    return std::nullopt;
}

} // namespace Zorvan::Backend
