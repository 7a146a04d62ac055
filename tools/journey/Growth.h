#pragma once

#include <string>

namespace Zorvan::Game {

/// What a player does at home between two runs. It is done to the active hero directly, without the windows.
/// A hero or a step that does not exist throws std::out_of_range.
class Growth {
public:
    /// Makes a hero the active one, by its place in the hero table, counted from 0.
    static void ChooseHero(int index);
    /// Returns the steps that the hero has climbed on the ladder of cultivation, counted through all its levels.
    static int GetSteps();
    /// Puts the hero on a step of the ladder, which costs nothing.
    static void SetSteps(int steps);
    /// Climbs the ladder as far as the experience pays for, and puts on every weapon and piece of armor of the bags
    /// that is of a better quality than the one worn.
    static void Grow();
    /// Describes what the player has at home, as the save files hold it.
    static std::string Tell();

private:
    static void Cultivate();
    static void WearBest();
};

} // namespace Zorvan::Game
