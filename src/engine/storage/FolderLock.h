#pragma once

#include <string>

namespace Zorvan {

/// Claims a folder for as long as it lasts, so that two copies of the program do not write each other's files. The
/// system gives the claim up however the process ends, and programs that the process starts do not inherit it.
class FolderLock {
public:
    /// Makes the folder if it is missing. Never waits and never throws.
    explicit FolderLock(const std::string& path);
    ~FolderLock();
    FolderLock(const FolderLock&) = delete;

    /// Returns true if somebody else has claimed the folder. A folder that cannot be locked at all counts as free.
    bool IsTakenByAnother() const { return isTakenByAnother; }

private:
    int folder = -1;
    bool isTakenByAnother = false;
};

} // namespace Zorvan
