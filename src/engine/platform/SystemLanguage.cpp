/*
 * Maps languages to their names and cultures to languages through one table. Both functions search
 * it from the top, so the first matching entry wins.
 */
#include "engine/platform/SystemLanguage.h"

#include "engine/platform/Culture.h"

namespace Zorvan {

namespace {

struct Entry {
    SystemLanguage language;
    std::string_view name;
    /// The ISO 639-1 code of the language. Empty if ToSystemLanguage never finds the language by its code.
    std::string_view code;
};

constexpr Entry entries[] = {
    {SystemLanguage::Unknown, "Unknown", ""},
    {SystemLanguage::Arabic, "Arabic", "ar"},
    {SystemLanguage::Chinese, "Chinese", ""},
    {SystemLanguage::ChineseSimplified, "ChineseSimplified", "zh"},
    {SystemLanguage::ChineseTraditional, "ChineseTraditional", ""},
    {SystemLanguage::English, "English", "en"},
    {SystemLanguage::French, "French", "fr"},
    {SystemLanguage::German, "German", "de"},
    {SystemLanguage::Indonesian, "Indonesian", "id"},
    {SystemLanguage::Japanese, "Japanese", "ja"},
    {SystemLanguage::Korean, "Korean", "ko"},
    {SystemLanguage::Persian, "Persian", "fa"},
    {SystemLanguage::Polish, "Polish", "pl"},
    {SystemLanguage::Portuguese, "Portuguese", "pt"},
    {SystemLanguage::Russian, "Russian", "ru"},
    {SystemLanguage::Spanish, "Spanish", "es"},
    {SystemLanguage::Thai, "Thai", "th"},
    {SystemLanguage::Vietnamese, "Vietnamese", "vi"},
};

} // namespace

std::string_view GetName(SystemLanguage language) {
    for (const Entry& entry : entries)
        if (entry.language == language) return entry.name;
    // Reached only for a value that has no entry in the table.
    return "Unknown";
}

SystemLanguage ToSystemLanguage(const Culture& culture) {
    // Must come before the search by code, because both scripts share the code "zh". "zh-TW" is
    // answered here, while "zh-CN" goes on to the table and gives ChineseSimplified.
    if (culture.IsTraditionalChinese()) return SystemLanguage::ChineseTraditional;
    for (const Entry& entry : entries)
        if (entry.code == culture.GetLanguage()) return entry.language;
    // Languages without an entry end here, and so does the invariant culture, whose code "iv" is
    // not in the table.
    return SystemLanguage::Unknown;
}

} // namespace Zorvan
