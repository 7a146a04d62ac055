/*
 * Keeps one muzzle for each settings object and creates it on first use.
 */
#include "game/emitters/MuzzleSelector.h"

namespace Zorvan::Game {

MuzzleLeaf* MuzzleSelectorLeaf::Select(FMuzzleData* define, FProbe* probe) {
    for (const auto& [known, muzzle] : muzzleDict)
        if (define && known == define) return currentMuzzle = muzzle;
    MuzzleLeaf* muzzle = MuzzleFactoryAsset::Create(define, this);
    // A failed creation is not stored, so the next call tries again.
    if (!muzzle) return nullptr;
    muzzle->Init(probe);
    muzzleDict.emplace_back(define, muzzle);
    return currentMuzzle = muzzle;
}

} // namespace Zorvan::Game
