/*
 * Keeps the pieces of each list as a linked list of indices into one shared vector, and reuses the
 * entries of removed pieces before the vector grows.
 */
#include "engine/physics/PieceGrid.h"

#include "engine/core/Assert.h"

namespace Zorvan {

void PieceGrid::Put(ColliderPiece& piece) {
    const SquareRange range(piece.bounds);
    // A piece that moves within the same squares needs no change, as Find reads its bounds
    // directly.
    if (range == piece.squares) return;
    Take(piece);
    piece.squares = range;
    ForEachList(range, [&](std::uint32_t& first) {
        if (freeEntries == End) {
            freeEntries = static_cast<std::uint32_t>(entries.size());
            entries.push_back({nullptr, End});
        }
        const std::uint32_t added = freeEntries;
        Entry& entry = entries[added];
        freeEntries = entry.next;
        entry = {&piece, first};
        first = added;
    });
}

void PieceGrid::Take(ColliderPiece& piece) {
    ForEachList(piece.squares, [&](std::uint32_t& first) {
        // Points to the index that leads to the entry, so the first entry of a list is unlinked
        // like any other.
        std::uint32_t* link = &first;
        while (*link != End && entries[*link].piece != &piece) link = &entries[*link].next;
        ZORVAN_ASSERT(*link != End); // the piece stands in the list of each of its squares
        const std::uint32_t taken = *link;
        Entry& entry = entries[taken];
        *link = entry.next;
        entry.next = freeEntries;
        freeEntries = taken;
    });
    piece.squares = SquareRange();
}

} // namespace Zorvan
