/*
 * Turns the text of an ID number into its full form of 18 characters. Parse matches the form,
 * completes an old number, and only then compares the check character and tests the date.
 */
#include "backend/identity/IdNumber.h"

#include <chrono>

#include "engine/core/Assert.h"
#include "engine/core/Text.h"

namespace Zorvan::Backend {

namespace {

bool IsDateOfBirth(int date) {
    using namespace std::chrono;
    const year_month_day parts{year(date / 10000), month(date / 100 % 100), day(date % 100)};
    // ok() turns down dates such as 30 February before ToMidnight sees them; today still counts.
    return parts.ok() && parts.year() >= year(1900) && ToMidnight(date) <= DateTime::Now();
}

} // namespace

std::optional<IdNumber> IdNumber::Parse(std::string_view text) {
    static const Pattern form(
        R"(\A(1[1-5]|2[1-3]|3[1-7]|4[1-6]|5[0-4]|6[1-5]|71|8[12]|91)[0-9]{13}([0-9]{2}[0-9xX])?\z)");
    if (!form.IsMatch(text)) return std::nullopt;
    std::string full = ToUpper(text);
    // An old 900307 becomes 19900307, which makes 17 digits, the length that GetCheckCharacter
    // insists on.
    if (full.size() == 15) {
        full.insert(6, "19");
        full += GetCheckCharacter(full);
    }
    const IdNumber number{full, std::stoi(full.substr(0, 6)), std::stoi(full.substr(6, 8))};
    if (full.back() != GetCheckCharacter(full.substr(0, 17)) || !IsDateOfBirth(number.birthDate)) return std::nullopt;
    return number;
}

char IdNumber::GetCheckCharacter(std::string_view digits) {
    ZORVAN_ASSERT(digits.size() == 17);
    // ISO 7064, MOD 11-2: each digit weighs twice as much as the next one.
    int remainder = 0;
    // The remainder stays between 0 and 10 and picks a character of the table; 2 gives X.
    for (const char digit : digits) remainder = (remainder + digit - '0') * 2 % 11;
    return "10X98765432"[remainder];
}

DateTime ToMidnight(int date) {
    return DateTime::FromParts({.year = date / 10000, .month = date / 100 % 100, .day = date % 100});
}

} // namespace Zorvan::Backend
