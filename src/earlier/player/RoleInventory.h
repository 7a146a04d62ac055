#pragma once

#include <vector>

#include "earlier/player/RoleArchive.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/SuiteWare.h"

namespace Zorvan::Game::Earlier {

class SkillWare;
class SuiteSource;
class WeaponWare;

/// The weapon, armor and skills that one role uses. The wares themselves belong to the player's inventories.
/// Ware::Mount puts them into these slots.
class RoleInventory : public ActorComponent {
    ZORVAN_CLASS(RoleInventory, ActorComponent)
public:
    Ptr<WeaponWare> weapon;
    Ptr<SuiteWare> head, body, hand, foot, amulet; ///< The armor that the role wears. Use SetSuite to change it.
    Ptr<SkillWare> mainSkill, subSkill, dashSkill, magicSkill;
    /// The soul skills, one entry for each slot. Content only sets the number of slots. Use SetSoulSkill to change an
    /// entry.
    std::vector<Ptr<SkillWare>> soulSkills;
    PromoSkillGroup* promoSkillGroup = New<PromoSkillGroup>();
    /// Wares from the role's save record that the player's inventory doesn't contain. They are saved again each time,
    /// until the player puts another ware into the same slot.
    RoleInventoryArchive missing;

    /// Prepares the inventory of a role's template.
    void InitSource(Role& owner);
    /// Gives a role its own skills and, if the player owns the role, its own weapon.
    void Init(Role& owner);
    /// Returns the source of the weapon that belongs to the role, or null.
    WareSource* GetOwnWeaponSource() const;
    /// Returns the weapon that belongs to the role, or null. If the player doesn't have it yet, it is created.
    WeaponWare* GetOwnWeapon();
    /// Equips the weapon that belongs to the role. If the role's saved weapon is missing, its id stays in the save
    /// file.
    void MountOwnWeapon();
    /// Returns whether the slot for soul skills with this index can be used.
    bool IsSkillValid(int index) const;

    SuiteWare* GetSuite(SuiteGroupId slot) const;
    /// Puts a piece of armor into the slot. Pass null to empty the slot.
    void SetSuite(SuiteGroupId slot, SuiteWare* ware);
    /// Adds the piece to the count of worn pieces of its armor set.
    void AddSuite(SuiteWare& ware);
    /// Removes the piece from the count of worn pieces of its armor set.
    void RemoveSuite(const SuiteWare& ware);
    /// Returns how many pieces of the set the role wears.
    int CountSuite(const SuiteSource* suiteSource) const;
    /// Puts a skill into a slot for soul skills. Pass null to empty the slot.
    void SetSoulSkill(int slot, SkillWare* ware);
    /// Returns the bonuses of all sets of which the role wears enough pieces.
    std::vector<LegendrySource*> GetSuiteLegendries() const;

    void Read(const RoleInventoryArchive& archive);
    void Write(RoleInventoryArchive& archive) const;

private:
    struct WornSuite {
        Ptr<SuiteSource> source;
        std::vector<Ptr<SuiteWare>> pieces;
    };
    Ptr<Role> _owner;
    Ptr<PlayerInventory> playerInventory;
    /// The sets of armor that the role wears, in the order in which their first pieces were put on.
    std::vector<WornSuite> suiteDict;

    void InitDefault();
    void MountSkill(const ItemSource& itemSource, Ptr<SkillWare>& slot);
    void ReadWeapon(const std::string& assetId);
    void ReadSoulSkills(const std::vector<std::string>& assetIds);
};

} // namespace Zorvan::Game::Earlier
