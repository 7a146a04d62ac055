#pragma once

#include <string>

namespace DuveRed::Util {

/// Text files by their path. What came with the game can be read but not written.
class FileUtil {
public:
    /// Where the phone keeps the files of this application; on a desktop the game's internal folder.
    static std::string GetInternalPersistentPath();
    /// Refuses, with an error in the log, to write among the files that came with the game.
    static void WriteFile(const std::string& path, const std::string& contents);
    /// A missing file throws, but one that should have come with the game reads as empty.
    static std::string ReadFile(const std::string& path);
    static bool Exists(const std::string& path);
};

} // namespace DuveRed::Util
