#pragma once

#include <string>
#include <string_view>

#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {
struct Account;
class ArchiveJsonFileLeaf;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

/// Returns the paths of the earlier game's save files. They lie in the same folders as the live game's files, and end
/// in ".sav".
class ArchiveSystem {
public:
    static std::string GetSaveDirectory();
    /// Creates the folder for save files, and the built-in account's folder in it.
    static void CreateSaveDirectory();
    static void CreateAccountDirectory(const Account& account);
    static std::string GetAccountDirectory(const Account& account);
    /// Returns the path of one of the account's save files. archiveSlot is the kind of file, such as "Player" or
    /// "Role".
    static std::string GetAccountArchivePath(const Account& account, std::string_view archiveSlot);

    static std::string GetPlayerPath(const Account& account) { return GetAccountArchivePath(account, "Player"); }
    static std::string GetRolePath(const Account& account) { return GetAccountArchivePath(account, "Role"); }
    static std::string GetInventoryPath(const Account& account) { return GetAccountArchivePath(account, "Invy"); }
    static std::string GetGachaPath(const Account& account) { return GetAccountArchivePath(account, "Gacha"); }
    static std::string GetLocalUserPath(const Account& account) { return GetAccountArchivePath(account, "Local"); }

    /// Returns the path, relative to the assets, of a prepared save file for testers' accounts. levelName is "Low",
    /// "Medium" or "High".
    static std::string GetInnerAccountArchivePath(std::string_view levelName, std::string_view archiveSlot);
    /// Copies the asset `from` to the save file `to`, and replaces that file if it exists. If this fails, logs an
    /// error.
    static void LoadAndWriteResourceBytes(const std::string& from, const std::string& to);
    /// Copies the prepared save files of a tester's account into its folder. Returns false if the account has no
    /// innerLevel.
    static bool SeedAccount(const Account& account);
};

/// The base of the earlier game's save files. The described fields of a subclass are stored in the file. Write copies
/// the game's state into these fields, and Read copies them back.
class ArchiveFile : public ArchiveStream {
    ZORVAN_CLASS(ArchiveFile, ArchiveStream)
public:
    /// The version of the game that wrote the file, as an index into ArchiveVersionDataList.
    int archiveVersionId = 0;
    std::string path; ///< Where the file is saved. While it is empty, Save does nothing.

    ArchiveFile();

    /// Writes the file. Does nothing if the path is empty.
    void Save() { Save(path); }
    void Save(const std::string& to);
    /// Marks this file as the payment for something that the player has bought. `gain` is the file that contains the
    /// bought thing. Save `gain` first, then call PayFor, then save this file. If `gain` couldn't be written, the last
    /// step writes both files or neither.
    void PayFor(const ArchiveFile& gain);
    /// Loads the file. If it doesn't exist, creates it from the game's current state. Returns whether the file existed,
    /// readable or not.
    bool Load() { return Load(path); }
    bool Load(const std::string& from);
    /// Returns true if the last load found a file but could not read it. The game then plays with defaults.
    bool IsUnreadable() const;

    /// Copies the game's state into the described fields, before each save. Overrides call this base version first.
    virtual void Write();
    /// Called after each load. Copies the values that were read from the file into the game.
    virtual void Read() {}

private:
    ArchiveJsonFileLeaf* file;
};

} // namespace Zorvan::Game::Earlier
