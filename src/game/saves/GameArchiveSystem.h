#pragma once

#include <string>
#include <string_view>

#include "tree/base/SkillLeaf.h"
#include "tree/store/ArchiveJsonFile.h"

namespace Zorvan::Game {

struct Account;

/// Where the saves lie: Save/local for the device, and beside it a folder for each account.
class GameArchiveLibrary {
public:
    static std::string GetSaveDirectory();
    static std::string GetLocalDirectory();
    static std::string GetAccountDirectory(const Account& account);
    static std::string GetAccountArchivePath(const Account& account, std::string_view slot);
};

/// The eight save files of the game. Each record's owner binds it to its file once; saving and loading happen at once.
class GameArchiveSystemLeaf : public SkillLeaf {
    ZORVAN_CLASS(GameArchiveSystemLeaf, SkillLeaf)
public:
    static GameArchiveSystemLeaf* Get();

    /// Binds and loads the two files of the device.
    void PreConstruct();
    void LoadLocal();
    void SaveLocal();

    // The files of an account. Without an account these do nothing. A save returns whether its file was written.

    /// False when the account has no player yet.
    bool LoadPlayer(const Account* account);
    bool HasPlayer(const Account* account);
    /// An account counts as new until it has a Player file, so the first one is written only after all the others were.
    void SavePlayer(const Account* account);
    void SaveAll(const Account* account, FProbe* probe = nullptr);
    /// Clears the way for a new player: whatever files an earlier one has left get ".broken" names.
    void SetAsideProgress(const Account& account);

    void LoadWeaponBag(const Account* account) { Load(weaponBagArchiveFile, account); }
    bool SaveWeaponBag(const Account* account) { return Save(weaponBagArchiveFile, account); }
    void LoadArmorBag(const Account* account) { Load(armorBagArchiveFile, account); }
    bool SaveArmorBag(const Account* account) { return Save(armorBagArchiveFile, account); }
    void LoadCraftBag(const Account* account) { Load(craftBagArchiveFile, account); }
    bool SaveCraftBag(const Account* account) { return Save(craftBagArchiveFile, account); }
    void LoadCultivateState(const Account* account) { Load(cultivateStateArchiveFile, account); }
    bool SaveCultivateState(const Account* account) { return Save(cultivateStateArchiveFile, account); }
    /// An unreadable file is set aside, since it would prevent all later checkpoints.
    void LoadBattleState(const Account* account);
    bool SaveBattleState(const Account* account) { return Save(battleStateArchiveFile, account); }

    bool IsWeaponBagUnreadable() const { return weaponBagArchiveFile.file->IsUnreadable(); }
    bool IsArmorBagUnreadable() const { return armorBagArchiveFile.file->IsUnreadable(); }

    void InitPlayerFile(ArchiveStream* record) { playerArchiveFile.file->archive = record; }
    void InitWeaponBagFile(ArchiveStream* record) { weaponBagArchiveFile.file->archive = record; }
    void InitArmorBagFile(ArchiveStream* record) { armorBagArchiveFile.file->archive = record; }
    void InitCraftBagFile(ArchiveStream* record) { craftBagArchiveFile.file->archive = record; }
    void InitCultivateStateFile(ArchiveStream* record) { cultivateStateArchiveFile.file->archive = record; }
    void InitBattleStateFile(ArchiveStream* record) { battleStateArchiveFile.file->archive = record; }

private:
    /// A file that every account has its own of.
    struct Slot {
        std::string_view name;
        ArchiveJsonFileLeaf* file = New<ArchiveJsonFileLeaf>();

        ArchiveJsonFileLeaf& Of(const Account& account) const;
    };

    ArchiveJsonFileLeaf* localUserAccountArchiveFile = New<ArchiveJsonFileLeaf>();
    ArchiveJsonFileLeaf* localUserSettingArchiveFile = New<ArchiveJsonFileLeaf>();
    Slot playerArchiveFile{"Player"};
    Slot weaponBagArchiveFile{"Weapon"}, armorBagArchiveFile{"Armor"}, craftBagArchiveFile{"Craft"};
    Slot cultivateStateArchiveFile{"Cultivate"}, battleStateArchiveFile{"Battle"};

    static void Load(const Slot& slot, const Account* account);
    static bool Save(const Slot& slot, const Account* account);
    /// Saves the bags and the Cultivate file. Returns whether all were written.
    static bool SaveProgress(FProbe* probe);
    void WritePlayer(const Account& account);
};

} // namespace Zorvan::Game
