/*
 * Fills a wand's pose settings from its source data, and hands the loaded builder to the settings
 * struct that GetPoseCaster gives out.
 */
#include "game/items/wands/PoseCaster.h"

#include "engine/core/Describe.h"
#include "game/spells/CommonAffectBuilder.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FPoseTickerData, _animationSpeed, _weightLevel);
ZORVAN_DESCRIBE(PoseCasterSourceBranch) {
    ZORVAN_OPTIONAL(_poseCaster, _poseBuilder);
    type.Main("_poseCaster");
}

void PoseCasterSourceBranch::DataLoaded() {
    ItemSourceBranch::DataLoaded();
    if (_poseBuilder) _poseBuilder->LoadData();
    _poseCaster.poseBuilderBranch = _poseBuilder;
}

} // namespace Zorvan::Game
