#pragma once

#include <functional>
#include <string>

#include "journey/Level.h"
#include "journey/RunRecord.h"
#include "journey/SimplePlayer.h"
#include "journey/Traveller.h"

namespace Zorvan::Game {

/// The ways through the whole game, each taken as a player takes it. All throw Stuck when they do not arrive.
class Journey : public Traveller {
public:
    /// Starts the program and waits for the title.
    void Start();
    /// Starts the program on the practice ground.
    void StartPractice();
    /// Enters the game from the title, as the built-in account.
    void QuickStart();
    /// Walks from home's entry to the dungeon's door, and starts a level.
    void EnterDungeon(Level level);
    /// Plays a run up to the window that ends it.
    RunResult PlayRun(SimplePlayer::Skill skill) { return PlayUntil(skill, &SimplePlayer::IsRunOver); }
    /// Plays a part of a run.
    RunResult PlayUntil(SimplePlayer::Skill skill, const std::function<bool()>& isDone);
    /// Leaves the window that ends a run, and goes through the lessons that wait at home.
    void GoHome();

    using Traveller::Step;
    /// Lets a frame pass in which somebody plays.
    void Step(SimplePlayer& player);
    static bool IsAtHome();
    static bool IsInDungeon();
    /// Returns whether something is loading. The cover counts too.
    static bool IsLoadingShown();
    /// Returns the name of the scene, or in a run that of the arena.
    static std::string TellPlace();

    /// Seconds after which an arena counts as stuck.
    static constexpr float LongestArena = 10 * 60;
};

} // namespace Zorvan::Game
