#pragma once

#include <algorithm>
#include <vector>

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Interface for positions in a run. A position consists of two indexes: one for the stage, and one for the arena in
/// this stage.
class IStageOrder {
public:
    virtual ~IStageOrder() = default;
    virtual int GetStageLevel() const = 0;
    virtual int GetArenaLevel() const = 0;

    /// Compares two positions. Returns a negative number if `a` comes first, and 0 if they are the same.
    static int Compare(const IStageOrder& a, const IStageOrder& b) {
        const int stages = a.GetStageLevel() - b.GetStageLevel();
        return stages != 0 ? stages : a.GetArenaLevel() - b.GetArenaLevel();
    }
};

/// Base class for table entries that depend on the position in a run. An entry is valid from its own position until the
/// position of the next entry.
struct FStageOrderData : IStageOrder {
    int stageLevel = 0, arenaLevel = 0;
    int GetStageLevel() const override { return stageLevel; }
    int GetArenaLevel() const override { return arenaLevel; }
};

/// A list of table entries, sorted by their positions in a run. Finds the entry that is valid at a given position.
template<class Entry> class StageOrderList {
public:
    void Add(const Entry& entry) { entries.insert(FirstAfter(entry), &entry); }
    /// Returns the entry that is valid at the given position. Returns null if all entries begin later.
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
