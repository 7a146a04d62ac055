#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// The base of the records that save files hold.
class ArchiveStream : public Leaf {
    ZORVAN_CLASS(ArchiveStream, Leaf)
public:
    /// The limit for saved levels that have none of their own. Play stays far below it, and no sum or product that the
    /// game makes of such numbers overflows.
    static constexpr int HighestLevel = 999;
    /// The limit for saved amounts that have none of their own. Play stays far below it, and no sum or product that the
    /// game makes of such numbers overflows.
    static constexpr int LargestAmount = 999'999'999;

    /// Is called after the record was read from its file, which may hold any number at all. An override clamps those
    /// that the game calculates with, and changes none that play can reach.
    virtual void BringIntoRange() {}
};

} // namespace Zorvan::Game
