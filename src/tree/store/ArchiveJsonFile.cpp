#include "tree/store/ArchiveJsonFile.h"

#include <filesystem>

#include "engine/core/Log.h"

namespace Zorvan::Game {

// These lists outlast every object that listens.

CallbackList<>& ArchiveJsonFileLeaf::OnNotSaved() {
    static auto& listeners = *new CallbackList<>;
    return listeners;
}

CallbackList<const std::string&>& ArchiveJsonFileLeaf::OnCopyKept() {
    static auto& listeners = *new CallbackList<const std::string&>;
    return listeners;
}

bool ArchiveJsonFileLeaf::SaveFile() {
    if (!archive) return false;
    isSaved = AreGainsSaved() && Write();
    if (!isSaved) OnNotSaved()();
    return isSaved;
}

void ArchiveJsonFileLeaf::PayFor(ArchiveJsonFileLeaf& gain) {
    if (!gain.isSaved) unsavedGains.emplace_back(&gain);
}

bool ArchiveJsonFileLeaf::AreGainsSaved() {
    // The list is empty meanwhile, or two files that have paid for each other would wait for ever.
    std::vector<Ptr<ArchiveJsonFileLeaf>> gains = std::exchange(unsavedGains, {});
    std::erase_if(gains, [](ArchiveJsonFileLeaf* gain) { return !gain || gain->isSaved || gain->SaveFile(); });
    unsavedGains = std::move(gains);
    return unsavedGains.empty();
}

bool ArchiveJsonFileLeaf::Write() {
    if (!RescueOldFile()) return false;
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
    if (readers == Files::Readers::OwnerOnly) Files::MakePrivate(filePath);

    bool isRefused = false;
    const std::optional<std::string> text = ArchiveFileLibrary::Load(filePath, &isRefused);
    dataValidFlag = text && serializer->Deserialize(*text, *archive);
    dueRescue = isRefused                                        ? Rescue::Impossible
                : !dataValidFlag || serializer->skippedCount > 0 ? Rescue::Copy
                                                                 : Rescue::None;
    archive->BringIntoRange();
    if (!dataValidFlag) Log::Warning("the ", GetSlotName(), " file cannot be read; the game goes on with defaults");
    return true;
}

void ArchiveJsonFileLeaf::SetAside() {
    dataValidFlag = true;
    dueRescue = Rescue::Move;
    RescueOldFile();
}

bool ArchiveJsonFileLeaf::RescueOldFile() {
    if (dueRescue == Rescue::Impossible) return false;
    if (dueRescue != Rescue::None && IsFileExist()) {
        const bool isCopy = dueRescue == Rescue::Copy;
        if (!(isCopy ? ArchiveFileLibrary::CopyToBroken(filePath) : ArchiveFileLibrary::MoveToBroken(filePath)))
            return false;
        if (isCopy) OnCopyKept()(GetSlotName());
    }
    dueRescue = Rescue::None;
    return true;
}

void ArchiveJsonFileLeaf::SetPath(std::string value) {
    if (value == filePath) return;
    filePath = std::move(value);
    dataValidFlag = isSaved = true;
    dueRescue = Rescue::None;
    unsavedGains.clear();
}

std::string ArchiveJsonFileLeaf::GetSlotName() const {
    const std::string name = std::filesystem::path(filePath).stem();
    return name.substr(0, name.find('_'));
}

bool ArchiveJsonFileLeaf::IsFileExist() const {
    // A file that cannot even be looked at may well be there.
    std::error_code error;
    return std::filesystem::status(filePath, error).type() != std::filesystem::file_type::not_found;
}

} // namespace Zorvan::Game
