#pragma once

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// How often each extra reward of a run's end has failed to drop. It is saved with the player's inventory.
struct FinalGeneratorArchive {
    int weaponStuffNonDrop = 0, suiteNonDrop = 0, suiteStuffNonDrop = 0;

    static void Describe(RecordBuilder<FinalGeneratorArchive>& record);
};

} // namespace Zorvan::Game::Earlier
