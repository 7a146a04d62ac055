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

/// The player between runs: it owns the roles, the wares and the skills, saves them, and walks the playing role through
/// the home. It lasts from the first visit home to the logout.
class PlayerController : public CharacterPlayerController {
    ZORVAN_CLASS(PlayerController, CharacterPlayerController)
public:
    Ptr<Role> defaultRoleSource; ///< Content calls it "defaultRole".
    Ptr<Captain> captain;
    Ptr<Role> playingRole;
    std::string playingRoleId;
    std::vector<Ptr<Role>> roles; ///< In the order of their sources, whether they are held or not.
    Ptr<PlayerInventory> playerInventory;
    Ptr<PlayerProxy> playerProxy;
    SkillInventory* const skillInventory;
    bool waiting = false; ///< While it is set, the player's input is ignored.

    PlayerController();
    /// Returns the default player's controller, or null.
    static PlayerController* GetMain();

    void OnCreate() override;
    void OnFrame() override;
    void OnPossess() override;
    void OnQuit() override { SaveAll(); }

    // Loading. The player's file is read between the two, and PostLoad needs the controller to be the default player's.

    virtual void PreLoad();
    virtual void PostLoad();
    /// Takes the place of PostLoad in a dungeon that is entered directly. Returns a role that is in no list.
    Role* SpawnBattleRole(Role& source);
    /// Seats the captain on the cushion of the home.
    void InitCaptain();
    void LoadGacha();

    // Saving. A file that has not been loaded is not written.

    void SaveRoles();
    void SaveInventory();
    /// Saves the counters of the gacha, unless the inventory that holds its prizes could not be written.
    void SaveGacha();
    /// Saves what a role has gained, and then the inventory that has paid for it. While the first fails, the second is
    /// not written either.
    void SavePaidGrowth();
    /// Saves the roles, the inventory and the player's file.
    void SaveAll();
    void Read(const PlayerRoleArchive& archive);
    void Write(PlayerRoleArchive& archive) const;

    /// Hides the home's figures for a run, and shows them again.
    void UseHero() { SetAtHome(false); }
    void CancelHero() { SetAtHome(true); }
    bool IsAlive() const { return IsEnabled(); }
    void SetAlive(bool value) { SetEnabled(value); }
    /// Destroys the captain, the roles and the controller.
    void Dead();
    void ClearRoleList();

    // Roles. Each look-up returns null, or an empty id, for what it does not know.

    void RegisterRole(Role& source, const std::string& assetId);
    Role* GetRoleSource(const std::string& assetId) const;
    std::string GetAssetId(const Role* source) const;
    Role* GetRole(const Role* source) const;
    Role* FindRole(const Role* source) const { return GetRole(source); }
    /// Returns the roles that the player holds.
    std::vector<Role*> GetUsableRoles() const;
    const std::vector<Ptr<Role>>& GetRoleSourcesByClass(const ClassSkillTree* tree) { return classSkillRoleDict[tree]; }
    Hero* GetHeroSource() const;

    /// An id that names no role that the player holds stands for the default role.
    void SelectPlayingRole(std::string id);
    /// Changes the promotion of the role of a source, which is spawned if need be.
    Role* Promote(Role& source, int value);
    /// Gives a role that is held its own weapon, and takes one that is not off the list. Only a new role takes the
    /// weapon into its hand.
    void RegisterPromo(Role& role, bool isNew);
    /// Both make a hidden figure that outlasts the scene.
    Role* SpawnRole(Role& source);
    Captain* SpawnCaptain(Captain& source);

private:
    Ptr<Captain> _captainSource;
    Ptr<RoleSourceList> _roleSourceList;
    Ptr<RoleMovement> _movement;
    std::map<std::string, Ptr<Role>> assetIdRoleDict;
    std::unordered_map<const Role*, std::string> roleAssetIdDict;
    std::unordered_map<const ClassSkillTree*, std::vector<Ptr<Role>>> classSkillRoleDict;
    std::vector<Ptr<Role>> droppedRoles; ///< These have left the list, and are destroyed with it.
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
