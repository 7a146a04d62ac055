#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/EnumName.h"

/// Declares an enumeration whose values can be converted to and from their names. JSON, NameOf and FindNamed use these
/// names. Values must be written as plain decimal numbers.
///
///     ZORVAN_NAMED_ENUM(Color, Red = 1, Green, Blue = 7);
#define ZORVAN_NAMED_ENUM(Name, ...) ZORVAN_NAMED_ENUM_OF(Name, std::int32_t, __VA_ARGS__)

/// Declares an enumeration as ZORVAN_NAMED_ENUM does, but with the given underlying type. The names are never freed,
/// because a thread may still read a reply while main returns.
#define ZORVAN_NAMED_ENUM_OF(Name, Type, ...)                                                    \
    enum class Name : Type;                                                                      \
    inline const auto& NamesOf(Name) {                                                           \
        static const auto& names = *new auto(::Zorvan::Detail::NameMembers<Name>(#__VA_ARGS__)); \
        return names;                                                                            \
    }                                                                                            \
    enum class Name : Type { __VA_ARGS__ }

namespace Zorvan {

namespace Detail {

/// Reads names and values from the text between the braces of an enumeration. The returned names point into this text.
std::vector<EnumName<std::int32_t>> ParseEnumerators(std::string_view body);

template<class E> std::vector<EnumName<E>> NameMembers(std::string_view body) {
    std::vector<EnumName<E>> names;
    for (const auto& [name, value] : ParseEnumerators(body)) names.push_back({name, static_cast<E>(value)});
    return names;
}

} // namespace Detail

/// Returns true if the enumeration's value has a name.
template<class E> bool HasName(E value) {
    return std::ranges::any_of(NamesOf(value), [value](const auto& member) { return member.value == value; });
}

/// Returns the name of an enumeration's value, or the number if the value has no name.
template<class E> std::string NameOf(E value) {
    for (const auto& member : NamesOf(value))
        if (member.value == value) return std::string(member.name);
    return std::to_string(static_cast<std::int64_t>(value));
}

/// Returns the enumeration's value with this exact name, or nullopt. Letter case matters here, unlike in JSON.
template<class E> std::optional<E> FindNamed(std::string_view name) {
    for (const auto& member : NamesOf(E()))
        if (member.name == name) return member.value;
    return std::nullopt;
}

} // namespace Zorvan
