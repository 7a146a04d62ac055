/*
 * Validates account input with plain character searches and regular expressions. The patterns are
 * static locals, so each is built once, on the first call of its method. ValidatePassword runs its
 * checks in a fixed order and stops at the first that fails, with texts looked up by key in
 * Localization.
 */
#include "service/common/RegexUtil.h"

#include "engine/core/Text.h"
#include "service/common/Localization.h"

namespace Quorlimend::Utils {

using Zorvan::Pattern;

namespace {

constexpr std::string_view Digits = "0123456789";
constexpr std::string_view Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz";
constexpr std::string_view Symbols = "`~!@#$%^&*()_+=[{]};:<>|./?,-";

std::string Explain(const char* key, const char* defaultText) {
    return Localize::Localization::GetInstance().GetNetLocalization(key, defaultText);
}

} // namespace

bool RegexUtil::IsPhoneNumber(const std::string& phoneNumber) {
    return phoneNumber.size() == 11 && phoneNumber[0] == '1' &&
           phoneNumber.find_first_not_of(Digits) == std::string::npos;
}

bool RegexUtil::IsEmail(const std::string& email) {
    static const Pattern pattern(R"(^([\w.-]+)@((\[[0-9]{1,3}\.[0-9]{1,3}\.[0-9]{1,3}\.)|(([\w-]+\.)+)))"
                                 R"(([a-zA-Z]{2,63}|[0-9]{1,3})(\]?)$)");
    return pattern.IsMatch(email);
}

bool RegexUtil::IsSixNumber(const std::string& number) {
    static const Pattern pattern("^[0-9]{6}$");
    return pattern.IsMatch(number);
}

std::string RegexUtil::EmailToLowerCase(const std::string& email) {
    const std::size_t at = email.rfind('@');
    if (at == std::string::npos || at == 0) return email;
    return email.substr(0, at) + Zorvan::ToLower(std::string_view(email).substr(at));
}

bool RegexUtil::ValidatePassword(const std::string& password, std::string& ErrorMessage) {
    static const Pattern somethingVisible("\\S");
    ErrorMessage.clear();
    // An empty password fails here too, since it has no visible character. It gets the message
    // about spaces, not the one about length.
    if (!somethingVisible.IsMatch(password) || password.find(' ') != std::string::npos) {
        ErrorMessage = Explain("cloudsave/password_cannot_contain_blank", "密码不可包含空格");
        return false;
    }
    // Counts UTF-16 units, so a character outside the Basic Multilingual Plane, such as an emoji,
    // counts as two.
    const std::size_t length = Zorvan::Utf16Length(password);
    if (length < 6) {
        ErrorMessage = Explain("cloudsave/pass_short", "密码长度过短，至少需要6位");
        return false;
    }
    if (length > 32) {
        ErrorMessage = Explain("cloudsave/pass_long", "密码长度过长，不能超过32位");
        return false;
    }
    if (password.find('\n') != std::string::npos) return false;

    // Counts groups, not characters: "abc123" gives 2 and passes, "abcdef" gives 1 and fails.
    int kinds = 0;
    for (const std::string_view kind : {Digits, Letters, Symbols})
        if (password.find_first_of(kind) != std::string::npos) ++kinds;
    if (kinds >= 2) return true;
    ErrorMessage = Explain("cloudsave/password_content_rule", "密码请包含数字，字母，符号至少2种以上元素");
    return false;
}

} // namespace Quorlimend::Utils
