#pragma once

#include <functional>
#include <stdexcept>
#include <string>
#include <vector>

#include "journey/SimplePlayer.h"

namespace Zorvan::Game {

/// Something that the game should have done by now has not happened.
class Stuck : public std::runtime_error {
public:
    using runtime_error::runtime_error;
};

/// A fight against a boss, won or lost.
struct BossFight {
    float seconds = 0;
    /// In units of the hero's full health.
    float healthLost = 0;
};

/// What has become of a run.
struct RunResult {
    bool isWon = false;
    /// The arena in which it ended, as the game names it: "1-3".
    std::string arena;
    int fights = 0, offers = 0;
    /// Every card that was taken: heals, stones and each further rank of a rune too.
    std::vector<std::string> cards;
    std::vector<BossFight> bosses;
    /// In units of the hero's full health.
    float healthLost = 0;
    /// Of the game's own time.
    float minutes = 0;
    std::string killedBy;
    /// Real milliseconds of the slowest frame.
    double slowestFrame = 0;
};

/// The ways through the whole game, each taken as a player takes it. All throw Stuck when they do not arrive.
class Journey {
public:
    /// Is called after each frame, for whoever films.
    std::function<void()> afterFrame;

    /// Starts the program and waits for the title.
    void Start();
    /// From the title into the game, as the built-in account.
    void QuickStart();
    /// From home: walks to the dungeon's door and starts a level, both numbers counted from 0.
    void EnterDungeon(int mainLevel, int subLevel);
    /// Up to the window that ends the run.
    RunResult PlayRun(SimplePlayer::Skill skill);
    /// From that window, through the lessons that wait at home.
    void GoHome();

    void WaitUntil(const std::string& what, const std::function<bool()>& isSo, float seconds = 30);
    static bool IsAtHome();
    static bool IsInDungeon();

private:
    void Step();
    void Press(const std::string& name);
};

} // namespace Zorvan::Game
