/*
 * Loads the weapons of one career and draws a random one from them. Loading the template loads its
 * source, which in turn loads the listed weapons that have a define, marks each define with the
 * career and files the entry under its quality.
 */
#include "game/items/equipment/WeaponCareer.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/Career.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FWeaponPriority, weaponClass, prior);
ZORVAN_RECORD(FWeaponCareerData, career, weapons);
ZORVAN_DESCRIBE(WeaponCareerSourceBranch) {
    ZORVAN_OPTIONAL(weaponCareer);
    type.Main("weaponCareer");
}
ZORVAN_DESCRIBE(WeaponCareerChunk) { ZORVAN_REQUIRED(weaponCareerSource); }

void WeaponCareerSourceBranch::DataLoaded() {
    ItemSourceBranch::DataLoaded();
    // Keeps a repeated load from adding the entries twice.
    qualityDict.clear();
    for (const FWeaponPriority& entry : weaponCareer.weapons) {
        FWeaponDefine* define = entry.weaponClass ? entry.weaponClass->GetWeaponDefine() : nullptr;
        if (!define) continue;
        // A weapon listed under several careers keeps the career that was loaded last.
        define->careerSource = weaponCareer.career;
        entry.weaponClass->LoadData();
        qualityDict[define->_quality].push_back(entry);
    }
}

WeaponChunk* WeaponCareerSourceBranch::RandWeapon() const {
    // With weights 1 and 3, the second weapon is drawn three times out of four on average.
    return CollectionExtention::RandomElement(weaponCareer.weapons, std::mem_fn(&FWeaponPriority::prior)).weaponClass;
}

void WeaponCareerChunk::DataLoaded() {
    CultivateItemChunk::DataLoaded();
    if (weaponCareerSource) weaponCareerSource->LoadData();
}

} // namespace Zorvan::Game
