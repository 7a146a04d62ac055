#pragma once

#include <string>

namespace Zorvan {

/// Where the game's files lie. The program may set other folders at its start, and each test its own. Any thread.
class Folders {
public:
    /// Saves, preferences and whatever else has to last.
    static std::string GetPersistent();
    static void SetPersistent(const std::string& path);

    /// Files that only the game itself may see; the persistent folder unless another is set.
    static std::string GetInternal();
    static void SetInternal(const std::string& path);

    /// What came with the game and is only read.
    static std::string GetAssets();
    static void SetAssets(const std::string& path);
    /// Finds the assets beside the program or above it, where it was built or installed, or else in the working folder.
    /// Throws when there are none.
    static void FindAssets();

    /// Whether a path leads into a folder, or is the folder itself, once every ".." is followed.
    static bool Contains(const std::string& folder, const std::string& path);
};

} // namespace Zorvan
