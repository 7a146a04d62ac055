#pragma once

#include <vector>

#include "earlier/drops/IDropableSource.h"

namespace Zorvan::Game::Earlier {

/// A role or a ware that content adds to a list of prizes. Only one of the two is set.
struct WareDropSource {
    Ptr<Role> roleSource;
    Ptr<WareSource> wareSource;

    static void Describe(RecordBuilder<WareDropSource>& record);
};

/// The items that the player has won.
struct WareDropResult {
    std::vector<Ptr<Actor>> dropItems;
};

/// A list of prizes, of which one is picked at random. The prizes are templates that must exist longer than the list.
class WareDropList {
public:
    float dropRate = 0; ///< The weight with which the list is picked from its WareDropGroup.
    ItemQuality quality = ItemQuality::Invalid;

    bool IsValid() const { return dropRate > 0.01f && !_dropSourceList.empty(); }
    int GetCount() const { return static_cast<int>(_dropSourceList.size()); }
    /// Adds a prize. Does nothing if `source` is null.
    void Add(IDropableSource* source);
    void AddDrops(const std::vector<WareDropSource>& drops);
    void AddDrops(const std::vector<Ptr<WareSource>>& sources);
    /// Removes all prizes and sets the weight to 0.
    void Clear();

    /// Picks a prize at random. Returns null if the list is empty.
    IDropableSource* RandSource() const;
    /// Gives the player a random prize and returns it. May return null.
    Actor* Drop() const;

private:
    std::vector<IDropableSource*> _dropSourceList;
};

/// A set of prize lists. RandDropList first tries upDropList, and then picks one of the registered lists by weight.
class WareDropGroup {
public:
    WareDropList upDropList; ///< Tried before all other lists. Its dropRate is a chance in percent, not a weight.
    WareDropList roleDropList, weaponDropList, amuletDropList, suiteEquipDropList, suiteKernelDropList;
    WareDropList stuffDropList, skillDropList;

    /// Allows RandDropList to pick this list. Does nothing if the list is empty or has no weight. The group stores a
    /// pointer, so the list must not be destroyed before the group.
    void RegisterDropList(const WareDropList& list);
    /// Picks a list at random. Returns null if the group has no list with prizes.
    const WareDropList* RandDropList() const;
    void Clear();

private:
    std::vector<const WareDropList*> dropListPriorityQueue;
};

} // namespace Zorvan::Game::Earlier
