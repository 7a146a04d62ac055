#pragma once

#include <cstdint>
#include <string_view>

namespace Zorvan {

/// Returns the hash by which code refers to a state or parameter of an animator. It is never 0.
constexpr int HashName(std::string_view name) {
    std::uint32_t hash = 2166136261u;
    for (const char c : name) hash = (hash ^ static_cast<unsigned char>(c)) * 16777619u;
    return hash ? static_cast<int>(hash) : 1;
}

} // namespace Zorvan
