#pragma once

#include "earlier/drops/WareDropList.h"

namespace Zorvan::Game::Earlier {

class RoleSourceList;
class SuiteSourceList;
class WareGroup;
class WareSourceList;

/// Fills the lists of a drop group from the game's tables, and registers them. It never empties a list.
class WareDropCollector {
public:
    /// These two take only the sources of the given quality.
    void CollectRole(WareDropGroup& group, float dropRate, ItemQuality quality) const;
    void CollectWeapon(WareDropGroup& group, float dropRate, ItemQuality quality) const;
    /// Takes the pieces of all sets, which then drop at the given quality.
    void CollectSuiteEquip(WareDropGroup& group, float dropRate, ItemQuality quality) const;
    /// The game has no kernels, so this adds no source.
    void CollectSuiteKernel(WareDropGroup& group, float dropRate, ItemQuality quality) const;
    /// Takes the skills of the classes, the common equips, the elements, and the roles' own skills.
    void CollectSkill(WareDropGroup& group, float dropRate) const;
    static void ParseWareGroup(WareDropList& list, const WareGroup& wareGroup);

    static void Describe(RecordBuilder<WareDropCollector>& record);

private:
    Ptr<RoleSourceList> _roleList;
    Ptr<WareSourceList> _weaponList, _amuletList;
    Ptr<SuiteSourceList> _suiteList;

    std::vector<Ptr<WareSource>> GetRoleSkills() const;
};

} // namespace Zorvan::Game::Earlier
