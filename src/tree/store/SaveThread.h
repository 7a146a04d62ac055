#pragma once

#include <functional>
#include <string>

namespace Zorvan::Game {

/// Writes save files in order on a separate thread, so that no frame waits for the disk. All functions must be called
/// on the main thread.
class SaveThread {
public:
    /// Runs `write` on the thread. `write` saves the file at `path` and returns false if this fails. In that case
    /// `onFailed` is called on the main thread.
    static void Write(const std::string& path, std::function<bool()> write, std::function<void()> onFailed);
    /// Returns true if the file at `path` is still waiting to be written.
    static bool IsDue(const std::string& path);
    /// Waits until all files are written, and reports failures. Must be called before a save file is read, written or
    /// renamed by other code.
    static void Finish();
};

} // namespace Zorvan::Game
