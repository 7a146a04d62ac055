#pragma once

namespace Zorvan::Game {

/// What a player does at home between two runs. It is done to the active hero directly, without the windows.
class Growth {
public:
    /// By its place in the hero table, counted from 0. Throws std::out_of_range when there is no such hero.
    static void ChooseHero(int index);
    /// Steps of the ladder of cultivation, counted through all its levels; a new hero has climbed none.
    static int GetSteps();
    /// For nothing.
    static void SetSteps(int steps);
    /// Climbs the ladder as far as the experience pays for.
    static void Cultivate();
    /// Puts on every weapon and piece of armor of the bags that is of a better quality than the one worn.
    static void WearBest();
};

} // namespace Zorvan::Game
