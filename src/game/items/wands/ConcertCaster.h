#pragma once

#include "engine/core/Values.h"
#include "game/items/wands/WandBehavior.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

/// Empty: a wand leads a concert when it has such a record.
struct FConcertCasterDefine {
    static void Describe(RecordBuilder<FConcertCasterDefine>& record);
};

/// The part of a wand's source that makes the wand lead a concert.
class ConcertCasterSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(ConcertCasterSourceBranch, ItemSourceBranch)
public:
    FConcertCasterDefine* GetConcertCaster() { return &_concertCaster; }

private:
    FConcertCasterDefine _concertCaster;
};

/// Lets a wand lead a concert: each time that it is used, the card wands of its group fire too. A card wand that isn't
/// ready is left out.
class ConcertCasterBehaviorLeaf : public HeroWandBehaviorLeaf {
    ZORVAN_CLASS(ConcertCasterBehaviorLeaf, HeroWandBehaviorLeaf)
public:
    void Use(FProbe* probe = nullptr);
    void Cancel(FProbe* probe = nullptr);
};

} // namespace Zorvan::Game
