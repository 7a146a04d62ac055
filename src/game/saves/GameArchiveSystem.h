#pragma once

#include <string>
#include <string_view>

#include "tree/base/SkillLeaf.h"
#include "tree/store/ArchiveJsonFile.h"

namespace Zorvan::Game {

struct Account;

/// Returns the folders and the paths of the save files. The files of the device are in "Save/local". Each account has
/// its own folder in "Save".
class GameArchiveLibrary {
public:
    static std::string GetSaveDirectory();
    static std::string GetLocalDirectory();
    static std::string GetAccountDirectory(const Account& account);
    static std::string GetAccountArchivePath(const Account& account, std::string_view slot);
};

/// Reads and writes the eight save files of the game. When the game starts, each file is bound to the record that it
/// contains. Loading a file waits until all earlier saves are on the disk.
class GameArchiveSystemLeaf : public SkillLeaf {
    ZORVAN_CLASS(GameArchiveSystemLeaf, SkillLeaf)
public:
    /// Returns the save files of the running game.
    static GameArchiveSystemLeaf* Get();

    /// Waits until all saves are on the disk. Called when the game ends.
    void Clear(FProbe* probe = nullptr) override;
    /// Binds the files "UserAccount" and "UserSetting" to their records, and loads them.
    void PreConstruct();
    void LoadLocal();
    void SaveLocal();

    // The functions below read and write the files of an account. If `account` is null, they do nothing. A save
    // function that returns false has saved nothing.

    /// Loads the saved player of `account`. Returns false if no player has been saved yet.
    bool LoadPlayer(const Account* account);
    bool HasPlayer(const Account* account);
    /// Saves the player. If the account has no Player file yet, writes the bags and the Cultivate file first. If this
    /// fails, writes no Player file, so that the account still counts as new.
    void SavePlayer(const Account* account, SaveTime time = SaveTime::Now);
    void SaveAll(const Account* account, FProbe* probe = nullptr);
    /// Prepares the files for a new player. If files of an earlier player exist, they get names that end with
    /// ".broken".
    void SetAsideProgress(const Account& account);

    void LoadWeaponBag(const Account* account) { Load(weaponBagArchiveFile, account); }
    bool SaveWeaponBag(const Account* account) { return Save(weaponBagArchiveFile, account); }
    void LoadArmorBag(const Account* account) { Load(armorBagArchiveFile, account); }
    bool SaveArmorBag(const Account* account) { return Save(armorBagArchiveFile, account); }
    void LoadCraftBag(const Account* account) { Load(craftBagArchiveFile, account); }
    bool SaveCraftBag(const Account* account, SaveTime time = SaveTime::Now) {
        return Save(craftBagArchiveFile, account, time);
    }
    void LoadCultivateState(const Account* account) { Load(cultivateStateArchiveFile, account); }
    bool SaveCultivateState(const Account* account) { return Save(cultivateStateArchiveFile, account); }
    void LoadBattleState(const Account* account) { Load(battleStateArchiveFile, account); }
    bool SaveBattleState(const Account* account, SaveTime time = SaveTime::Now) {
        return Save(battleStateArchiveFile, account, time);
    }

    // These functions make an exchange safe, for example of materials for a weapon: a failed save can neither lose nor
    // double anything. The caller must do three steps:
    // 1. Save the file with the things that the player gets.
    // 2. Call one of these functions.
    // 3. Save the file with the things that the player gives. If step 1 has failed, step 3 saves both files or neither.

    void PayEquipmentWithCrafts();
    void PayLevelsWithCrafts();
    void PayCraftsWithEquipment();

    // Each function below binds a save file to the record that it contains.
    void InitPlayerFile(ArchiveStream* record) { playerArchiveFile.file->archive = record; }
    void InitWeaponBagFile(ArchiveStream* record) { weaponBagArchiveFile.file->archive = record; }
    void InitArmorBagFile(ArchiveStream* record) { armorBagArchiveFile.file->archive = record; }
    void InitCraftBagFile(ArchiveStream* record) { craftBagArchiveFile.file->archive = record; }
    void InitCultivateStateFile(ArchiveStream* record) { cultivateStateArchiveFile.file->archive = record; }
    void InitBattleStateFile(ArchiveStream* record) { battleStateArchiveFile.file->archive = record; }

private:
    /// A kind of save file that exists once for each account.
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
    static bool Save(const Slot& slot, const Account* account, SaveTime time = SaveTime::Now);
    /// Saves the bags and the Cultivate file. Returns whether all were written.
    static bool SaveProgress(FProbe* probe);
    void WritePlayer(const Account& account, SaveTime time = SaveTime::Now);
};

} // namespace Zorvan::Game
