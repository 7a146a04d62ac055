#pragma once

#include <algorithm>
#include <vector>

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// A position in a run: the number of a stage, and the position in that stage. Tables are sorted by it.
class IStageOrder {
public:
    virtual ~IStageOrder() = default;
    virtual int GetStageLevel() const = 0;
    virtual int GetArenaLevel() const = 0;

    /// Returns a negative number if a comes first, and 0 for the same position.
    static int Compare(const IStageOrder& a, const IStageOrder& b) {
        const int stages = a.GetStageLevel() - b.GetStageLevel();
        return stages != 0 ? stages : a.GetArenaLevel() - b.GetArenaLevel();
    }
};

/// An entry of a table that holds from one position of a run on.
struct FStageOrderData : IStageOrder {
    int stageLevel = 0, arenaLevel = 0;
    int GetStageLevel() const override { return stageLevel; }
    int GetArenaLevel() const override { return arenaLevel; }
};

/// Finds the entry of a table that holds at a position.
template<class Entry> class StageOrderList {
public:
    void Add(const Entry& entry) { entries.insert(FirstAfter(entry), &entry); }
    /// Returns the last entry that begins at the given position or before it. Returns null if all begin later.
    const Entry* Find(const IStageOrder& place) const {
        const auto after = FirstAfter(place);
        return after == entries.begin() ? nullptr : *(after - 1);
    }

private:
    std::vector<const Entry*> entries;

    auto FirstAfter(const IStageOrder& place) const {
        return std::partition_point(entries.begin(), entries.end(),
                                    [&](const Entry* entry) { return IStageOrder::Compare(*entry, place) <= 0; });
    }
};

} // namespace Zorvan::Game
