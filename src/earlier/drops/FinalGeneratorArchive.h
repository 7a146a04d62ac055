#pragma once

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// How often each extra reward at the end of a run has failed to drop. Saved with the player's inventory. The counts
/// never change, since extra rewards never drop.
struct FinalGeneratorArchive {
    int weaponStuffNonDrop = 0, suiteNonDrop = 0, suiteStuffNonDrop = 0;

    static void Describe(RecordBuilder<FinalGeneratorArchive>& record);
};

} // namespace Zorvan::Game::Earlier
