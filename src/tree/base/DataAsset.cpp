/*
 * Registers the data asset classes and runs DataLoaded through the class pool's one-time check.
 */
#include "tree/base/DataAsset.h"

#include "engine/core/Describe.h"
#include "tree/base/ClassPool.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(DataAsset, SkillAsset);

void DataAsset::LoadData() {
    ClassPoolLeaf::DoOnce(*this, [this] { DataLoaded(); });
}

} // namespace Zorvan::Game
