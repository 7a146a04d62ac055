#pragma once

#include "engine/storage/Files.h"

namespace Zorvan {

/// The new content of a file, which is completely written to the disk but has not replaced the old file yet. To change
/// several files together, create all drafts before the first call of PutInPlace. Then none of the files is changed if
/// the disk is full.
class FileDraft {
public:
    /// Writes the draft to the file's path with ".bak" added, and creates missing folders. Throws a FileError if this
    /// fails.
    FileDraft(const std::string& path, std::string_view content, Files::Readers readers);
    /// Deletes the draft, unless PutInPlace was called.
    ~FileDraft();
    FileDraft(const FileDraft&) = delete;

    const std::string& GetPath() const { return path; }
    /// Replaces the old file by the draft. Throws a FileError if this fails.
    void PutInPlace();

private:
    std::string path;
    bool isInPlace = false;

    std::string GetDraftPath() const { return path + ".bak"; }
};

} // namespace Zorvan
