#pragma once

#include <algorithm>
#include <vector>

#include "tree/base/Names.h"

namespace Zorvan::Game {

/// A place in a run: which stage, and which arena of it. Tables are sorted by it.
class IStageOrder {
public:
    virtual ~IStageOrder() = default;
    virtual int GetStageLevel() const = 0;
    virtual int GetArenaLevel() const = 0;

    /// Below 0 when a comes first.
    static int Compare(const IStageOrder& a, const IStageOrder& b) {
        const int stages = a.GetStageLevel() - b.GetStageLevel();
        return stages != 0 ? stages : a.GetArenaLevel() - b.GetArenaLevel();
    }
};

/// The entry of a table that holds from one place of a run on.
struct FStageOrderData : IStageOrder {
    int stageLevel = 0, arenaLevel = 0;
    int GetStageLevel() const override { return stageLevel; }
    int GetArenaLevel() const override { return arenaLevel; }
};

/// Entries by the place from which each holds. Any place serves as the key, a stage itself too.
template<class Entry> class StageOrderList {
public:
    void Add(const Entry& entry) { entries.insert(FirstAfter(entry), &entry); }
    /// The last entry that does not lie after the place; none when all do.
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
