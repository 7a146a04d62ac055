#pragma once

#include <set>
#include <string>

#include "earlier_journey/Runner.h"

namespace Zorvan::Game::Earlier {

class Voyage;

/// A new player's way through the whole earlier game, from the registration to a restart. Throws Stuck at the first
/// thing that is not as expected.
class Story {
public:
    explicit Story(Voyage& voyage) : voyage(voyage) {}

    void Play();

private:
    Voyage& voyage;
    Runner runner;
    std::set<std::string> beatenBosses;
    int healCount = 0; ///< How often the hero would have died.

    void PlayFirstBattle();
    void HearWelcome();
    void PlayWholeRun();
    void RunErrands();
    void LoseRun();
    void ComeBack();

    /// Plays room after room until the hero is at home, healing it where it would die.
    void RunHome();
    void PlayFight();
    /// Plays until there are enemies, and then lets them have their way.
    void Die();
};

} // namespace Zorvan::Game::Earlier
