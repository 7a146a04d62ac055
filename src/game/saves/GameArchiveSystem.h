#pragma once

#include <string>
#include <string_view>

#include "tree/base/SkillLeaf.h"
#include "tree/store/ArchiveJsonFile.h"

namespace Zorvan::Game {

struct Account;

/// Tells where the save files lie. Those of the device are in "Save/local", and each account has a folder of its own
/// beside that.
class GameArchiveLibrary {
public:
    static std::string GetSaveDirectory();
    static std::string GetLocalDirectory();
    static std::string GetAccountDirectory(const Account& account);
    static std::string GetAccountArchivePath(const Account& account, std::string_view slot);
};

/// Reads and writes the eight save files of the game. Whoever owns the content of a file binds it to the file once, at
/// the start. Whoever reads a file after a save finds what was saved.
class GameArchiveSystemLeaf : public SkillLeaf {
    ZORVAN_CLASS(GameArchiveSystemLeaf, SkillLeaf)
public:
    /// Returns the save files of the running game.
    static GameArchiveSystemLeaf* Get();

    /// Waits until all saves are on the disk. Called when the game ends.
    void Clear(FProbe* probe = nullptr) override;
    /// Binds the two files of the device to their contents, and loads them.
    void PreConstruct();
    void LoadLocal();
    void SaveLocal();

    // These read and write the files of an account, and do nothing for null. A save returns whether the file was
    // written.

    /// Loads the player. Returns false if the account has none yet.
    bool LoadPlayer(const Account* account);
    bool HasPlayer(const Account* account);
    /// Saves the player. The first Player file of an account is written only after all other files, since an account
    /// without one counts as new.
    void SavePlayer(const Account* account);
    void SaveAll(const Account* account, FProbe* probe = nullptr);
    /// Makes room for a new player. Files that an earlier one has left are renamed to end with ".broken".
    void SetAsideProgress(const Account& account);

    void LoadWeaponBag(const Account* account) { Load(weaponBagArchiveFile, account); }
    bool SaveWeaponBag(const Account* account) { return Save(weaponBagArchiveFile, account); }
    void LoadArmorBag(const Account* account) { Load(armorBagArchiveFile, account); }
    bool SaveArmorBag(const Account* account) { return Save(armorBagArchiveFile, account); }
    void LoadCraftBag(const Account* account) { Load(craftBagArchiveFile, account); }
    bool SaveCraftBag(const Account* account) { return Save(craftBagArchiveFile, account); }
    void LoadCultivateState(const Account* account) { Load(cultivateStateArchiveFile, account); }
    bool SaveCultivateState(const Account* account) { return Save(cultivateStateArchiveFile, account); }
    void LoadBattleState(const Account* account) { Load(battleStateArchiveFile, account); }
    bool SaveBattleState(const Account* account) { return Save(battleStateArchiveFile, account); }

    // What is bought must be on the disk before its price is. Each of these is called between the two saves. If the
    // first has failed, every later save of the file that pays tries it again, and is refused while it fails.

    void PayEquipmentWithCrafts();
    void PayLevelsWithCrafts();
    void PayCraftsWithEquipment();

    // These bind a file to its content.
    void InitPlayerFile(ArchiveStream* record) { playerArchiveFile.file->archive = record; }
    void InitWeaponBagFile(ArchiveStream* record) { weaponBagArchiveFile.file->archive = record; }
    void InitArmorBagFile(ArchiveStream* record) { armorBagArchiveFile.file->archive = record; }
    void InitCraftBagFile(ArchiveStream* record) { craftBagArchiveFile.file->archive = record; }
    void InitCultivateStateFile(ArchiveStream* record) { cultivateStateArchiveFile.file->archive = record; }
    void InitBattleStateFile(ArchiveStream* record) { battleStateArchiveFile.file->archive = record; }

private:
    /// A file of which each account has its own.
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
