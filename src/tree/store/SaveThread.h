#pragma once

#include <functional>
#include <string>

namespace Zorvan::Game {

/// Writes saves in the order in which they come, on a thread of its own, so that no frame waits for the disk. All
/// operations are for the main thread.
class SaveThread {
public:
    /// Lets the thread run `write`, which writes the file at the path and returns false if that fails. Then `onFailed`
    /// is called on the main thread.
    static void Write(const std::string& path, std::function<bool()> write, std::function<void()> onFailed);
    /// Returns true while the file at the path has still to be written.
    static bool IsDue(const std::string& path);
    /// Waits until nothing is left to write, and reports what has failed. Whoever reads, writes or renames a save calls
    /// it first.
    static void Finish();
};

} // namespace Zorvan::Game
