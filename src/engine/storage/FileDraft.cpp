#include "engine/storage/FileDraft.h"

#include <filesystem>

#include "engine/core/Assert.h"
#include "engine/storage/OpenFile.h"

namespace Zorvan {

namespace fs = std::filesystem;

namespace {

/// Writes the names in a folder to the disk, so that a renamed file keeps its new name after a power failure. Errors
/// are ignored, because some file systems do not support this.
void FlushFolder(const std::string& path) {
    const int folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0) return;
    fsync(folder);
    close(folder);
}

} // namespace

FileDraft::FileDraft(const std::string& path, std::string_view content, Files::Readers readers) : path(path) {
    const fs::path folder = fs::absolute(path).parent_path();
    std::error_code problem;
    fs::create_directories(folder, problem);
    if (problem) throw FileError(folder, problem.value());

    const std::string draft = GetDraftPath();
    unlink(draft.c_str()); // a killed process may have left a draft with other access rights
    try {
        OpenFile file(draft, O_WRONLY | O_CREAT | O_EXCL, readers == Files::Readers::OwnerOnly ? 0600 : 0644);
        file.WriteAll(content);
        file.Flush();
    } catch (...) {
        unlink(draft.c_str());
        throw;
    }
}

FileDraft::~FileDraft() {
    if (!isInPlace) unlink(GetDraftPath().c_str());
}

void FileDraft::PutInPlace() {
    ZORVAN_ASSERT(!isInPlace); // call this only once
    if (rename(GetDraftPath().c_str(), path.c_str()) != 0) throw FileError(path, errno);
    isInPlace = true;
    FlushFolder(fs::absolute(path).parent_path());
}

} // namespace Zorvan
