#pragma once

#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The kinds of hits. Dot is damage over time. PositiveHit matches all hits except damage over time, and is only used
/// by listeners.
enum class EDamageTag : int { None, Physical, Magical, Dot, PositiveHit };

/// A file that stands for one kind of hit, so that content can refer to this kind.
class DamageTagAsset : public DataAsset {
    ZORVAN_CLASS(DamageTagAsset, DataAsset)
public:
    EDamageTag _tag = EDamageTag::None;
};

/// The kinds of hits to which an affix or a listener reacts. One matching kind is enough.
struct FDamageHitData {
    std::vector<Ptr<DamageTagAsset>> tags;

    static void Describe(RecordBuilder<FDamageHitData>& record);
};

} // namespace Zorvan::Game
