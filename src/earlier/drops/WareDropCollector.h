#pragma once

#include "earlier/drops/WareDropList.h"

namespace Zorvan::Game::Earlier {

class RoleSourceList;
class SuiteSourceList;
class WareGroup;
class WareSourceList;

/// Fills the lists of a WareDropGroup with wares and roles of the game. Entries that are already in the lists remain.
class WareDropCollector {
public:
    /// Adds the roles of the given quality.
    void CollectRole(WareDropGroup& group, float dropRate, ItemQuality quality) const;
    /// Adds the weapons of the given quality.
    void CollectWeapon(WareDropGroup& group, float dropRate, ItemQuality quality) const;
    /// Adds the pieces of all equipment sets. Their quality is set when they drop.
    void CollectSuiteEquip(WareDropGroup& group, float dropRate, ItemQuality quality) const;
    /// Registers the group's suiteKernelDropList, but adds no prizes to that list. Nothing calls this function.
    void CollectSuiteKernel(WareDropGroup& group, float dropRate, ItemQuality quality) const;
    /// Adds the skills of all classes, roles and elements, and the common equipment.
    void CollectSkill(WareDropGroup& group, float dropRate) const;
    static void ParseWareGroup(WareDropList& list, const WareGroup& wareGroup);

    static void Describe(RecordBuilder<WareDropCollector>& record);

private:
    Ptr<RoleSourceList> _roleList;
    Ptr<WareSourceList> _weaponList, _amuletList; ///< Content may set _amuletList, but nothing uses it.
    Ptr<SuiteSourceList> _suiteList;

    std::vector<Ptr<WareSource>> GetRoleSkills() const;
};

} // namespace Zorvan::Game::Earlier
