#pragma once

#include <map>
#include <random>
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan::Game {

/// The input of somebody who does not look, in either game. Its random numbers are not those of the game.
class Fumbler {
public:
    /// Returns how often it has pressed each control that it could have pressed, by the paths of their nodes.
    const std::map<std::string, int>& GetPresses() const { return presses; }

protected:
    /// It holds and releases the given buttons of the game.
    Fumbler(unsigned seed, std::vector<const char*> buttons) : random(seed), buttons(std::move(buttons)) {}
    ~Fumbler() = default;

    int Roll(std::size_t sides) { return static_cast<int>(random() % sides); }
    bool OneIn(unsigned count) { return Roll(count) == 0; }
    Vec2 RollDirection();

    /// Gives the input of one frame: it may walk, cast, type, scroll, drag and press.
    void Fumble();
    /// Changes the size of the window, and lets it lose the focus for a moment.
    void Disturb();
    /// Returns whether it leaves the controls of that name alone for now.
    virtual bool Spares(const std::string& control) const = 0;

private:
    std::mt19937 random;
    const std::vector<const char*> buttons;
    std::map<std::string, int> presses;

    Vec2 RollScreenPoint();
    void PressSomething();
};

} // namespace Zorvan::Game
