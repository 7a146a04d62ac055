#include "service/common/Localization.h"

#include <array>
#include <charconv>
#include <string_view>

#include "engine/core/Text.h"

namespace Quorlimend::Localize {

namespace {

/// The names of ClientLanguage's members in lower case, in the order of their numbers.
constexpr std::array<std::string_view, 16> clientLanguages = {
    "english", "chinese", "chinesetraditional", "japanese", "russian",   "korean",      "spanish",    "portuguese",
    "french",  "german",  "indonesian",         "polish",   "farsiiran", "arabicegypt", "vietnamese", "thai"};

} // namespace

std::string Localization::GetNetLocalization(const std::string& key, const std::string& language,
                                             const std::string& defaultStr) {
    return localization ? localization->GetNetLocalization(key, language, defaultStr) : defaultStr;
}

std::string Localization::GetErrorCodeLocalization(Net::Err err, const std::string& defaultStr) {
    return localization ? localization->GetErrorCodeLocalization(err, defaultStr) : defaultStr;
}

bool Localization::Import_CSV(const std::string& content, LocalizationUpdateMode mode) {
    return localization && localization->Import_CSV(content, mode);
}

ServerLanguage Localization::ClientLanguage2ServerLanguage(const std::string& clientLanguageString) {
    const std::string_view text = Zorvan::Trim(clientLanguageString);
    const std::string name = Zorvan::ToLower(text);
    for (std::size_t i = 0; i < clientLanguages.size(); ++i)
        if (clientLanguages[i] == name) return static_cast<ServerLanguage>(i);
    std::int32_t number = 0;
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
    const bool isNumber = !text.empty() && problem == std::errc() && end == text.data() + text.size();
    return isNumber ? static_cast<ServerLanguage>(number) : ServerLanguage::En;
}

} // namespace Quorlimend::Localize
