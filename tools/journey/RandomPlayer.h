#pragma once

#include <random>
#include <string>

#include "journey/SimplePlayer.h"

namespace Zorvan::Game {

/// Plays like somebody who does not look: it presses whatever can be pressed, walks anywhere and holds any button.
/// Every so often it plays properly for a while, so that it also gets to what lies deep in a run. Its own random
/// numbers are not those of the game.
class RandomPlayer {
public:
    explicit RandomPlayer(unsigned seed) : random(seed) {}

    /// Throws Stuck when the game has stood still for a long time with nothing to press.
    void PlayFrame();

private:
    std::mt19937 random;
    SimplePlayer proper;
    /// Frames that are left of proper play, and that have passed since there was last something to do.
    int properFrames = 0, idleFrames = 0;

    bool OneIn(unsigned count) { return random() % count == 0; }
    void PlayProperly();
    void Fumble();
};

} // namespace Zorvan::Game
