/*
 * Makes the leaf's stop hook an FFlipbookProcedure owned by the leaf, so that it can play effects.
 */
#include "game/ammo/FlipbookPyroAffector.h"

#include "engine/core/Describe.h"
#include "game/ammo/FlipbookProcedure.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FlipbookPyroAffectorBranch);

void FlipbookPyroAffectorBranch::Edit() {
    Concrete::Edit();
    leaf->onStop = NewOwned<FFlipbookProcedure>(leaf);
}

} // namespace Zorvan::Game
