#pragma once

#include <map>
#include <vector>

#include "game/items/equipment/CultivateItem.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CareerSourceAsset;
class WeaponChunk;

/// A kind of weapon that can be picked at random. `prior` is its weight in the random choice.
struct FWeaponPriority {
    Ptr<WeaponChunk> weaponClass;
    float prior = 0;

    static void Describe(RecordBuilder<FWeaponPriority>& record);
};

/// A career and the weapons that its heroes can use.
struct FWeaponCareerData {
    Ptr<CareerSourceAsset> career;
    std::vector<FWeaponPriority> weapons;

    static void Describe(RecordBuilder<FWeaponCareerData>& record);
};

/// The component that contains the list of weapons of one career.
class WeaponCareerSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(WeaponCareerSourceBranch, ItemSourceBranch)
public:
    /// The weapons of the career by their quality.
    std::map<ItemQuality, std::vector<FWeaponPriority>> qualityDict;

    void DataLoaded() override;
    /// Returns a random weapon, picked by weight. Returns null if the list is empty.
    WeaponChunk* RandWeapon() const;
    FWeaponCareerData* GetWeaponCareer() { return &weaponCareer; }

private:
    FWeaponCareerData weaponCareer;
};

/// The template with a career's list of weapons. Content can name a career instead of a weapon. The player then gets a
/// random weapon of the career.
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
