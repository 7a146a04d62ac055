#pragma once

#include <set>
#include <string>

#include "journey/Dangers.h"

namespace Zorvan::Game {

class CommonInteractorLeaf;
class CommonRoleBranch;
class DropItemWindow;
class HeroBranch;

/// Plays with stick, buttons and mouse, by a few rules: it walks away from danger, shoots while there are enemies,
/// opens the nearest chest, takes the best card that it can pay for, and goes through the nearest gate.
class SimplePlayer {
public:
    struct Skill {
        /// Seconds from one look at the fight to the next.
        float reaction = 0.1f;
        bool dashes = true;
        /// Otherwise it takes the first card that it can pay for, which gives every card the same chance.
        bool comparesCards = true;
    };
    static constexpr Skill Good{0.1f, true, true}, Beginner{0.6f, false, true};
    static constexpr float FrameLength = 1.0f / 30;

    explicit SimplePlayer(Skill skill = Good) : skill(skill) {}

    /// Decides what to do in the dungeon, and lets one frame pass. It stops at the window that ends the run.
    void PlayFrame(float seconds = FrameLength);
    /// Whether that window is shown.
    static bool IsRunOver();
    /// One frame of walking up to an interactor and using it; false until its button was pressed.
    static bool Use(CommonRoleBranch& role, CommonInteractorLeaf& interactor);
    /// Presses the button of a lesson, if one waits for that.
    static bool AcceptLesson();

    /// The kind of beast that last cost the hero health.
    const std::string& GetLastHurtBy() const { return lastHurtBy; }
    /// All the health that the hero has lost, in units of its full health.
    float GetHealthLost() const { return healthLost; }
    /// How many offers of cards it has looked at.
    int GetOfferCount() const { return offerCount; }
    bool SeesEnemies() const { return !dangers.GetEnemies().empty(); }

private:
    Skill skill;
    Dangers dangers;
    float sinceLook = 0, lastHealth = 0, healthLost = 0;
    int offerCount = 0;
    bool wasOfferShown = false;
    std::string lastHurtBy;
    /// The chests of this round at which there was nothing to be had.
    std::set<const CommonInteractorLeaf*> passedChests;
    const CommonInteractorLeaf* lastChest = nullptr;

    void Decide(HeroBranch& hero);
    void Fight(HeroBranch& hero);
    void Choose(DropItemWindow& offer);
    CommonInteractorLeaf* FindNextInteractor(Vec2 place);
    /// The direction that is best for a role that would like to get to a goal.
    static Vec2 Steer(const CommonRoleBranch& role, Vec2 goal, const Dangers* dangers);
};

} // namespace Zorvan::Game
