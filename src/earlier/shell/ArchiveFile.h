#pragma once

#include <string>
#include <string_view>

#include "tree/store/ArchiveStream.h"

namespace Zorvan::Game {
struct Account;
class ArchiveJsonFileLeaf;
} // namespace Zorvan::Game

namespace Zorvan::Game::Earlier {

/// Knows where the saves of the earlier game lie: beside those of the live game, with the ending ".sav".
class ArchiveSystem {
public:
    static std::string GetSaveDirectory();
    /// Also creates the folder of the built-in account.
    static void CreateSaveDirectory();
    static void CreateAccountDirectory(const Account& account);
    static std::string GetAccountDirectory(const Account& account);
    static std::string GetAccountArchivePath(const Account& account, std::string_view archiveSlot);

    static std::string GetPlayerPath(const Account& account) { return GetAccountArchivePath(account, "Player"); }
    static std::string GetRolePath(const Account& account) { return GetAccountArchivePath(account, "Role"); }
    static std::string GetInventoryPath(const Account& account) { return GetAccountArchivePath(account, "Invy"); }
    static std::string GetGachaPath(const Account& account) { return GetAccountArchivePath(account, "Gacha"); }
    static std::string GetLocalUserPath(const Account& account) { return GetAccountArchivePath(account, "Local"); }

    /// Returns the path, below the assets, of the file that a tester's account of that level begins with.
    static std::string GetInnerAccountArchivePath(std::string_view levelName, std::string_view archiveSlot);
    /// Copies a file of the assets over a save. A failure is one error line.
    static void LoadAndWriteResourceBytes(const std::string& from, const std::string& to);
    /// Gives a tester's account the saves of its level. Returns false for an account without a level.
    static bool SeedAccount(const Account& account);
};

/// The base of the save files. The described fields of a subclass are what its file holds: Write fills them before a
/// save, and Read hands them to the game after a load.
class ArchiveFile : public ArchiveStream {
    ZORVAN_CLASS(ArchiveFile, ArchiveStream)
public:
    /// The version of the game that wrote the file.
    int archiveVersionId = 0;
    std::string path;

    ArchiveFile();

    /// Does nothing while the file has no path. Returns false if the file should have been written and was not.
    bool Save() { return Save(path); }
    bool Save(const std::string& to);
    /// Lets this file pay for what another one holds. Call it after the other one was saved, and before this one is:
    /// while the gain cannot be written, the payment is not either.
    void PayFor(const ArchiveFile& gain);
    /// Returns whether there was a file, readable or not. A missing one is written.
    bool Load() { return Load(path); }
    bool Load(const std::string& from);
    /// Returns true while the last load has failed, so that the game plays with defaults.
    bool IsUnreadable() const;

    /// An override calls this one first.
    virtual void Write();
    virtual void Read() {}

private:
    ArchiveJsonFileLeaf* file;
};

} // namespace Zorvan::Game::Earlier
