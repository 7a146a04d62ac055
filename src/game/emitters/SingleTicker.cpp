/*
 * Finishes the pose when its clip ends, unless the ticker is cleared or the probe is meant for
 * another.
 */
#include "game/emitters/SingleTicker.h"

namespace Zorvan::Game {

void SingleAnimateTickerLeaf::Finish(FProbe* probe) {
    if (!IsCleared() && !IsMeantForAnother(probe)) AnimateFinished(probe);
}

} // namespace Zorvan::Game
