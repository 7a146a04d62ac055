#pragma once

#include "journey/Fumbler.h"
#include "journey/Journey.h"

namespace Zorvan::Game {

/// Plays like somebody who does not look: it presses whatever can be pressed, drags, types, walks anywhere, changes the
/// size of the window and ends the program. In between it comes to its senses. Then it must get out of whatever it has
/// opened, and on to the next room; that is how it notices a stuck game, and how it gets to what lies deep in a run.
class RandomPlayer final : public Fumbler {
public:
    RandomPlayer(Journey& journey, unsigned seed)
        : Fumbler(seed, {"Fire0", "Fire1", "Fire2", "Fire3", "Interactive"}), journey(journey) {}

    /// Some seconds without sense, and mostly some with. Throws Stuck. `progress` goes from 0 to 1 in the course of the
    /// play. Growing memory shows only in many runs of one program, so it restarts only in the first quarter, and
    /// keeps its runs short in the last.
    void PlayRound(double progress);

private:
    Journey& journey;
    bool isRestarting = true;
    /// In such a run it does not give up, and its hero is healed.
    bool isPersistent = false;

    bool Spares(const std::string& control) const override;
    void Restart();

    void LeaveWindows();
    void PlayOn();
    void VisitOffice();
    void WalkAndUse(Ptr<CommonRoleBranch> role, Ptr<CommonInteractorLeaf> interactor);
    /// Who only walks towards a goal gets caught in corners; a second in any direction frees it.
    void Stray();
};

} // namespace Zorvan::Game
