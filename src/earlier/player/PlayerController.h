#pragma once

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

#include "earlier/heroes/CharacterPlayerController.h"

namespace Zorvan::Game::Earlier {

class Captain;
class ClassSkillTree;
class GachaArchiveFile;
class PlayerInventoryArchiveFile;
class PlayerProxy;
class RoleArchiveFile;
class RoleMovement;
class RoleSourceList;
class SkillInventory;
struct PlayerRoleArchive;

/// The player between runs. It owns and saves the roles, wares and skills, and moves the playing role through the home
/// base. It exists from the first visit home until the logout.
class PlayerController : public CharacterPlayerController {
    ZORVAN_CLASS(PlayerController, CharacterPlayerController)
public:
    Ptr<Role> defaultRoleSource; ///< Named "defaultRole" in content files.
    Ptr<Captain> captain;
    Ptr<Role> playingRole; ///< The role that the player has chosen. Null until SelectPlayingRole.
    std::string playingRoleId;
    /// The roles in the order of the RoleSourceList, including those that the player doesn't own.
    std::vector<Ptr<Role>> roles;
    Ptr<PlayerInventory> playerInventory;
    Ptr<PlayerProxy> playerProxy;
    SkillInventory* const skillInventory;
    bool waiting = false; ///< While true, the player's input is ignored.

    PlayerController();
    /// Returns the default player's controller, or null.
    static PlayerController* GetMain();

    void OnCreate() override;
    void OnFrame() override;
    void OnPossess() override;
    void OnQuit() override { SaveAll(); }

    // Call PreLoad first, then read the player's file, make this the player's controller, and call PostLoad.

    virtual void PreLoad();
    virtual void PostLoad();
    /// Creates the player's role for a battle that starts without the home base. Call it instead of PostLoad. The role
    /// isn't added to `roles`.
    Role* SpawnBattleRole(Role& source);
    /// Puts the captain on the cushion of the home base and shows him.
    void InitCaptain();
    void LoadGacha();

    // The functions below save. A file that has not been loaded is not written.

    void SaveRoles();
    void SaveInventory();
    /// Saves the counters of the gacha. If the player's inventory, which holds the prizes, is not saved yet, saves both
    /// files or neither.
    void SaveGacha();
    /// Saves the roles, and then the inventory. Call it when the player has paid for the growth of a role. If the roles
    /// can't be saved, the inventory isn't saved either, so the player never pays for nothing.
    void SavePaidGrowth();
    /// Saves the roles, the inventory and the player's file.
    void SaveAll();
    void Read(const PlayerRoleArchive& archive);
    void Write(PlayerRoleArchive& archive) const;

    /// Hides the captain and the playing role, because a run begins.
    void UseHero() { SetAtHome(false); }
    /// Shows the captain and the playing role again, because a run has ended.
    void CancelHero() { SetAtHome(true); }
    /// The game never calls this.
    bool IsAlive() const { return IsEnabled(); }
    void SetAlive(bool value) { SetEnabled(value); }
    /// Destroys the captain, the roles and the controller.
    void Dead();
    void ClearRoleList();

    // The functions below manage the roles. They return null or an empty id if the source or id is unknown.

    void RegisterRole(Role& source, const std::string& assetId);
    Role* GetRoleSource(const std::string& assetId) const;
    std::string GetAssetId(const Role* source) const;
    Role* GetRole(const Role* source) const;
    /// Nothing calls it.
    Role* FindRole(const Role* source) const { return GetRole(source); }
    /// Returns the roles that the player owns.
    std::vector<Role*> GetUsableRoles() const;
    const std::vector<Ptr<Role>>& GetRoleSourcesByClass(const ClassSkillTree* tree) { return classSkillRoleDict[tree]; }
    /// Nothing calls it.
    Hero* GetHeroSource() const;

    /// Makes the role with this id the playing role. If the player doesn't own it, the default role is used.
    void SelectPlayingRole(std::string id);
    /// Adds `value` to the promotion rank of the player's role from this source. Creates the role if the player doesn't
    /// have it.
    Role* Promote(Role& source, int value);
    /// Call it after a change of the role's promotion rank. If the rank is 0, removes the role from `roles`. Otherwise,
    /// creates the role's own weapon if the player doesn't have it. If isNew is true, the role also equips its own
    /// weapon.
    void RegisterPromo(Role& role, bool isNew);
    /// Creates a hidden role that is kept when the scene changes.
    Role* SpawnRole(Role& source);
    /// Creates a hidden captain who is kept when the scene changes.
    Captain* SpawnCaptain(Captain& source);

private:
    Ptr<Captain> _captainSource;
    Ptr<RoleSourceList> _roleSourceList;
    Ptr<RoleMovement> _movement;
    std::map<std::string, Ptr<Role>> assetIdRoleDict;
    std::unordered_map<const Role*, std::string> roleAssetIdDict;
    std::unordered_map<const ClassSkillTree*, std::vector<Ptr<Role>>> classSkillRoleDict;
    /// Roles that were removed from `roles`. ClearRoleList destroys them.
    std::vector<Ptr<Role>> droppedRoles;
    RoleArchiveFile* const roleArchiveFile;
    PlayerInventoryArchiveFile* const inventoryArchiveFile;
    GachaArchiveFile* const gachaArchiveFile;

    void InitInventories();
    void ParseClassSkillRoles();
    void InitRoleList();
    void InitSkillList();
    void InitSkillTree(const std::vector<ClassSkillTree*>& trees);
    Role& CopyRole(Role& source);
    Role& AddRole(Role& source);
    void SetAtHome(bool isAtHome);
};

} // namespace Zorvan::Game::Earlier
