#pragma once

#include <vector>

#include "earlier/player/RoleArchive.h"
#include "earlier/wares/PromoSkillGroup.h"
#include "earlier/wares/SuiteWare.h"

namespace Zorvan::Game::Earlier {

class SkillWare;
class SuiteSource;
class WeaponWare;

/// What one role wears and uses. The wares belong to the player's inventories, and enter these slots by their Mount.
class RoleInventory : public ActorComponent {
    ZORVAN_CLASS(RoleInventory, ActorComponent)
public:
    Ptr<WeaponWare> weapon;
    Ptr<SuiteWare> head, body, hand, foot, amulet; ///< Change them through SetSuite.
    Ptr<SkillWare> mainSkill, subSkill, dashSkill, magicSkill;
    std::vector<Ptr<SkillWare>> soulSkills; ///< Content writes a null for each slot. Change them through SetSoulSkill.
    PromoSkillGroup* promoSkillGroup = New<PromoSkillGroup>();

    /// Prepares the inventory of a source role.
    void InitSource(Role& owner);
    /// Mounts the own skills of a spawned role, and its own weapon if the player holds the role.
    void Init(Role& owner);
    /// Returns the kind of weapon that the role's skill list names, or null.
    WareSource* GetOwnWeaponSource() const;
    /// Returns that weapon, which the player gets if need be, or null.
    WeaponWare* GetOwnWeapon();
    /// Mounts that weapon. A chosen one that is missing stays chosen.
    void MountOwnWeapon();
    bool IsSkillValid(int index) const;

    SuiteWare* GetSuite(SuiteGroupId slot) const;
    /// Pass null to empty the slot.
    void SetSuite(SuiteGroupId slot, SuiteWare* ware);
    /// These count a piece towards its set, and stop doing so.
    void AddSuite(SuiteWare& ware);
    void RemoveSuite(const SuiteWare& ware);
    int CountSuite(const SuiteSource* suiteSource) const;
    /// Pass null to empty the slot.
    void SetSoulSkill(int slot, SkillWare* ware);
    /// Returns the bonuses of all sets of which it wears enough pieces.
    std::vector<LegendrySource*> GetSuiteLegendries() const;

    /// What the role has worn and the player's inventory does not have. It is saved again until the player puts
    /// something else in its place, so that the role finds it when a lost or damaged inventory is back.
    RoleInventoryArchive missing;

    void Read(const RoleInventoryArchive& archive);
    void Write(RoleInventoryArchive& archive) const;

private:
    struct WornSuite {
        Ptr<SuiteSource> source;
        std::vector<Ptr<SuiteWare>> pieces;
    };
    Ptr<Role> _owner;
    Ptr<PlayerInventory> playerInventory;
    std::vector<WornSuite> suiteDict; ///< In the order in which the sets were first worn.

    void InitDefault();
    void MountSkill(const ItemSource& itemSource, Ptr<SkillWare>& slot);
    void ReadWeapon(const std::string& assetId);
    void ReadSoulSkills(const std::vector<std::string>& assetIds);
};

} // namespace Zorvan::Game::Earlier
