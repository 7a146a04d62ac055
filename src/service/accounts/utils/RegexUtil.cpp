#include "service/accounts/utils/RegexUtil.h"

#include "service/accounts/texts/Localization.h"
#include "service/config/SdkConfigManager.h"

namespace Quorlimend::Services::Accounts::Utils {

using Localize::Translate;
using Zorvan::Pattern;

namespace {

constexpr std::size_t ShortestNewPassword = 8, LongestNewPassword = 32;

bool HasRequiredCharacters(const std::string& password, bool isComplex) {
    static const Pattern simple("^(?=.*[a-zA-Z])(?=.*[0-9])");
    // The last group of characters contains the digits and all ASCII symbols except the backslash.
    static const Pattern complex(R"(^(?=.*[a-z])(?=.*[A-Z])(?=.*[!-@\[\]-`{-~]))");
    return (isComplex ? complex : simple).IsMatch(password);
}

} // namespace

bool RegexUtil::WantsComplexPasswords() {
    const auto config = DuveRed::Config::SdkConfigManager::GetGameConfig();
    return config && config->Distro.AdditionalRules && config->Distro.AdditionalRules->UseComplexPasswordCheck;
}

bool RegexUtil::ValidatePassword(const std::string& userInput, std::string& ErrorMessage) {
    static const Pattern blank(R"(\s)");
    const bool isComplex = WantsComplexPasswords();
    const std::size_t length = Zorvan::Utf16Length(userInput);
    if (length < ShortestNewPassword || !HasRequiredCharacters(userInput, isComplex)) {
        ErrorMessage = isComplex ? Translate("account/password_special_invalid",
                                             "密码不少于八个字符，必须包含大小写字母，并包含数字或特殊字符")
                                 : Translate("account/password_len_invalid", "密码不少于八个字符，必须包含字母和数字");
    } else if (length > LongestNewPassword) {
        ErrorMessage = Translate("cloudsave/pass_long", "密码长度过长，不能超过32位");
    } else if (blank.IsMatch(userInput)) {
        ErrorMessage = Translate("cloudsave/password_cannot_contain_blank", "密码格式错误，请确保密码中不含空格");
    } else {
        ErrorMessage.clear();
    }
    return ErrorMessage.empty();
}

} // namespace Quorlimend::Services::Accounts::Utils
