#include "engine/core/EnumName.h"

#include <algorithm>
#include <cctype>

namespace Zorvan::Detail {

EnumNames ParseEnumNames(std::string_view spelled) {
    EnumNames names;
    spelled.remove_prefix(spelled.find("Values = ") + 10);
    spelled.remove_suffix(2); // this removes the closing "}]"
    for (int index = 0; !spelled.empty(); ++index) {
        const std::string_view value = spelled.substr(0, spelled.find(", "));
        spelled.remove_prefix(std::min(value.size() + 2, spelled.size()));
        std::string name(value.substr(value.rfind(':') + 1));
        if (name.find(')') != std::string::npos) continue;
        name.front() = static_cast<char>(std::tolower(static_cast<unsigned char>(name.front())));
        // In an enumeration of one byte, tested numbers above 255 wrap around, so that a name can be found twice.
        if (std::none_of(names.begin(), names.end(), [&](const auto& known) { return known.first == name; }))
            names.emplace_back(std::move(name), TriedValue(index));
    }
    return names;
}

} // namespace Zorvan::Detail
