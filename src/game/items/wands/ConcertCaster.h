#pragma once

#include "engine/core/Values.h"
#include "game/items/wands/WandBehavior.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

/// A record without fields. If the source of a wand contains it, the wand leads a concert (see
/// ConcertCasterBehaviorLeaf).
struct FConcertCasterDefine {
    static void Describe(RecordBuilder<FConcertCasterDefine>& record);
};

/// The part of a wand's source that makes the wand lead a concert; see ConcertCasterBehaviorLeaf.
class ConcertCasterSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ConcertCasterSourceBranch, ItemSourceBranch)
public:
    FConcertCasterDefine* GetConcertCaster() { return &_concertCaster; }

private:
    FConcertCasterDefine _concertCaster;
};

/// Makes a wand lead a concert: each time the wand is used, all card wands of its group that are ready fire, too.
class ConcertCasterBehaviorLeaf : public HeroWandBehaviorLeaf {
    ZORVAN_CLASS(ConcertCasterBehaviorLeaf, HeroWandBehaviorLeaf)
public:
    void Use(FProbe* probe = nullptr);
    void Cancel(FProbe* probe = nullptr);
};

} // namespace Zorvan::Game
