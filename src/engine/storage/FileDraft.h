#pragma once

#include "engine/storage/Files.h"

namespace Zorvan {

/// The new content of a file, complete and on the disk beside the old one, whose place it has not taken yet. Make the
/// drafts of several files before the first is put in place, and a full disk changes none of them.
class FileDraft {
public:
    /// Makes the folders above the file too. The draft is called like the file with ".bak" behind. Throws a FileError.
    FileDraft(const std::string& path, std::string_view content, Files::Readers readers);
    /// Deletes a draft that was not put in place.
    ~FileDraft();
    FileDraft(const FileDraft&) = delete;

    const std::string& GetPath() const { return path; }
    /// Lets the draft take the old file's place. Throws a FileError.
    void PutInPlace();

private:
    std::string path;
    bool isInPlace = false;

    std::string GetDraftPath() const { return path + ".bak"; }
};

} // namespace Zorvan
