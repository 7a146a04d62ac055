#pragma once

#include <map>
#include <string>
#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class WeaponCareerChunk;
class WeaponChunk;

/// The table of all weapons in the game, grouped by career.
class WeaponTableAsset : public DataAsset {
    ZORVAN_CLASS(WeaponTableAsset, DataAsset)
public:
    /// Returns the table of the running game, and loads its data if necessary. Returns null if there is no table.
    static WeaponTableAsset* Get();
    void DataLoaded() override;
    /// Returns the class of weapons with the given item name, or null.
    WeaponChunk* GetClass(const std::string& itemName) const;
    /// Returns a random weapon, or null if there are none. All careers are equally likely.
    WeaponChunk* RandWeapon() const;

private:
    std::vector<Ptr<WeaponCareerChunk>> weapons;
    std::map<std::string, Ptr<WeaponChunk>> weaponClassDict;
};

} // namespace Zorvan::Game
