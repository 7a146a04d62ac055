#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Zorvan::Detail {

/// A value of an enumeration, with its name in content files. By default, the name in files is the name in the code
/// with a lower-case first letter. An enumeration can choose other names with a function NamesOf beside it:
///
///     constexpr std::array<Detail::EnumName<Blending>, 2> NamesOf(Blending) {
///         return {{{"normal", Blending::Normal}, {"add", Blending::Additive}}};
///     }
template<class E> struct EnumName {
    std::string_view name;
    E value;
};

using EnumNames = std::vector<std::pair<std::string, std::int64_t>>;

/// How many numbers are tried to find the named values of an enumeration: -1 to 126, and then 200, 300 and so on up to
/// 1,000.
constexpr int TriedValueCount = 137;
constexpr int TriedValue(int index) { return index < 128 ? index - 1 : (index - 126) * 100; }

/// Returns a text that lists the values as the compiler spells them: "E::Name" for a value with a name, "(E)7" for any
/// other.
template<auto... Values> const char* SpellValues() { return __PRETTY_FUNCTION__; }
EnumNames ParseEnumNames(std::string_view spelled);

template<class E> EnumNames FindEnumNames() {
    if constexpr (requires { NamesOf(E()); }) {
        EnumNames names;
        for (const auto& entry : NamesOf(E())) names.emplace_back(entry.name, static_cast<std::int64_t>(entry.value));
        return names;
    } else if constexpr (requires { E{0}; }) { // E has a fixed underlying type, so any number is a valid value
        return []<int... Index>(std::integer_sequence<int, Index...>) {
            return ParseEnumNames(SpellValues<static_cast<E>(TriedValue(Index))...>());
        }
        (std::make_integer_sequence<int, TriedValueCount>());
    } else {
        return {};
    }
}

} // namespace Zorvan::Detail
