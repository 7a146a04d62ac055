#pragma once

#include <vector>

#include "earlier/wares/Ware.h"
#include "earlier/wares/WareArchive.h"

namespace Zorvan::Game::Earlier {

class SuiteSourceList;
class WareGroupOrder;

/// A list of wares, such as one tab of the player's inventory.
class WareGroup : public PlainObject {
    ZORVAN_CLASS(WareGroup, PlainObject)
public:
    int space = 1;                  ///< The number of slots that screens show. The list of wares may be longer.
    Ptr<PlayerInventory> inventory; ///< The inventory to which the group belongs, or null.
    std::vector<Ptr<Ware>> wares;

    virtual void Init(PlayerInventory& owner) { inventory = &owner; }
    /// Appends a ware, and sets the ware's `group`.
    virtual void Add(Ware& ware);
    virtual void Remove(Ware& ware);
    /// Sorts the wares of this group. Only tests call this function.
    virtual void OrderBy(const WareGroupOrder& order);
};

/// The base of the groups whose wares are saved. Archive is the type of the saved data of one ware.
template<class Archive> class SavedWareGroup : public WareGroup {
public:
    /// Adds the saved wares to the inventory. Wares whose source is unknown are skipped.
    void Read(const WareGroupArchive<Archive>& archive);
    void Write(WareGroupArchive<Archive>& archive) const;
};

/// The player's weapons.
class WeaponWareGroup : public SavedWareGroup<WeaponWareArchive> {
    ZORVAN_CLASS(WeaponWareGroup, WareGroup)
};

/// The player's armor. Init also prepares the list of all sets of armor.
class SuiteWareGroup : public SavedWareGroup<SuiteWareArchive> {
    ZORVAN_CLASS(SuiteWareGroup, WareGroup)
public:
    void Init(PlayerInventory& owner) override;

private:
    Ptr<SuiteSourceList> _suiteSources;
};

/// The player's elixirs.
class ElixirWareGroup : public SavedWareGroup<ElixirWareArchive> {
    ZORVAN_CLASS(ElixirWareGroup, WareGroup)
};

/// The player's materials.
class StuffWareGroup : public SavedWareGroup<StuffWareArchive> {
    ZORVAN_CLASS(StuffWareGroup, WareGroup)
};

/// Saves the promotions of the player's skills. The skills themselves aren't in this group but in the SkillInventory.
class SkillWareGroup : public WareGroup {
    ZORVAN_CLASS(SkillWareGroup, WareGroup)
public:
    /// Keeps the saved promotions until PostLoad is called.
    void Read(const SkillWareGroupArchive& archive) { skillWareList = archive.wares; }
    /// Passes the saved promotions to the player's skills. Call this function when the SkillInventory has created the
    /// skills.
    void PostLoad();
    void Write(SkillWareGroupArchive& archive) const;

private:
    std::vector<SkillWareArchive> skillWareList;
};

} // namespace Zorvan::Game::Earlier
