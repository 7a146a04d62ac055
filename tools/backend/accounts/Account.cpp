#include "backend/accounts/Account.h"

#include "engine/core/Text.h"

namespace Zorvan::Backend {

std::optional<Account> Account::Parse(std::string_view text) {
    static const Pattern phone(R"(\A1[0-9]{10}\z)");
    static const Pattern email(R"(\A[\w.-]+@(\[([0-9]{1,3}\.){3}|([\w-]+\.)+)([a-zA-Z]{2,63}|[0-9]{1,3})\]?\z)");
    constexpr std::size_t longestAddress = 254;
    if (text.size() > longestAddress) return std::nullopt;
    if (phone.IsMatch(text)) return Account(Kind::Phone, std::string(text));
    if (email.IsMatch(text)) return Account(Kind::Email, ToLower(text));
    return std::nullopt;
}

std::optional<Account> Account::Parse(std::string_view text, Kind kind) {
    const std::optional<Account> account = Parse(text);
    return account && account->kind == kind ? account : std::nullopt;
}

bool IsAcceptablePassword(std::string_view password) {
    static const Pattern whiteSpace(R"(\s)");
    static const Pattern letterAndDigit(R"(\A(?=.*[a-zA-Z])(?=.*[0-9]))");
    static const Pattern bothCasesAndSymbol(R"(\A(?=.*[a-z])(?=.*[A-Z])(?=.*[!-/:-@\[\]-`{-~]))");
    const std::size_t length = Utf16Length(password);
    if (length < 8 || length > 32 || whiteSpace.IsMatch(password)) return false;
    return letterAndDigit.IsMatch(password) || bothCasesAndSymbol.IsMatch(password);
}

} // namespace Zorvan::Backend
