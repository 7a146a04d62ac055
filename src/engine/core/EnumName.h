#pragma once

#include <array>
#include <string_view>

namespace Zorvan::Detail {

/// A value of an enumeration with the name that content may use for it. An enumeration lists its names in a function
/// that is found by its type:
///
///     constexpr std::array<Detail::EnumName<Blending>, 2> NamesOf(Blending) {
///         return {{{"normal", Blending::Normal}, {"additive", Blending::Additive}}};
///     }
template<class E> struct EnumName {
    std::string_view name;
    E value;
};

} // namespace Zorvan::Detail
