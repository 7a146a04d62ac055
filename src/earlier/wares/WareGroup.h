#pragma once

#include <vector>

#include "earlier/wares/Ware.h"
#include "earlier/wares/WareArchive.h"

namespace Zorvan::Game::Earlier {

class SuiteSourceList;
class WareGroupOrder;

/// Lists wares, such as those on one tab of the inventory.
class WareGroup : public PlainObject {
    ZORVAN_CLASS(WareGroup, PlainObject)
public:
    int space = 1;                  ///< How many slots screens show. The list may be longer.
    Ptr<PlayerInventory> inventory; ///< Null in a group that is not one of the inventory's own.
    std::vector<Ptr<Ware>> wares;

    virtual void Init(PlayerInventory& owner) { inventory = &owner; }
    /// Appends a ware, and becomes its group.
    virtual void Add(Ware& ware);
    virtual void Remove(Ware& ware);
    virtual void OrderBy(const WareGroupOrder& order);
};

/// Saves the wares of one group of the inventory as records of one type.
template<class Archive> class SavedWareGroup : public WareGroup {
public:
    /// Adds the saved wares to the inventory. A record of an unknown source is skipped.
    void Read(const WareGroupArchive<Archive>& archive);
    void Write(WareGroupArchive<Archive>& archive) const;
};

/// Lists the player's weapons.
class WeaponWareGroup : public SavedWareGroup<WeaponWareArchive> {
    ZORVAN_CLASS(WeaponWareGroup, WareGroup)
};

/// Lists the player's armor. At its start it also sets up the list of all sets of armor.
class SuiteWareGroup : public SavedWareGroup<SuiteWareArchive> {
    ZORVAN_CLASS(SuiteWareGroup, WareGroup)
public:
    void Init(PlayerInventory& owner) override;

private:
    Ptr<SuiteSourceList> _suiteSources;
};

/// Lists the player's elixirs.
class ElixirWareGroup : public SavedWareGroup<ElixirWareArchive> {
    ZORVAN_CLASS(ElixirWareGroup, WareGroup)
};

/// Lists the player's materials.
class StuffWareGroup : public SavedWareGroup<StuffWareArchive> {
    ZORVAN_CLASS(StuffWareGroup, WareGroup)
};

/// Saves the promotions of skills. The wares themselves belong to the SkillInventory.
class SkillWareGroup : public WareGroup {
    ZORVAN_CLASS(SkillWareGroup, WareGroup)
public:
    /// Keeps the records for PostLoad.
    void Read(const SkillWareGroupArchive& archive) { skillWareList = archive.wares; }
    /// Hands the records to the wares, once the skill inventory has made them.
    void PostLoad();
    void Write(SkillWareGroupArchive& archive) const;

private:
    std::vector<SkillWareArchive> skillWareList;
};

} // namespace Zorvan::Game::Earlier
