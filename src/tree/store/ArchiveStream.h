#pragma once

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Base class for the records that save files contain.
class ArchiveStream : public Leaf {
    ZORVAN_CLASS(ArchiveStream, Leaf)
public:
    /// The limit for saved levels that have no limit of their own. Levels in a real game stay far below it.
    /// Calculations with numbers up to this limit do not overflow.
    static constexpr int HighestLevel = 999;
    /// The limit for saved amounts that have no limit of their own. Amounts in a real game stay far below it.
    /// Calculations with numbers up to this limit do not overflow.
    static constexpr int LargestAmount = 999'999'999;

    /// Called after the record was read from its file, which may contain any numbers. Subclasses override this function
    /// to limit the numbers with which the game calculates. Numbers that are possible in a real game stay unchanged.
    virtual void BringIntoRange() {}
};

} // namespace Zorvan::Game
