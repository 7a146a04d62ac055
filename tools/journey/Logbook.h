#pragma once

#include <string>

namespace Zorvan::Game {

/// The frame of a program that plays by itself: it gives the game saves of its own and a seed, numbers the stations
/// that are reached, and says how all has ended.
class Logbook {
public:
    static void Open(int seed);
    /// Prints a line, and returns its number.
    static int Note(const std::string& station);
    /// Ends the game and removes its saves. Returns the exit code, which is 1 after any error line.
    static int Close();
};

} // namespace Zorvan::Game
