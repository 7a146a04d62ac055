#pragma once

#include "earlier_journey/Runner.h"
#include "journey/Fumbler.h"

namespace Zorvan::Game::Earlier {

class Voyage;

/// Plays the earlier game at random. In between it comes to its senses: it must then get out of whatever it has opened,
/// and plays on for a while, which is how it notices a stuck game and gets deep into a run. It gives itself fate, and
/// to every second hero all amulets and a treasure for each slot.
class RandomRunner final : public Fumbler {
public:
    RandomRunner(Voyage& voyage, unsigned seed);

    /// Plays some seconds without sense and some with. Throws Stuck.
    void PlayRound();

private:
    Voyage& voyage;
    Runner runner;
    Ptr<Hero> knownHero;
    int heroCount = 0;
    bool isPersistent = false; ///< In such a round it neither gives up nor leaves, and its hero is healed.

    bool Spares(const std::string& control) const override;
    void Step();
    void LeaveWindows();
    void PlayOn();
    void GoOut();
    static void FillSlots(Hero& hero);
};

} // namespace Zorvan::Game::Earlier
