#pragma once

#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <type_traits>

namespace Quorlimend::Net::NetData {

template<std::size_t Size> using UnsignedOf = std::conditional_t<
    Size == 1, std::uint8_t,
    std::conditional_t<Size == 2, std::uint16_t, std::conditional_t<Size == 4, std::uint32_t, std::uint64_t>>>;

/// The bytes of a number, lowest first, as they go over the wire on every machine.
template<class Number> std::array<std::uint8_t, sizeof(Number)> ToWire(Number value) {
    const auto bits = std::bit_cast<UnsignedOf<sizeof(Number)>>(value);
    std::array<std::uint8_t, sizeof(Number)> bytes;
    for (std::size_t i = 0; i < bytes.size(); ++i) bytes[i] = static_cast<std::uint8_t>(bits >> (8 * i));
    return bytes;
}

template<class Number> Number FromWire(const std::array<std::uint8_t, sizeof(Number)>& bytes) {
    using Bits = UnsignedOf<sizeof(Number)>;
    Bits bits = 0;
    for (std::size_t i = 0; i < bytes.size(); ++i)
        bits = static_cast<Bits>(bits | static_cast<Bits>(bytes[i]) << (8 * i));
    return std::bit_cast<Number>(bits);
}

} // namespace Quorlimend::Net::NetData
