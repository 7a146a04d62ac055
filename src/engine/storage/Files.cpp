#include "engine/storage/Files.h"

#include <cerrno>
#include <filesystem>
#include <mutex>

#include <fcntl.h>
#include <unistd.h>

namespace Zorvan {

namespace fs = std::filesystem;

namespace {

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
        Content content;
        std::size_t size = 0;
        for (ssize_t count = 1; count > 0; size += static_cast<std::size_t>(count)) {
            content.resize(size + 65'536);
            Check(count = read(file, content.data() + size, 65'536));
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

/// Makes the new name of a file last. Where the file system cannot do that, the name reaches the disk a little later.
void FlushFolder(const std::string& path) {
    const int folder = open(path.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0) return;
    fsync(folder);
    close(folder);
}

} // namespace

std::string Files::ReadText(const std::string& path) {
    auto text = OpenFile(path, O_RDONLY).ReadAll<std::string>();
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return text;
}

std::vector<std::uint8_t> Files::ReadBytes(const std::string& path) {
    return OpenFile(path, O_RDONLY).ReadAll<std::vector<std::uint8_t>>();
}

void Files::Write(const std::string& path, std::string_view content, Readers readers) {
    static std::mutex lock; // two threads may write the same file
    std::lock_guard guard(lock);
    const fs::path folder = fs::absolute(path).parent_path();
    std::error_code problem;
    fs::create_directories(folder, problem);
    if (problem) throw FileError(folder, problem.value());

    const std::string unfinished = path + ".bak";
    try {
        unlink(unfinished.c_str()); // what a killed process has left may have other readers
        OpenFile file(unfinished, O_WRONLY | O_CREAT | O_EXCL, readers == Readers::OwnerOnly ? 0600 : 0644);
        file.WriteAll(content);
        file.Flush();
        if (rename(unfinished.c_str(), path.c_str()) != 0) throw FileError(path, errno);
    } catch (...) {
        unlink(unfinished.c_str());
        throw;
    }
    FlushFolder(folder);
}

void Files::Write(const std::string& path, const std::vector<std::uint8_t>& content) {
    Write(path, std::string_view(reinterpret_cast<const char*>(content.data()), content.size()));
}

void Files::MakePrivate(const std::string& path) {
    std::error_code ignored;
    fs::permissions(path, fs::perms::group_all | fs::perms::others_all, fs::perm_options::remove, ignored);
}

} // namespace Zorvan
