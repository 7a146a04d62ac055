#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/storage/Files.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Reads and writes save files. Each file contains the JSON text of an archive in a short binary wrapper. A new file
/// replaces the old one only when it is completely on the disk.
class ArchiveFileLibrary {
public:
    struct NewFile {
        std::string path, content;
        Files::Readers readers = Files::Readers::Everybody;
    };

    /// Writes the files in the given order. A full disk leaves all old files unchanged. If the files cannot be written,
    /// logs the error and returns false.
    static bool Save(const std::vector<NewFile>& files);
    /// Writes a file on the SaveThread. If this fails, logs the error and calls `onFailed` on the main thread.
    static void SaveSoon(NewFile file, std::function<void()> onFailed);
    static bool Save(const std::string& path, const std::string& content,
                     Files::Readers readers = Files::Readers::Everybody) {
        return Save({NewFile{path, content, readers}});
    }
    /// Returns the text of a save file. If the file is missing, cannot be read or is damaged, logs the error and
    /// returns nothing. `isRefused` is set to true if the system refused to read the file.
    static std::optional<std::string> Load(const std::string& path, bool* isRefused = nullptr);

    /// Renames a file by adding ".1.broken" to its name, or ".2.broken" if the first name is taken, and so on. If this
    /// fails, logs the error and returns false.
    static bool MoveToBroken(const std::string& path);
    /// Copies a file to the name that MoveToBroken would give it. The copy of a private file is also private. If this
    /// fails, logs the error and returns false.
    static bool CopyToBroken(const std::string& path);

    /// Converts a text to the bytes of a save file.
    static std::string Encode(const std::string& content);
    /// Converts the bytes of a save file to the text that it contains. Throws an error with the reason if the bytes are
    /// not valid.
    static std::string Decode(const std::string& bytes);
};

} // namespace Zorvan::Game
