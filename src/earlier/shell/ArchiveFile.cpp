/*
 * Builds the paths of the save files, seeds testers' accounts, and controls how an ArchiveFile is
 * saved and loaded. The file work is left to the ArchiveJsonFileLeaf, while Write and Read move
 * values between the game and the described fields. Write therefore comes before saving, and Read
 * after loading.
 */
#include "earlier/shell/ArchiveFile.h"

#include <filesystem>

#include "earlier/shell/Game_Deprecate.h"
#include "engine/content/Assets.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "game/accounts/Account.h"
#include "game/saves/GameArchiveSystem.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ArchiveFile, archiveVersionId);

std::string ArchiveSystem::GetSaveDirectory() { return GameArchiveLibrary::GetSaveDirectory(); }

void ArchiveSystem::CreateSaveDirectory() { CreateAccountDirectory(Account::admin); }

void ArchiveSystem::CreateAccountDirectory(const Account& account) {
    std::error_code ignored; // If the folder can't be created, the next save reports the error.
    std::filesystem::create_directories(GetAccountDirectory(account), ignored);
}

std::string ArchiveSystem::GetAccountDirectory(const Account& account) {
    return GameArchiveLibrary::GetAccountDirectory(account);
}

std::string ArchiveSystem::GetAccountArchivePath(const Account& account, std::string_view archiveSlot) {
    // For the slot "Role" and the uid string "10023", the file name is Role_10023.sav.
    return Concat(GetAccountDirectory(account), "/", archiveSlot, "_", account.GetUidString(), ".sav");
}

std::string ArchiveSystem::GetInnerAccountArchivePath(std::string_view levelName, std::string_view archiveSlot) {
    return Concat("InnerAccount/", levelName, "/", archiveSlot);
}

void ArchiveSystem::LoadAndWriteResourceBytes(const std::string& from, const std::string& to) {
    const std::string source = Assets::FindFile(from);
    if (source.empty()) return Log::Error(from, ": there is no such file to seed an account with");
    // A file error ends here, so SeedAccount goes on with the next slot.
    try {
        Files::Write(to, Files::ReadBytes(source));
    } catch (const FileError& error) {
        Log::Error(from, ": an account could not be seeded with it: ", error.code().message());
    }
}

bool ArchiveSystem::SeedAccount(const Account& account) {
    if (account.innerLevel == InnerAccountLevel::None) return false;
    constexpr std::string_view levelNames[] = {"", "Low", "Medium", "High"};
    // The level's numeric value is the index, so the names must stay in the order of
    // InnerAccountLevel.
    const std::string_view level = levelNames[static_cast<int>(account.innerLevel)];
    for (const std::string_view slot : {"Player", "Role", "Invy", "Gacha"})
        LoadAndWriteResourceBytes(GetInnerAccountArchivePath(level, slot), GetAccountArchivePath(account, slot));
    // True means only that the account has a level. Copies that failed are logged but don't change
    // the result.
    return true;
}

ArchiveFile::ArchiveFile() : file(New<ArchiveJsonFileLeaf>()) { file->archive = this; }

// A loaded file holds the version that wrote it. This replaces it with the running version before
// the next save.
void ArchiveFile::Write() { archiveVersionId = Game_Deprecate::versionId; }

void ArchiveFile::Save(const std::string& to) {
    if (to.empty()) return;
    // Only the leaf gets the new path. `path` stays as it is, so a save to another place doesn't
    // redirect later calls of Save().
    file->SetPath(to);
    Write();
    file->SaveFile();
}

void ArchiveFile::PayFor(const ArchiveFile& gain) { file->PayFor(*gain.file); }

bool ArchiveFile::Load(const std::string& from) {
    file->SetPath(from);
    if (!file->IsFileExist()) {
        // The fields must hold the game's state before the new file is created from them. Read
        // isn't needed, as the values have just come from the game.
        Write();
        return file->LoadOrSaveFile();
    }
    file->LoadFile();
    // Without this check, fields that were never filled from the file would be copied into the
    // game.
    if (!IsUnreadable()) Read();
    return true;
}

bool ArchiveFile::IsUnreadable() const { return file->IsUnreadable(); }

} // namespace Zorvan::Game::Earlier
