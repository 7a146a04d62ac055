#pragma once

#include <string>
#include <string_view>

#include "engine/core/DateTime.h"

namespace Zorvan {

/// A language, which may have a region or a script, such as "de-DE", "zh-Hans" or "en".
class Culture {
public:
    /// Accepts a language tag, or the name of a system locale such as "zh_CN.UTF-8". An empty name and the locale "C"
    /// give the invariant culture, which stands for no language. Its GetLanguage returns "iv".
    explicit Culture(std::string_view name = {});
    /// Returns the culture that the player has set for this machine.
    static Culture OfMachine();

    /// Returns the language tag, which is empty for the invariant culture.
    const std::string& GetName() const { return name; }
    /// Returns the language as an ISO 639-1 code of two letters.
    const std::string& GetLanguage() const { return language; }
    /// Returns the region as an ISO 3166 code of two letters, or "001" for the whole world if there is no region.
    const std::string& GetRegion() const { return region; }
    /// Returns true for Chinese in the traditional script.
    bool IsTraditionalChinese() const;
    /// Returns true if there is a language but no region.
    bool IsNeutral() const { return isNeutral; }

    /// Returns a date and time in the usual form of the language: "1/31/2024 1:05:06 PM" in English, and "2024-01-31
    /// 13:05:06" in all others.
    std::string ToText(const DateTime& time) const;

    bool operator==(const Culture& other) const { return name == other.name; }

private:
    std::string name, language = "iv", region = "001";
    bool isNeutral = false;
};

} // namespace Zorvan
