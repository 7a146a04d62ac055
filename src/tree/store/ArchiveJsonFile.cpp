#include "tree/store/ArchiveJsonFile.h"

#include <filesystem>

#include "engine/core/Assert.h"
#include "engine/core/Log.h"
#include "tree/base/Lists.h"
#include "tree/store/SaveThread.h"

namespace Zorvan::Game {

// The lists are never destroyed, so that objects can remove their listeners even while the program ends.

CallbackList<>& ArchiveJsonFileLeaf::OnNotSaved() {
    static auto& listeners = *new CallbackList<>;
    return listeners;
}

CallbackList<const std::string&>& ArchiveJsonFileLeaf::OnCopyKept() {
    static auto& listeners = *new CallbackList<const std::string&>;
    return listeners;
}

bool ArchiveJsonFileLeaf::SaveFile(SaveTime time) {
    if (!archive) return false;
    // Waits until the thread has written its files. Only then can ListUnsaved find those that could not be written.
    if (time == SaveTime::Now || !unsavedGains.empty()) SaveThread::Finish();
    std::vector<ArchiveJsonFileLeaf*> files;
    isSaved = false;
    ListUnsaved(files);
    ZORVAN_ASSERT(files.back() == this); // ListUnsaved adds this file last
    // A single file may be written later. Several files depend on each other, so they are written together, and now.
    if (time == SaveTime::Soon && files.size() == 1 ? WriteSoon() : Write(files)) {
        for (ArchiveJsonFileLeaf* file : files) file->unsavedGains.clear();
    } else {
        for (ArchiveJsonFileLeaf* file : files) file->isSaved = false;
        OnNotSaved()();
    }
    return isSaved;
}

void ArchiveJsonFileLeaf::PayFor(ArchiveJsonFileLeaf& gain) {
    ZORVAN_ASSERT(&gain != this);
    SaveThread::Finish(); // waits until it is known whether `gain` was written
    if (gain.isSaved) return;
    RemoveFirst(unsavedGains, &gain); // `gain` may already be in the list from an earlier call
    unsavedGains.emplace_back(&gain);
}

void ArchiveJsonFileLeaf::ListUnsaved(std::vector<ArchiveJsonFileLeaf*>& files) {
    if (isSaved) return;
    isSaved = true; // ends the recursion if each of two files lists the other in unsavedGains
    for (ArchiveJsonFileLeaf* gain : unsavedGains)
        if (gain) gain->ListUnsaved(files);
    files.push_back(this);
}

std::optional<ArchiveFileLibrary::NewFile> ArchiveJsonFileLeaf::MakeContent() {
    if (!RescueOldFile()) return std::nullopt;
    std::optional<std::string> text = serializer->Serialize(*archive);
    if (!text) return std::nullopt;
    return ArchiveFileLibrary::NewFile{filePath, std::move(*text), readers};
}

bool ArchiveJsonFileLeaf::Write(const std::vector<ArchiveJsonFileLeaf*>& files) {
    std::vector<ArchiveFileLibrary::NewFile> contents;
    for (ArchiveJsonFileLeaf* file : files) {
        std::optional<ArchiveFileLibrary::NewFile> content = file->MakeContent();
        if (!content) return false;
        contents.push_back(std::move(*content));
    }
    return ArchiveFileLibrary::Save(contents);
}

bool ArchiveJsonFileLeaf::WriteSoon() {
    std::optional<ArchiveFileLibrary::NewFile> content = MakeContent();
    if (!content) return false;
    ArchiveFileLibrary::SaveSoon(std::move(*content), [file = Ptr(this), path = filePath] {
        if (file && file->filePath == path) file->isSaved = false;
        OnNotSaved()();
    });
    return true;
}

bool ArchiveJsonFileLeaf::LoadOrSaveFile() {
    if (LoadFile()) return true;
    dataValidFlag = true;
    SaveFile();
    return false;
}

bool ArchiveJsonFileLeaf::LoadFile() {
    if (!archive) return false;
    SaveThread::Finish(); // a file that is still being written may not exist yet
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
    // If the system cannot check the file, the file counts as existing.
    std::error_code error;
    return SaveThread::IsDue(filePath) ||
           std::filesystem::status(filePath, error).type() != std::filesystem::file_type::not_found;
}

} // namespace Zorvan::Game
