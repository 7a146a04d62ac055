#pragma once

#include <string>
#include <string_view>

#include "engine/core/DateTime.h"

namespace Zorvan {

/// A language, usually with the region where it is spoken, as in "de-DE", "zh-Hans" or plain "en".
class Culture {
public:
    /// Takes a language tag or the name of a system locale ("zh_CN.UTF-8"). The C locale and an empty name give the
    /// culture that belongs to no place: its language is "iv".
    explicit Culture(std::string_view name = {});
    /// The one that the player has set for this machine.
    static Culture OfMachine();

    /// The language tag; empty for the culture that belongs to no place.
    const std::string& GetName() const { return name; }
    /// The ISO 639-1 code of two letters.
    const std::string& GetLanguage() const { return language; }
    /// The ISO 3166 code of two letters; "001", the world, when no region is named.
    const std::string& GetRegion() const { return region; }
    /// Written in the traditional Chinese script.
    bool IsTraditionalChinese() const;
    /// A language without a region.
    bool IsNeutral() const { return isNeutral; }

    /// Date and time as they are written by default: "1/31/2024 1:05:06 PM" in English, "2024-01-31 13:05:06"
    /// elsewhere.
    std::string ToText(const DateTime& time) const;

    bool operator==(const Culture& other) const { return name == other.name; }

private:
    std::string name, language = "iv", region = "001";
    bool isNeutral = false;
};

} // namespace Zorvan
