#include "tree/store/ArchiveJsonFile.h"

#include <filesystem>

#include "engine/core/Log.h"

namespace Zorvan::Game {

CallbackList<>& ArchiveJsonFileLeaf::OnNotSaved() {
    static auto& listeners = *new CallbackList<>; // outlasts every object that listens
    return listeners;
}

bool ArchiveJsonFileLeaf::SaveFile() {
    if (!archive) return false;
    const bool isSaved = dataValidFlag && RescueOldFile() && WriteRecord();
    if (!isSaved) OnNotSaved()();
    return isSaved;
}

bool ArchiveJsonFileLeaf::WriteRecord() {
    const std::optional<std::string> text = serializer->Serialize(*archive);
    return text && ArchiveFileLibrary::Save(filePath, *text, readers);
}

bool ArchiveJsonFileLeaf::LoadOrSaveFile() {
    if (LoadFile()) return true;
    dataValidFlag = true;
    SaveFile();
    return false;
}

bool ArchiveJsonFileLeaf::LoadFile() {
    if (dueRescue == Rescue::Move || !IsFileExist()) return false;
    if (readers == Files::Readers::OwnerOnly) {
        namespace fs = std::filesystem;
        std::error_code ignored; // some file systems know no owners
        fs::permissions(filePath, fs::perms::group_all | fs::perms::others_all, fs::perm_options::remove, ignored);
    }

    const std::optional<std::string> text = ArchiveFileLibrary::Load(filePath);
    dataValidFlag = text && serializer->Deserialize(*text, *archive);
    dueRescue = dataValidFlag && serializer->skippedCount > 0 ? Rescue::Copy : Rescue::None;
    archive->BringIntoRange();
    if (!dataValidFlag) {
        const std::string name = std::filesystem::path(filePath).stem();
        Log::Warning("the ", name.substr(0, name.find('_')), " file cannot be read; the game goes on with defaults");
    }
    return true;
}

void ArchiveJsonFileLeaf::SetAside() {
    dataValidFlag = true;
    dueRescue = Rescue::Move;
    RescueOldFile();
}

bool ArchiveJsonFileLeaf::RescueOldFile() {
    if (dueRescue == Rescue::None) return true;
    const auto keep = dueRescue == Rescue::Copy ? ArchiveFileLibrary::CopyToBroken : ArchiveFileLibrary::MoveToBroken;
    if (IsFileExist() && !keep(filePath)) return false;
    dueRescue = Rescue::None;
    return true;
}

void ArchiveJsonFileLeaf::SetPath(std::string value) {
    if (value == filePath) return;
    filePath = std::move(value);
    dataValidFlag = true;
    dueRescue = Rescue::None;
}

bool ArchiveJsonFileLeaf::IsFileExist() const {
    // A file that cannot even be looked at may well be there.
    std::error_code error;
    return std::filesystem::status(filePath, error).type() != std::filesystem::file_type::not_found;
}

} // namespace Zorvan::Game
