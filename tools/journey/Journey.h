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
    /// Starts it on the practice ground instead.
    void StartPractice();
    /// From the title into the game, as the built-in account.
    void QuickStart();
    /// From home: walks to the dungeon's door and starts a level.
    void EnterDungeon(Level level);
    /// Up to the window that ends the run.
    RunResult PlayRun(SimplePlayer::Skill skill) { return PlayUntil(skill, &SimplePlayer::IsRunOver); }
    /// A part of a run.
    RunResult PlayUntil(SimplePlayer::Skill skill, const std::function<bool()>& isDone);
    /// From that window, through the lessons that wait at home.
    void GoHome();

    using Traveller::Step;
    /// Lets a frame pass in which somebody plays.
    void Step(SimplePlayer& player);
    static bool IsAtHome();
    static bool IsInDungeon();
    /// The cover counts as loading too.
    static bool IsLoadingShown();
    /// The scene, or in a run the arena.
    static std::string TellPlace();

    /// Seconds after which an arena counts as stuck.
    static constexpr float LongestArena = 10 * 60;
};

} // namespace Zorvan::Game
