#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/storage/Files.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Writes and reads save files. The JSON text of an archive stands in each as one string record of a published binary
/// serialization format. A new file takes the place of the old one only when it is complete and on the disk.
class ArchiveFileLibrary {
public:
    struct NewFile {
        std::string path, content;
        Files::Readers readers = Files::Readers::Everybody;
    };

    /// Writes files in this order. Returns false for a failure, which is logged and leaves the old files as they were.
    static bool Save(const std::vector<NewFile>& files);
    /// Lets the SaveThread write a file. After a failure, which is logged, the callback runs on the main thread.
    static void SaveSoon(NewFile file, std::function<void()> onFailed);
    static bool Save(const std::string& path, const std::string& content,
                     Files::Readers readers = Files::Readers::Everybody) {
        return Save({NewFile{path, content, readers}});
    }
    /// Returns the text of a file, or nothing, after a line in the log, if the file is missing, cannot be read or holds
    /// something else. `isRefused` becomes true if it is the system that would not read the file.
    static std::optional<std::string> Load(const std::string& path, bool* isRefused = nullptr);

    /// Renames a file to its name with ".1.broken" behind, or with the first higher number that is free. Returns false
    /// for a failure, which is logged.
    static bool MoveToBroken(const std::string& path);
    /// Copies a file to the name that MoveToBroken would give it. The copy is private if the file is. Returns false for
    /// a failure, which is logged.
    static bool CopyToBroken(const std::string& path);

    /// Returns the bytes of a file that holds a text.
    static std::string Encode(const std::string& content);
    /// Returns the text that the bytes of a file hold. Throws an error that says what does not fit.
    static std::string Decode(const std::string& bytes);
};

} // namespace Zorvan::Game
