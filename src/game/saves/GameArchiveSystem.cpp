/*
 * Maps each save slot to a path for an account and moves the bound records between memory and
 * disk. A slot has one file object for all accounts, so Slot::Of sets its path again before a
 * load, a save or a check. The Player file marks an account as not new, so for a new account the
 * bags and the Cultivate file must be written before it.
 */
#include "game/saves/GameArchiveSystem.h"

#include "engine/core/Text.h"
#include "engine/storage/Folders.h"
#include "game/accounts/AccountProcessor.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/saves/LocalUserAccountArchive.h"
#include "game/saves/PlayerArchive.h"
#include "game/shell/GameOption.h"
#include "game/shell/GameSystem.h"
#include "tree/store/SaveThread.h"

namespace Zorvan::Game {

std::string GameArchiveLibrary::GetSaveDirectory() { return Folders::GetPersistent() + "/Save"; }

std::string GameArchiveLibrary::GetLocalDirectory() { return GetSaveDirectory() + "/local"; }

std::string GameArchiveLibrary::GetAccountDirectory(const Account& account) {
    return GetSaveDirectory() + "/" + account.GetUidString();
}

// For the slot "Weapon" and an account whose uid string is "42", the path ends with
// "/Save/42/Weapon_42.sav1".
std::string GameArchiveLibrary::GetAccountArchivePath(const Account& account, std::string_view slot) {
    return Concat(GetAccountDirectory(account), "/", slot, "_", account.GetUidString(), ".sav1");
}

// Returns null while there is no GameSystem, so callers that can run at that time must check the
// result.
GameArchiveSystemLeaf* GameArchiveSystemLeaf::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetArchive() : nullptr;
}

void GameArchiveSystemLeaf::Clear(FProbe* probe) {
    SkillLeaf::Clear(probe);
    SaveThread::Finish();
}

// Paths and records must be set before LoadLocal, because the files need both to be read or
// written. AccountProcessorLeaf and GameOptionLeaf must already exist, since their results are
// used without a check.
void GameArchiveSystemLeaf::PreConstruct() {
    const std::string folder = GameArchiveLibrary::GetLocalDirectory();
    localUserAccountArchiveFile->SetPath(folder + "/UserAccount.sav1");
    localUserAccountArchiveFile->archive = AccountProcessorLeaf::Get()->localUserArchiveContent;
    localUserSettingArchiveFile->SetPath(folder + "/UserSetting.sav1");
    localUserSettingArchiveFile->archive = GameOptionLeaf::Get()->GetUserSettingArchive();
    LoadLocal();
}

void GameArchiveSystemLeaf::LoadLocal() {
    localUserAccountArchiveFile->LoadOrSaveFile();
    localUserSettingArchiveFile->LoadOrSaveFile();
}

void GameArchiveSystemLeaf::SaveLocal() {
    localUserAccountArchiveFile->SaveFile();
    localUserSettingArchiveFile->SaveFile();
}

// If loading fails, returns before DeserializePlayerState, so the current cultivation state isn't
// replaced from the record.
bool GameArchiveSystemLeaf::LoadPlayer(const Account* account) {
    if (!account || !playerArchiveFile.Of(*account).LoadFile()) return false;
    CultivateStateLeaf::Get()->DeserializePlayerState();
    return true;
}

bool GameArchiveSystemLeaf::HasPlayer(const Account* account) {
    return account && playerArchiveFile.Of(*account).IsFileExist();
}

// HasPlayer is asked first, so the bags and the Cultivate file are written here only for an
// account without a Player file.
void GameArchiveSystemLeaf::SavePlayer(const Account* account, SaveTime time) {
    if (account && (HasPlayer(account) || SaveProgress(nullptr))) WritePlayer(*account, time);
}

// The order is the reverse of SavePlayer: SaveProgress runs for every non-null account. If it
// fails, the Player file is still written for an account that already has one, but not for a new
// account.
void GameArchiveSystemLeaf::SaveAll(const Account* account, FProbe* probe) {
    if (account && (SaveProgress(probe) || HasPlayer(account))) WritePlayer(*account);
}

// The result of the bags is kept in a variable and SaveState stands left of the &&, so both saves
// are tried even if the first one fails.
bool GameArchiveSystemLeaf::SaveProgress(FProbe* probe) {
    const bool areBagsSaved = CultivateItemInventoryLeaf::Get()->SaveArchive(probe);
    return CultivateStateLeaf::Get()->SaveState(probe) && areBagsSaved;
}

// SerializePlayerState comes first, so that the record is up to date when SaveFile writes it.
void GameArchiveSystemLeaf::WritePlayer(const Account& account, SaveTime time) {
    CultivateStateLeaf::Get()->SerializePlayerState();
    playerArchiveFile.Of(account).SaveFile(time);
}

// The loop copies the slots, but a copy holds the same file pointer, so SetAside acts on the real
// file objects.
void GameArchiveSystemLeaf::SetAsideProgress(const Account& account) {
    // There is no Player file at this point. The list still contains it, because an earlier attempt to load the file
    // may have left an error that would prevent saving. SetAside clears this error.
    for (const Slot& slot : {playerArchiveFile, weaponBagArchiveFile, armorBagArchiveFile, craftBagArchiveFile,
                             cultivateStateArchiveFile, battleStateArchiveFile})
        slot.Of(account).SetAside();
}

// The craft bag gives and the equipment bags receive. For a new weapon, the caller runs
// SaveWeaponBag, then this function, then SaveCraftBag.
void GameArchiveSystemLeaf::PayEquipmentWithCrafts() {
    craftBagArchiveFile.file->PayFor(*weaponBagArchiveFile.file);
    craftBagArchiveFile.file->PayFor(*armorBagArchiveFile.file);
}

// Here the Cultivate file is the one to save first, and the craft bag the one to save last.
void GameArchiveSystemLeaf::PayLevelsWithCrafts() { craftBagArchiveFile.file->PayFor(*cultivateStateArchiveFile.file); }

// The opposite direction: the craft bag receives and must be saved first, then the equipment bag
// that gives.
void GameArchiveSystemLeaf::PayCraftsWithEquipment() {
    weaponBagArchiveFile.file->PayFor(*craftBagArchiveFile.file);
    armorBagArchiveFile.file->PayFor(*craftBagArchiveFile.file);
}

// The result stands for this account only until the next call on the same slot with another
// account, so use it at once and don't keep it.
ArchiveJsonFileLeaf& GameArchiveSystemLeaf::Slot::Of(const Account& account) const {
    file->SetPath(GameArchiveLibrary::GetAccountArchivePath(account, name));
    return *file;
}

void GameArchiveSystemLeaf::Load(const Slot& slot, const Account* account) {
    if (account) slot.Of(*account).LoadOrSaveFile();
}

bool GameArchiveSystemLeaf::Save(const Slot& slot, const Account* account, SaveTime time) {
    return account && slot.Of(*account).SaveFile(time);
}

} // namespace Zorvan::Game
