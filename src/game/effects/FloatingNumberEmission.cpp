/*
 * Describes and loads the movements of floating texts, and gives access to the muzzle shape where
 * a text begins.
 */
#include "game/effects/FloatingNumberEmission.h"

#include "engine/core/Describe.h"
#include "tree/muzzle/ShapeMuzzle.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FFloatingNumberEmissionDefine) {
    ZORVAN_REQUIRED(_floatingCurve);
    ZORVAN_OPTIONAL(_moveSpeed, _zoomSpeed, duration);
}
ZORVAN_DESCRIBE(FloatingNumberEmissionSourceBranch) {
    ZORVAN_OPTIONAL(_emission, muzzle);
    type.Main("_emission");
}
ZORVAN_DESCRIBE(FloatingNumberEmissionGroupAsset) { ZORVAN_REQUIRED(_usual, _direct, _critical, _hurt, _heal, _mana); }

void FloatingNumberEmissionSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    // The muzzle is optional. It is loaded here so that GetMuzzleShape can be asked for its shape
    // later.
    if (muzzle) muzzle->LoadData();
}

FMuzzleData* FloatingNumberEmissionSourceBranch::GetMuzzleShape() const {
    return muzzle ? muzzle->GetShape() : nullptr;
}

// Loading the group loads every movement in it, so users of the group need not load them one by
// one.
void FloatingNumberEmissionGroupAsset::DataLoaded() {
    for (FloatingNumberEmissionSourceBranch* source : {_usual, _direct, _critical, _hurt, _heal, _mana})
        if (source) source->LoadData();
}

} // namespace Zorvan::Game
