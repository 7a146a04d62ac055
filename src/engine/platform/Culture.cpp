/*
 * Splits a locale name into language and region, and derives the script and the date format from
 * them.
 */
#include "engine/platform/Culture.h"

#include <cstdio>
#include <cstdlib>

#include "engine/core/Text.h"

namespace Zorvan {

Culture::Culture(std::string_view locale) {
    // Removes the encoding and the variant of a locale, which are not needed.
    locale = locale.substr(0, locale.find_first_of(".@"));
    if (locale.empty() || locale == "C" || locale == "POSIX") return;

    // For example, "zh_CN.UTF-8" has become "zh_CN" and now gives the name "zh-CN", the language
    // "zh" and the region "CN".
    name = Replace(std::string(locale), "_", "-");
    const std::vector<std::string> parts = Split(name, '-');
    language = ToLower(parts.front());
    isNeutral = true;
    for (std::size_t i = 1; i < parts.size(); ++i) {
        // A region has two characters, or three that begin with a digit, as in "es-419". In
        // "zh-Hant-TW", the script "Hant" is passed over and "TW" is found.
        const bool isRegion =
            parts[i].size() == 2 || (parts[i].size() == 3 && parts[i][0] >= '0' && parts[i][0] <= '9');
        if (!isRegion) continue;
        region = ToUpper(parts[i]);
        isNeutral = false;
        break;
    }
}

Culture Culture::OfMachine() {
    for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        // An empty variable counts as unset. The value "C" does not: it ends the search with the
        // invariant culture.
        if (value && *value) return Culture(value);
    }
    return Culture();
}

bool Culture::IsTraditionalChinese() const {
    if (language != "zh") return false;
    if (name.find("Hant") != std::string::npos) return true;
    // A named script outweighs the region, so "zh-Hans-HK" is not traditional.
    return name.find("Hans") == std::string::npos && (region == "TW" || region == "HK" || region == "MO");
}

std::string Culture::ToText(const DateTime& time) const {
    if (language != "en") return time.ToString("yyyy-MM-dd HH:mm:ss");
    const DateTime::Parts parts = time.GetParts();
    char text[64];
    // Hour 0 becomes 12 AM, hour 12 becomes 12 PM and hour 13 becomes 1 PM.
    std::snprintf(text, sizeof text, "%d/%d/%d %d:%02d:%02d %s", parts.month, parts.day, parts.year,
                  parts.hour % 12 == 0 ? 12 : parts.hour % 12, parts.minute, parts.second,
                  parts.hour < 12 ? "AM" : "PM");
    return text;
}

} // namespace Zorvan
