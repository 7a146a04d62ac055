#pragma once

#include <algorithm>
#include <array>
#include <vector>

#include "engine/physics/ColliderPiece.h"

namespace Zorvan {

/// Finds pieces of colliders by their bounds. The world is divided into squares, and each square has a list of the
/// pieces that overlap it. There are only 64 x 64 lists, so distant squares share one. A search therefore also compares
/// the bounds of each piece.
class PieceGrid {
public:
    PieceGrid() { lists.fill(End); }

    /// Adds a piece, or updates its squares after its bounds have changed.
    void Put(ColliderPiece& piece);
    /// Removes a piece. Does nothing if it is not in the grid.
    void Take(ColliderPiece& piece);

    /// Calls the function once with each piece whose bounds overlap the given ones.
    template<class Function> void Find(const Bounds& bounds, Function&& function) {
        ++search;
        ForEachList(SquareRange(bounds), [&](std::uint32_t first) {
            for (std::uint32_t i = first; i != End; i = entries[i].next) {
                ColliderPiece& piece = *entries[i].piece;
                if (piece.lastSearch == search || !piece.bounds.Meets(bounds)) continue;
                piece.lastSearch = search;
                function(piece);
            }
        });
    }

private:
    static constexpr int Side = 64;
    static constexpr std::uint32_t End = ~0u;
    struct Entry {
        ColliderPiece* piece;
        std::uint32_t next;
    };

    /// For each list of pieces, the index of its first entry, or End if the list is empty.
    std::array<std::uint32_t, Side * Side> lists;
    /// The index of the first unused entry, or End. The unused entries form a linked list.
    std::uint32_t freeEntries = End;
    std::vector<Entry> entries;
    std::uint64_t search = 0; ///< Counts the calls of Find.

    template<class Function> void ForEachList(const SquareRange& range, Function&& function) {
        const int right = std::min(range.right, range.left + Side - 1);
        const int top = std::min(range.top, range.bottom + Side - 1);
        for (int row = range.bottom; row <= top; ++row)
            for (int column = range.left; column <= right; ++column)
                function(lists[(row & (Side - 1)) * Side + (column & (Side - 1))]);
    }
};

} // namespace Zorvan
