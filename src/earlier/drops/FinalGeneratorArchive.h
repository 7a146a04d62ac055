#pragma once

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Counts how often extra rewards failed to drop at the end of a run. The counts are saved with the player's inventory,
/// but the game never changes them.
struct FinalGeneratorArchive {
    int weaponStuffNonDrop = 0, suiteNonDrop = 0, suiteStuffNonDrop = 0;

    static void Describe(RecordBuilder<FinalGeneratorArchive>& record);
};

} // namespace Zorvan::Game::Earlier
