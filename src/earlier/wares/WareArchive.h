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

/// Returns a number from a save file, limited to the given range. If the number was outside the range, logs a warning.
/// `what` is the name of the number in this warning.
std::int64_t ClampSaved(std::int64_t value, std::int64_t low, std::int64_t high, std::string_view what);
inline int ClampSaved(int value, int low, int high, std::string_view what) {
    return static_cast<int>(ClampSaved(std::int64_t{value}, std::int64_t{low}, std::int64_t{high}, what));
}

// The saved data of wares. `Kind` is the class of ware that a record belongs to.

/// The saved data of one bonus of a ware: the key of the attribute, and the rank.
struct RoleAffixValueArchive {
    std::string key;
    int rank = 0;
    static void Describe(RecordBuilder<RoleAffixValueArchive>& record);
};

/// The saved bonuses of an elixir.
struct ElixirRoleAffixArchive {
    std::vector<RoleAffixValueArchive> main, sub;
    static void Describe(RecordBuilder<ElixirRoleAffixArchive>& record);
};

/// The saved bonuses of a piece of armor.
struct SuiteRoleAffixArchive {
    std::vector<RoleAffixValueArchive> main, sub, hyper;
    static void Describe(RecordBuilder<SuiteRoleAffixArchive>& record);
};

/// The saved data that all wares have.
struct WareArchive {
    std::string source; ///< The asset id of the ware's source.
};

/// The saved data of a stack of one material.
struct StuffWareArchive : WareArchive {
    using Kind = StuffWare;
    int stack = 0;
    static void Describe(RecordBuilder<StuffWareArchive>& record);
};

/// The saved data of an elixir.
struct ElixirWareArchive : WareArchive {
    using Kind = ElixirWare;
    ElixirRoleAffixArchive affix;
    static void Describe(RecordBuilder<ElixirWareArchive>& record);
};

/// The saved promotion of one of the player's skills.
struct SkillWareArchive : WareArchive {
    using Kind = SkillWare;
    int promo = 0;
    static void Describe(RecordBuilder<SkillWareArchive>& record);
};

/// The saved data of all wares that can be upgraded.
struct EquipWareArchive : WareArchive {
    int level = 0, subLevel = 0;
};

/// The saved data of a weapon.
struct WeaponWareArchive : EquipWareArchive {
    using Kind = WeaponWare;
    int promo = 0;
    static void Describe(RecordBuilder<WeaponWareArchive>& record);
};

/// The saved data of a piece of armor.
struct SuiteWareArchive : EquipWareArchive {
    using Kind = SuiteWare;
    std::int64_t uid = 0;
    PercentInt potential;
    bool locked = false;
    SuiteRoleAffixArchive affix;
    static void Describe(RecordBuilder<SuiteWareArchive>& record);
};

/// The saved data of all wares in one group of the inventory.
template<class Archive> struct WareGroupArchive {
    std::vector<Archive> wares;
    static void Describe(RecordBuilder<WareGroupArchive>& record);
};
using WeaponWareGroupArchive = WareGroupArchive<WeaponWareArchive>;
using SuiteWareGroupArchive = WareGroupArchive<SuiteWareArchive>;
using ElixirWareGroupArchive = WareGroupArchive<ElixirWareArchive>;
using StuffWareGroupArchive = WareGroupArchive<StuffWareArchive>;
using SkillWareGroupArchive = WareGroupArchive<SkillWareArchive>;

/// Can hold the saved data of one ware, whatever its group. Nothing uses this record.
struct WareGroupSlotArchive {
    std::vector<WeaponWareArchive> weapon;
    std::vector<SuiteWareArchive> equip;
    std::vector<ElixirWareArchive> elixir;
    std::vector<StuffWareArchive> stuff;
    std::vector<SkillWareArchive> skill;

    /// Creates an empty record for a ware of the given group. Returns null if that group isn't saved.
    WareArchive* Add(WareGroupId id);
    /// Returns the saved data of the ware, or null if this record is empty.
    WareArchive* GetItem();
    static void Describe(RecordBuilder<WareGroupSlotArchive>& record);
};

} // namespace Zorvan::Game::Earlier
