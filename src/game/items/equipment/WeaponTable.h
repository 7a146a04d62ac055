#pragma once

#include <map>
#include <string>
#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class WeaponCareerChunk;
class WeaponChunk;

/// The table of all weapons of the game, career by career.
class WeaponTableAsset : public DataAsset {
    ZORVAN_CLASS(WeaponTableAsset, DataAsset)
public:
    /// Returns the table of the running game, loaded.
    static WeaponTableAsset* Get();
    void DataLoaded() override;
    /// Returns the class of weapons with the given item name, or null.
    WeaponChunk* GetClass(const std::string& itemName) const;
    /// Returns a weapon that is picked at random. Every career is equally likely.
    WeaponChunk* RandWeapon() const;

private:
    std::vector<Ptr<WeaponCareerChunk>> weapons;
    std::map<std::string, Ptr<WeaponChunk>> weaponClassDict;
};

} // namespace Zorvan::Game
