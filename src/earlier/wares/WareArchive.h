#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "earlier/Forward.h"
#include "framework/basics/PercentInt.h"

namespace Zorvan::Game::Earlier {

class ElixirWare;
class SkillWare;
class StuffWare;
class SuiteWare;
class WeaponWare;
enum class WareGroupId;

/// Returns a saved number within its bounds. One that lay outside them is a warning, which says what it is.
std::int64_t ClampSaved(std::int64_t value, std::int64_t low, std::int64_t high, std::string_view what);
inline int ClampSaved(int value, int low, int high, std::string_view what) {
    return static_cast<int>(ClampSaved(std::int64_t{value}, std::int64_t{low}, std::int64_t{high}, what));
}

// The records in which wares are saved. `Kind` is the class of ware that reads and writes a record.

/// Saves one attribute that a ware gives to a role, with its rank.
struct RoleAffixValueArchive {
    std::string key;
    int rank = 0;
    static void Describe(RecordBuilder<RoleAffixValueArchive>& record);
};

/// Saves the attributes of an elixir.
struct ElixirRoleAffixArchive {
    std::vector<RoleAffixValueArchive> main, sub;
    static void Describe(RecordBuilder<ElixirRoleAffixArchive>& record);
};

/// Saves the attributes of a piece of armor.
struct SuiteRoleAffixArchive {
    std::vector<RoleAffixValueArchive> main, sub, hyper;
    static void Describe(RecordBuilder<SuiteRoleAffixArchive>& record);
};

/// Has what is saved of every ware.
struct WareArchive {
    std::string source; ///< The asset id.
};

/// Saves a stack of one material.
struct StuffWareArchive : WareArchive {
    using Kind = StuffWare;
    int stack = 0;
    static void Describe(RecordBuilder<StuffWareArchive>& record);
};

/// Saves an elixir.
struct ElixirWareArchive : WareArchive {
    using Kind = ElixirWare;
    ElixirRoleAffixArchive affix;
    static void Describe(RecordBuilder<ElixirWareArchive>& record);
};

/// Saves the promotion of one of the player's skills.
struct SkillWareArchive : WareArchive {
    using Kind = SkillWare;
    int promo = 0;
    static void Describe(RecordBuilder<SkillWareArchive>& record);
};

/// Has what is saved of every ware that can be upgraded.
struct EquipWareArchive : WareArchive {
    int level = 0, subLevel = 0;
};

/// Saves a weapon.
struct WeaponWareArchive : EquipWareArchive {
    using Kind = WeaponWare;
    int promo = 0;
    static void Describe(RecordBuilder<WeaponWareArchive>& record);
};

/// Saves a piece of armor.
struct SuiteWareArchive : EquipWareArchive {
    using Kind = SuiteWare;
    std::int64_t uid = 0;
    PercentInt potential;
    bool locked = false;
    SuiteRoleAffixArchive affix;
    static void Describe(RecordBuilder<SuiteWareArchive>& record);
};

/// Holds the records of one group of the inventory.
template<class Archive> struct WareGroupArchive {
    std::vector<Archive> wares;
    static void Describe(RecordBuilder<WareGroupArchive>& record);
};
using WeaponWareGroupArchive = WareGroupArchive<WeaponWareArchive>;
using SuiteWareGroupArchive = WareGroupArchive<SuiteWareArchive>;
using ElixirWareGroupArchive = WareGroupArchive<ElixirWareArchive>;
using StuffWareGroupArchive = WareGroupArchive<StuffWareArchive>;
using SkillWareGroupArchive = WareGroupArchive<SkillWareArchive>;

/// Holds one record of any kind: each of its lists is empty or has one entry.
struct WareGroupSlotArchive {
    std::vector<WeaponWareArchive> weapon;
    std::vector<SuiteWareArchive> equip;
    std::vector<ElixirWareArchive> elixir;
    std::vector<StuffWareArchive> stuff;
    std::vector<SkillWareArchive> skill;

    /// Makes a new record for a group. Returns null for a group whose wares are not saved.
    WareArchive* Add(WareGroupId id);
    /// Returns null when it holds no record.
    WareArchive* GetItem();
    static void Describe(RecordBuilder<WareGroupSlotArchive>& record);
};

} // namespace Zorvan::Game::Earlier
