#pragma once

#include <random>
#include <set>

#include "journey/LiveDangers.h"
#include "journey/Traveller.h"

namespace Zorvan::Game {

class CommonInteractorLeaf;
class CommonRoleBranch;
class DropItemWindow;
class HeroBranch;

/// Plays with stick, buttons and mouse, by a few rules: it walks away from danger, shoots while there are enemies,
/// and takes the best card that it can pay for. When it is badly hurt it goes for heals and rests, otherwise for runes
/// and fights. It never leaves a run early.
class SimplePlayer {
public:
    struct Skill {
        /// Seconds from one look at the fight to the next.
        float reaction = 0;
        /// How often it thinks of dashing when it sees a hit coming, from 0 to 1.
        float dashShare = 1;
        /// Whether it prefers chests and gates that heal when it is badly hurt.
        bool mindsHealth = true;
    };
    static constexpr Skill Good{0.15f, 0.8f, true}, Middling{0.3f, 0.4f, true}, Beginner{0.6f, 0, true};

    explicit SimplePlayer(Skill skill = Good) : skill(skill) {}

    /// Decides what to do in the dungeon, and lets one frame pass. It stops at the window that ends the run.
    void PlayFrame(float seconds = Traveller::FrameLength);
    /// Returns whether the window that ends the run is shown.
    static bool IsRunOver();
    /// Walks up to an interactor for one frame, or uses it. Returns whether its button was pressed.
    static bool Use(CommonRoleBranch& role, CommonInteractorLeaf& interactor);
    /// Presses the button of a lesson, if one waits for that.
    static bool AcceptLesson();
    bool SeesEnemies() const { return !dangers.GetEnemies().empty(); }

private:
    Skill skill;
    LiveDangers dangers;
    /// Its own numbers, so that the game's stay as they are.
    std::minstd_rand random;
    float sinceLook = 0;
    /// The chests of this round at which there was nothing to be had.
    std::set<const CommonInteractorLeaf*> passedChests;
    const CommonInteractorLeaf* lastChest = nullptr;

    void Decide(HeroBranch& hero);
    void Fight(HeroBranch& hero);
    void Choose(DropItemWindow& offer);
    CommonInteractorLeaf* FindNextInteractor(const HeroBranch& hero);
    /// Returns the best direction for a role that would like to get to a goal.
    static Vec2 Steer(const CommonRoleBranch& role, Vec2 goal, const Dangers* dangers);
};

} // namespace Zorvan::Game
