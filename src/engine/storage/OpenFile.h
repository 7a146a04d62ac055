#pragma once

#include <cerrno>
#include <string>
#include <string_view>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include "engine/storage/Files.h"

namespace Zorvan {

/// An open file. Every call that fails throws a FileError.
class OpenFile {
public:
    OpenFile(const std::string& path, int flags, mode_t mode = 0)
        : path(path), file(open(path.c_str(), flags | O_CLOEXEC, mode)) {
        Check(file);
    }
    ~OpenFile() { close(file); }
    OpenFile(const OpenFile&) = delete;

    template<class Content> Content ReadAll() {
        // The file can be longer than the size that fstat returns, so it is read until `read` returns 0. The buffer is
        // one byte larger than that size, so that this last call needs no larger buffer.
        struct stat info {};
        const std::size_t guess = fstat(file, &info) == 0 && info.st_size > 0 ? info.st_size + 1 : 65'536;
        Content content;
        std::size_t size = 0;
        for (ssize_t count = 1; count > 0; size += static_cast<std::size_t>(count)) {
            if (size == content.size()) content.resize(size + guess);
            Check(count = read(file, content.data() + size, content.size() - size));
        }
        content.resize(size);
        return content;
    }
    void WriteAll(std::string_view content) {
        while (!content.empty()) {
            const ssize_t count = write(file, content.data(), content.size());
            Check(count);
            content.remove_prefix(static_cast<std::size_t>(count));
        }
    }
    void Flush() { Check(fsync(file)); }

private:
    std::string path;
    int file;

    void Check(ssize_t result) const {
        if (result < 0) throw FileError(path, errno);
    }
};

} // namespace Zorvan
