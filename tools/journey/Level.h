#pragma once

#include <compare>
#include <string>

namespace Zorvan::Game {

/// A level of the dungeon, both numbers counted from 0.
struct Level {
    int main = 0, sub = 0;

    auto operator<=>(const Level&) const = default;
    /// As the player counts: "1.1" is the first.
    std::string GetName() const { return std::to_string(main + 1) + "." + std::to_string(sub + 1); }
};

} // namespace Zorvan::Game
