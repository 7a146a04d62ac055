/*
 * Holds a non-blocking flock on an open folder, which ends when the destructor closes the folder.
 */
#include "engine/storage/FolderLock.h"

#include <cerrno>
#include <filesystem>

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace Zorvan {

FolderLock::FolderLock(const std::string& path) {
    std::error_code ignored;
    std::filesystem::create_directories(path, ignored);
    folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // Only EWOULDBLOCK means that the lock is held elsewhere. After other failures, the flag stays
    // false.
    isTakenByAnother = folder >= 0 && flock(folder, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
}

FolderLock::~FolderLock() {
    if (folder >= 0) close(folder);
}

} // namespace Zorvan
