#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace Zorvan {

/// A globally unique id, written as 36 characters in lower case.
struct Guid {
    std::array<std::uint8_t, 16> bytes{};

    static Guid New();
    /// Parses an id of 36 characters. Returns an id of zeros if the text is anything else.
    static Guid Parse(std::string_view text);
    std::string ToString() const;
    bool IsEmpty() const { return *this == Guid(); }
    auto operator<=>(const Guid&) const = default;
};

} // namespace Zorvan
