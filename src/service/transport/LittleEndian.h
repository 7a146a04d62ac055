#pragma once

#include <array>
#include <bit>
#include <cstdint>
#include <cstring>
#include <type_traits>

namespace Quorlimend::Net::NetData {

/// The unsigned integer type with this number of bytes.
template<std::size_t Size> using UnsignedOf = std::conditional_t<
    Size == 1, std::uint8_t,
    std::conditional_t<Size == 2, std::uint16_t, std::conditional_t<Size == 4, std::uint32_t, std::uint64_t>>>;

/// Returns the bytes of a number in the order in which they are sent: lowest byte first, on every machine.
template<class Number> std::array<std::uint8_t, sizeof(Number)> ToWire(Number value) {
    const auto bits = std::bit_cast<UnsignedOf<sizeof(Number)>>(value);
    std::array<std::uint8_t, sizeof(Number)> bytes;
    for (std::size_t i = 0; i < bytes.size(); ++i) bytes[i] = static_cast<std::uint8_t>(bits >> (8 * i));
    return bytes;
}

/// Returns the number whose bytes were received, lowest byte first.
template<class Number> Number FromWire(const std::array<std::uint8_t, sizeof(Number)>& bytes) {
    using Bits = UnsignedOf<sizeof(Number)>;
    Bits bits = 0;
    for (std::size_t i = 0; i < bytes.size(); ++i)
        bits = static_cast<Bits>(bits | static_cast<Bits>(bytes[i]) << (8 * i));
    return std::bit_cast<Number>(bits);
}

} // namespace Quorlimend::Net::NetData
