#pragma once

#include <string_view>

namespace Zorvan {

class Culture;

/// The languages by which the machine and the game name what they speak. "Chinese" leaves the script open.
enum class SystemLanguage {
    Unknown,
    Arabic,
    Chinese,
    ChineseSimplified,
    ChineseTraditional,
    English,
    French,
    German,
    Indonesian,
    Japanese,
    Korean,
    Persian,
    Polish,
    Portuguese,
    Russian,
    Spanish,
    Thai,
    Vietnamese
};

/// The member's own name: "ChineseSimplified".
std::string_view GetName(SystemLanguage language);
SystemLanguage ToSystemLanguage(const Culture& culture);

} // namespace Zorvan
