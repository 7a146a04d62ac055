#pragma once

#include <string>

namespace DuveRed::Util {

/// Reads and writes text files. Files that come with the game can't be written.
class FileUtil {
public:
    /// Returns the app's private folder on a phone, and the game's internal folder on a desktop.
    static std::string GetInternalPersistentPath();
    /// Writes a text file. For a path among the game's assets, logs an error and writes nothing.
    static void WriteFile(const std::string& path, const std::string& contents);
    /// Returns the file's text. If a file among the game's assets is missing, returns an empty text. If any other file
    /// is missing, throws a FileError.
    static std::string ReadFile(const std::string& path);
    static bool Exists(const std::string& path);
};

} // namespace DuveRed::Util
