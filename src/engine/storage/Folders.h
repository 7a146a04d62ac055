#pragma once

#include <string>

namespace Zorvan {

/// The paths of the game's folders. The program may change them when it starts, and so may each test. Any thread may
/// read them.
class Folders {
public:
    /// Returns the folder for saves, preferences and everything else that is kept between runs.
    static std::string GetPersistent();
    static void SetPersistent(const std::string& path);

    /// Returns the folder for files that only the game itself may read. On a PC, this is the persistent folder.
    static std::string GetInternal();

    /// Returns the folder with the game's content. The game never changes files there.
    static std::string GetAssets();
    static void SetAssets(const std::string& path);
    /// Searches for the folder with the game's content, and sets it. Looks beside the program, then in the folders
    /// above it, and then in the working directory. Throws if it is in none of them.
    static void FindAssets();

    /// Returns true if the path is the folder itself or lies inside it. Each ".." in the paths is resolved first.
    static bool Contains(const std::string& folder, const std::string& path);
};

} // namespace Zorvan
