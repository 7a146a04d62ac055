#pragma once

#include <algorithm>
#include <array>
#include <vector>

#include "engine/physics/ColliderPiece.h"

namespace Zorvan {

/// Finds pieces of colliders by their bounds. The world is a board of squares, and each square has a list of the pieces
/// that reach into it. The board repeats itself without end: squares far from each other share a list, and the bounds
/// tell their pieces apart.
class PieceGrid {
public:
    PieceGrid() { lists.fill(End); }

    /// Enters a piece, or moves it to its present bounds.
    void Put(ColliderPiece& piece);
    void Take(ColliderPiece& piece);

    /// Calls the function once with each piece whose bounds meet the given ones.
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

    /// The first entry of each square's list, and of those that are free.
    std::array<std::uint32_t, Side * Side> lists;
    std::uint32_t freeEntries = End;
    std::vector<Entry> entries;
    std::uint64_t search = 0;

    template<class Function> void ForEachList(const SquareRange& range, Function&& function) {
        const int right = std::min(range.right, range.left + Side - 1);
        const int top = std::min(range.top, range.bottom + Side - 1);
        for (int row = range.bottom; row <= top; ++row)
            for (int column = range.left; column <= right; ++column)
                function(lists[(row & (Side - 1)) * Side + (column & (Side - 1))]);
    }
};

} // namespace Zorvan
