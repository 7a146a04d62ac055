#pragma once

#include <map>
#include <random>
#include <string>
#include <vector>

#include "journey/Journey.h"

namespace Zorvan {
class Control;
}

namespace Zorvan::Game {

/// Plays like somebody who does not look: it presses whatever can be pressed, drags, types, walks anywhere, changes the
/// size of the window and ends the program. In between it comes to its senses. Then it must get out of whatever it has
/// opened, and on to the next room; that is how it notices a stuck game, and how it gets to what lies deep in a run.
///
/// Its own random numbers are not those of the game.
class RandomPlayer {
public:
    RandomPlayer(Journey& journey, unsigned seed) : journey(journey), random(seed) {}

    /// Some seconds without sense, and mostly some with. Throws Stuck. `progress` goes from 0 to 1 in the course of the
    /// play. Growing memory shows only in many runs of one program, so it restarts only in the first quarter, and
    /// keeps its runs short in the last.
    void PlayRound(double progress);
    /// By the paths of their nodes: each control that it could have pressed, and how often it has.
    const std::map<std::string, int>& GetPresses() const { return presses; }

private:
    Journey& journey;
    std::mt19937 random;
    std::map<std::string, int> presses;
    bool isRestarting = true;
    /// In such a run it does not give up, and its hero is healed.
    bool isPersistent = false;

    int Roll(std::size_t sides) { return static_cast<int>(random() % sides); }
    bool OneIn(unsigned count) { return Roll(count) == 0; }
    Vec2 RollDirection();
    Vec2 RollScreenPoint();

    void Fumble();
    void PressSomething();
    void Disturb();
    void Restart();

    void LeaveWindows();
    void PlayOn();
    void VisitOffice();
    void WalkAndUse(Ptr<CommonRoleBranch> role, Ptr<CommonInteractorLeaf> interactor);
    /// Who only walks towards a goal gets caught in corners; a second in any direction frees it.
    void Stray();
};

} // namespace Zorvan::Game
