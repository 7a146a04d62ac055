#pragma once

#include <string>

namespace Zorvan::Game::Earlier {

/// What the player owns, as the running game has it at home.
class Belongings {
public:
    /// Returns a line for people.
    static std::string Tell();
    /// Returns a line for every role, ware, counter and entry of the history, to compare with those of another time.
    /// Wisdom is left out, since it grows by itself.
    static std::string List();
};

} // namespace Zorvan::Game::Earlier
