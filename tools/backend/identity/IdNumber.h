#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/DateTime.h"

namespace Zorvan::Backend {

/// The number of a Chinese resident's ID card: six digits of the region, the date of birth, three digits of a serial
/// number and a check character. The old form has a year of two digits and no check character.
struct IdNumber {
    std::string text; ///< Holds the form of 18 characters, with a capital X.
    int region = 0;
    int birthDate = 0; ///< 20120601 is 1 June 2012.

    /// Takes both forms. Returns nothing if the province, the date or the check character is wrong, and for somebody
    /// who is not born yet.
    static std::optional<IdNumber> Parse(std::string_view text);
    /// Returns the last character of a number, from the 17 digits before it.
    static char GetCheckCharacter(std::string_view digits);
};

/// Returns the midnight at which a date such as 20120601 begins.
DateTime ToMidnight(int date);

} // namespace Zorvan::Backend
