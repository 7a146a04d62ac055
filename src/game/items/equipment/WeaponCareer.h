#pragma once

#include <map>
#include <vector>

#include "game/items/equipment/CultivateItem.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CareerSourceAsset;
class WeaponChunk;

/// A class of weapons that may be picked at random, and its weight.
struct FWeaponPriority {
    Ptr<WeaponChunk> weaponClass;
    float prior = 0;

    static void Describe(RecordBuilder<FWeaponPriority>& record);
};

/// A career and the weapons that its heroes can wield.
struct FWeaponCareerData {
    Ptr<CareerSourceAsset> career;
    std::vector<FWeaponPriority> weapons;

    static void Describe(RecordBuilder<FWeaponCareerData>& record);
};

/// The source that lists the weapons of one career.
class WeaponCareerSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(WeaponCareerSourceBranch, ItemSourceBranch)
public:
    /// The weapons of the career by their quality.
    std::map<ItemQuality, std::vector<FWeaponPriority>> qualityDict;

    void DataLoaded() override;
    /// Returns a weapon that is picked at random by weight. Null when the list is empty.
    WeaponChunk* RandWeapon() const;
    FWeaponCareerData* GetWeaponCareer() { return &weaponCareer; }

private:
    FWeaponCareerData weaponCareer;
};

/// Stands for any weapon of a career where content names an item class.
class WeaponCareerChunk : public CultivateItemChunk {
    ZORVAN_CLASS(WeaponCareerChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    WeaponCareerSourceBranch* GetSource() const { return weaponCareerSource; }
    FWeaponCareerData* GetWeaponCareer() const { return weaponCareerSource->GetWeaponCareer(); }

private:
    Ptr<WeaponCareerSourceBranch> weaponCareerSource;
};

} // namespace Zorvan::Game
