#include "game/saves/GameArchiveSystem.h"

#include <filesystem>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/storage/Folders.h"
#include "game/accounts/AccountProcessor.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/saves/PlayerArchive.h"
#include "game/shell/GameOption.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

std::string GameArchiveLibrary::GetSaveDirectory() { return Folders::GetPersistent() + "/Save"; }

std::string GameArchiveLibrary::GetLocalDirectory() { return GetSaveDirectory() + "/local"; }

std::string GameArchiveLibrary::GetAccountDirectory(const Account& account) {
    return GetSaveDirectory() + "/" + account.GetUidString();
}

std::string GameArchiveLibrary::GetAccountArchivePath(const Account& account, std::string_view slot) {
    return Concat(GetAccountDirectory(account), "/", slot, "_", account.GetUidString(), ".sav1");
}

bool ArchiveJsonFileLeaf::SaveFile() {
    if (!dataValidFlag || !archive) return false;
    const std::optional<std::string> text = serializer->Serialize(*archive);
    return text && ArchiveFileLibrary::Save(filePath, *text);
}

bool ArchiveJsonFileLeaf::LoadOrSaveFile() {
    if (LoadFile()) return true;
    dataValidFlag = true;
    SaveFile();
    return false;
}

bool ArchiveJsonFileLeaf::LoadFile() {
    if (!IsFileExist()) return false;
    const std::optional<std::string> text = ArchiveFileLibrary::Load(filePath);
    dataValidFlag = text && serializer->Deserialize(*text, *archive);
    if (!dataValidFlag) {
        const std::string name = std::filesystem::path(filePath).stem();
        Log::Warning("the ", name.substr(0, name.find('_')), " file is left as it is; what changes is not saved in it");
    }
    return true;
}

void ArchiveJsonFileLeaf::SetPath(std::string value) {
    if (value != filePath) dataValidFlag = true;
    filePath = std::move(value);
}

bool ArchiveJsonFileLeaf::IsFileExist() const {
    // A file that cannot even be looked at may well be there.
    std::error_code error;
    return std::filesystem::status(filePath, error).type() != std::filesystem::file_type::not_found;
}

GameArchiveSystemLeaf* GameArchiveSystemLeaf::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetArchive() : nullptr;
}

void GameArchiveSystemLeaf::PreConstruct() {
    const std::string folder = GameArchiveLibrary::GetLocalDirectory();
    localUserAccountArchiveFile->SetPath(folder + "/UserAccount.sav1");
    localUserAccountArchiveFile->SetArchive(AccountProcessorLeaf::Get()->localUserArchiveContent);
    localUserSettingArchiveFile->SetPath(folder + "/UserSetting.sav1");
    localUserSettingArchiveFile->SetArchive(GameOptionLeaf::Get()->GetUserSettingArchive());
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

bool GameArchiveSystemLeaf::LoadPlayer(const Account* account) {
    if (!account || !playerArchiveFile.Of(*account).LoadFile()) return false;
    CultivateStateLeaf::Get()->DeserializePlayerState();
    return true;
}

bool GameArchiveSystemLeaf::HasPlayer(const Account* account) {
    return account && playerArchiveFile.Of(*account).IsFileExist();
}

void GameArchiveSystemLeaf::SavePlayer(const Account* account) {
    if (!account) return;
    CultivateStateLeaf::Get()->SerializePlayerState();
    Save(playerArchiveFile, account);
}

void GameArchiveSystemLeaf::SaveAll(const Account* account, FProbe* probe) {
    if (!account) return;
    CultivateItemInventoryLeaf::Get()->SaveArchive(probe);
    CultivateStateLeaf::Get()->SaveState(probe);
    SavePlayer(account);
}

ArchiveJsonFileLeaf& GameArchiveSystemLeaf::Slot::Of(const Account& account) const {
    file->SetPath(GameArchiveLibrary::GetAccountArchivePath(account, name));
    return *file;
}

void GameArchiveSystemLeaf::Load(const Slot& slot, const Account* account) {
    if (account) slot.Of(*account).LoadOrSaveFile();
}

void GameArchiveSystemLeaf::Save(const Slot& slot, const Account* account) {
    if (account) slot.Of(*account).SaveFile();
}

} // namespace Zorvan::Game
