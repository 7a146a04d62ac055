/*
 * Splits the body of an enumeration at its commas into names and values.
 */
#include "engine/core/NamedEnum.h"

#include <algorithm>

#include "engine/core/Text.h"

namespace Zorvan::Detail {

std::vector<EnumName<std::int32_t>> ParseEnumerators(std::string_view body) {
    std::vector<EnumName<std::int32_t>> members;
    for (std::int32_t value = 0; !body.empty(); ++value) {
        const std::string_view member = body.substr(0, body.find(','));
        // The last member has no comma after it, so the minimum keeps the cut within the text.
        body.remove_prefix(std::min(member.size() + 1, body.size()));
        const std::size_t sign = member.find('=');
        // Counting goes on from here: "Red = 1, Green, Blue = 7" gives 1, 2 and 7.
        if (sign != std::string_view::npos) value = std::stoi(std::string(member.substr(sign + 1)));
        members.push_back({Trim(member.substr(0, sign)), value});
    }
    return members;
}

} // namespace Zorvan::Detail
