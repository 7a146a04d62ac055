#pragma once

#include <vector>

#include "game/damage/Elemental.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// A kind of hit, as content names it.
class DamageTagAsset : public DataAsset {
    ZORVAN_CLASS(DamageTagAsset, DataAsset)
public:
    EDamageTag _tag = EDamageTag::None;
};

/// The kinds of hit that something waits for; one of them is enough.
struct FDamageHitData {
    std::vector<Ptr<DamageTagAsset>> tags;

    static void Describe(RecordBuilder<FDamageHitData>& record);
};

} // namespace Zorvan::Game
