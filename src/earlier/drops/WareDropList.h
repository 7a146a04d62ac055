#pragma once

#include <vector>

#include "earlier/drops/IDropableSource.h"

namespace Zorvan::Game::Earlier {

/// A role or a ware, as content names one for a list.
struct WareDropSource {
    Ptr<Role> roleSource;
    Ptr<WareSource> wareSource;

    static void Describe(RecordBuilder<WareDropSource>& record);
};

/// What some drops have given.
struct WareDropResult {
    std::vector<Ptr<Actor>> dropItems;
};

/// Sources of which one is picked at random. They are templates, which outlast the list.
class WareDropList {
public:
    float dropRate = 0; ///< Its weight in a group.
    ItemQuality quality = ItemQuality::Invalid;

    bool IsValid() const { return dropRate > 0.01f && !_dropSourceList.empty(); }
    int GetCount() const { return static_cast<int>(_dropSourceList.size()); }
    /// Null is skipped.
    void Add(IDropableSource* source);
    void AddDrops(const std::vector<WareDropSource>& drops);
    void AddDrops(const std::vector<Ptr<WareSource>>& sources);
    /// Forgets the sources and the rate.
    void Clear();

    /// Both return null when the list is empty.
    IDropableSource* RandSource() const;
    Actor* Drop() const;

private:
    std::vector<IDropableSource*> _dropSourceList;
};

/// Lists of which one is picked by its rate. Only those that are registered take part, but for the up list.
class WareDropGroup {
public:
    WareDropList upDropList; ///< It is tried first, and its rate is a percentage.
    WareDropList roleDropList, weaponDropList, amuletDropList, suiteEquipDropList, suiteKernelDropList;
    WareDropList stuffDropList, skillDropList;

    /// The list must last as long as the group. One that is not valid is ignored.
    void RegisterDropList(const WareDropList& list);
    /// Returns null when there is no list.
    const WareDropList* RandDropList() const;
    void Clear();

private:
    std::vector<const WareDropList*> dropListPriorityQueue;
};

} // namespace Zorvan::Game::Earlier
