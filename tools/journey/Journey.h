#pragma once

#include <functional>
#include <stdexcept>
#include <string>

#include "journey/Level.h"
#include "journey/RunRecord.h"
#include "journey/SimplePlayer.h"

namespace Zorvan::Game {

/// Something that the game should have done by now has not happened.
class Stuck : public std::runtime_error {
public:
    using runtime_error::runtime_error;
};

/// The ways through the whole game, each taken as a player takes it. All throw Stuck when they do not arrive.
class Journey {
public:
    /// Is called after each frame, for whoever films or measures.
    std::function<void()> afterFrame;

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

    /// Lets a frame pass, with or without somebody who plays it.
    void Step();
    void Step(SimplePlayer& player);
    void WaitUntil(const std::string& what, const std::function<bool()>& isSo, float seconds = 30);
    static bool IsAtHome();
    static bool IsInDungeon();
    /// The cover counts as loading too.
    static bool IsLoadingShown();
    /// The scene, or in a run the arena.
    static std::string TellPlace();

    /// Seconds after which an arena counts as stuck.
    static constexpr float LongestArena = 10 * 60;

private:
    void Press(const std::string& name);
};

} // namespace Zorvan::Game
