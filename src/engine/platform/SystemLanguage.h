#pragma once

#include <string_view>

namespace Zorvan {

class Culture;

/// The languages that a machine or the game can have. `Chinese` stands for Chinese in an unknown script.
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

/// Returns the name of the enumerator, such as "ChineseSimplified".
std::string_view GetName(SystemLanguage language);
SystemLanguage ToSystemLanguage(const Culture& culture);

} // namespace Zorvan
