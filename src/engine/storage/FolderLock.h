#pragma once

#include <string>

namespace Zorvan {

/// Locks a folder while this object exists, so that two running copies of the program do not write the same files. The
/// system releases the lock when the process ends, even after a crash. Child processes do not inherit it.
class FolderLock {
public:
    /// Tries to lock the folder, which is created if it is missing. Never waits and never throws.
    explicit FolderLock(const std::string& path);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    /// Returns true if this object could not lock the folder because another process has locked it.
    bool IsTakenByAnother() const { return isTakenByAnother; }

private:
    int folder = -1;
    bool isTakenByAnother = false;
};

} // namespace Zorvan
