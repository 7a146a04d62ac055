/*
 * Reads whole files through OpenFile and writes them through FileDraft. Both forms of Write end in
 * the same locked section, and the one for bytes leaves the access rights at their default.
 */
#include "engine/storage/Files.h"

#include <filesystem>
#include <mutex>

#include "engine/storage/FileDraft.h"
#include "engine/storage/OpenFile.h"

namespace Zorvan {

namespace fs = std::filesystem;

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
    // The draft's name depends only on the path, so two writers of one file would share it without
    // the lock. If PutInPlace throws, the temporary object deletes its draft before the lock is
    // released.
    FileDraft(path, content, readers).PutInPlace();
}

void Files::Write(const std::string& path, const std::vector<std::uint8_t>& content) {
    Write(path, std::string_view(reinterpret_cast<const char*>(content.data()), content.size()));
}

void Files::MakePrivate(const std::string& path) {
    std::error_code ignored;
    fs::permissions(path, fs::perms::group_all | fs::perms::others_all, fs::perm_options::remove, ignored);
}

} // namespace Zorvan
