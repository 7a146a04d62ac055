#pragma once

#include <string>
#include <string_view>

#include "tree/base/SkillLeaf.h"
#include "tree/store/ArchiveFile.h"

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

/// Turns the game's records into the text of their files, and back.
class GameJsonSerializer : public JsonSerializer {
    ZORVAN_CLASS(GameJsonSerializer, JsonSerializer)
};

/// One save file and the record that it holds. A file that could not be read is never written over: the player may
/// still want to rescue it.
class ArchiveJsonFileLeaf : public Leaf {
    ZORVAN_CLASS(ArchiveJsonFileLeaf, Leaf)
public:
    /// False when nothing was written.
    bool SaveFile();
    /// Both tell whether there was a file, readable or not. The first writes a missing one from the record as it is.
    bool LoadOrSaveFile();
    bool LoadFile();

    const std::string& GetPath() const { return filePath; }
    /// What was wrong with one file says nothing about another.
    void SetPath(std::string value);
    bool IsFileExist() const;
    ArchiveStream* GetArchive() const { return archive; }
    void SetArchive(ArchiveStream* value) { archive = value; }

private:
    GameJsonSerializer* serializer = New<GameJsonSerializer>();
    Ptr<ArchiveStream> archive;
    std::string filePath;
    bool dataValidFlag = true;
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

    // The files of an account. Without an account these do nothing.

    /// False when the account has no player yet.
    bool LoadPlayer(const Account* account);
    bool HasPlayer(const Account* account);
    void SavePlayer(const Account* account);
    /// The Player file comes last: until it is there, the account counts as new.
    void SaveAll(const Account* account, FProbe* probe = nullptr);

    void LoadWeaponBag(const Account* account) { Load(weaponBagArchiveFile, account); }
    void SaveWeaponBag(const Account* account) { Save(weaponBagArchiveFile, account); }
    void LoadArmorBag(const Account* account) { Load(armorBagArchiveFile, account); }
    void SaveArmorBag(const Account* account) { Save(armorBagArchiveFile, account); }
    void LoadCraftBag(const Account* account) { Load(craftBagArchiveFile, account); }
    void SaveCraftBag(const Account* account) { Save(craftBagArchiveFile, account); }
    void LoadCultivateState(const Account* account) { Load(cultivateStateArchiveFile, account); }
    void SaveCultivateState(const Account* account) { Save(cultivateStateArchiveFile, account); }
    void LoadBattleState(const Account* account) { Load(battleStateArchiveFile, account); }
    void SaveBattleState(const Account* account) { Save(battleStateArchiveFile, account); }

    void InitPlayerFile(ArchiveStream* record) { playerArchiveFile.file->SetArchive(record); }
    void InitWeaponBagFile(ArchiveStream* record) { weaponBagArchiveFile.file->SetArchive(record); }
    void InitArmorBagFile(ArchiveStream* record) { armorBagArchiveFile.file->SetArchive(record); }
    void InitCraftBagFile(ArchiveStream* record) { craftBagArchiveFile.file->SetArchive(record); }
    void InitCultivateStateFile(ArchiveStream* record) { cultivateStateArchiveFile.file->SetArchive(record); }
    void InitBattleStateFile(ArchiveStream* record) { battleStateArchiveFile.file->SetArchive(record); }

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
    static void Save(const Slot& slot, const Account* account);
};

} // namespace Zorvan::Game
