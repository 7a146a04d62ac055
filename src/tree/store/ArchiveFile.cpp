#include "tree/store/ArchiveFile.h"

#include <filesystem>
#include <list>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/storage/FileDraft.h"
#include "tree/store/SaveThread.h"

namespace Zorvan::Game {

// The file holds three records; all numbers are little-endian:
//
//     00  root id 1, header id -1, major version 1, minor version 0       the header
//     06  object id 1, length in 7-bit groups, the text in UTF-8          the string
//     0B                                                                  the end

namespace {

constexpr std::string_view Header("\x00\x01\x00\x00\x00\xFF\xFF\xFF\xFF\x01\x00\x00\x00\x00\x00\x00\x00", 17);
constexpr std::string_view StringRecord("\x06\x01\x00\x00\x00", 5);
constexpr char EndRecord = 0x0B;

/// Returns the path relative to the save folder, without the account's id. The id is part of the folder name and the
/// file names, and must never be logged.
std::string HideAccount(const std::filesystem::path& path) {
    const std::string folder = path.parent_path().filename(), file = path.filename();
    return folder == "local" ? folder + "/" + file : "*/" + Replace(file, "_" + folder, "_*");
}

std::string ReadWholeFile(const std::string& path) {
    const std::vector<std::uint8_t> bytes = Files::ReadBytes(path);
    return {bytes.begin(), bytes.end()};
}

bool FileHolds(const std::string& path, const std::string& bytes) {
    try {
        return ReadWholeFile(path) == bytes;
    } catch (const FileError&) {
        return false;
    }
}

/// Returns `error` as a system error, or null if it is an error of another kind.
const std::system_error* AsFileError(const std::exception& error) {
    return dynamic_cast<const std::system_error*>(&error);
}

void LogFailure(const std::exception& error, const std::string& path) {
    // The message of a file error contains the whole path, which must not be logged.
    const std::system_error* fileError = AsFileError(error);
    Log::Write(LogLevel::Exception,
               HideAccount(path) + ": " + (fileError ? fileError->code().message() : std::string(error.what())));
}

/// Writes all drafts before it replaces the first file, so that a full disk changes none. Can be called on any thread.
bool WriteFiles(const std::vector<ArchiveFileLibrary::NewFile>& files) {
    std::list<FileDraft> drafts;
    std::string path; // the file that is being written, for error messages
    try {
        for (const auto& file : files) {
            path = file.path;
            // Writes only files whose content has changed. Waiting for the disk can cost a frame, and most files that
            // are saved together have not changed.
            if (const std::string bytes = ArchiveFileLibrary::Encode(file.content); !FileHolds(path, bytes))
                drafts.emplace_back(path, bytes, file.readers);
        }
        for (FileDraft& draft : drafts) {
            path = draft.GetPath();
            draft.PutInPlace();
        }
    } catch (const std::exception& error) {
        LogFailure(error, path);
        return false;
    }
    for (const auto& file : files) Log::Info("Save: '", HideAccount(file.path), "'");
    return true;
}

/// Calls `keep` with the first free ".broken" name for the file. Returns false if `keep` throws.
template<class Keep> bool KeepAsBroken(const std::string& path, Keep keep) {
    SaveThread::Finish();
    try {
        for (int number = 1;; ++number) {
            const std::string broken = Concat(path, ".", number, ".broken");
            if (exists(std::filesystem::symlink_status(broken))) continue;
            keep(broken);
            Log::Warning("'", HideAccount(path), "' is kept as '", HideAccount(broken), "'");
            return true;
        }
    } catch (const std::exception& error) {
        LogFailure(error, path);
        return false;
    }
}

} // namespace

bool ArchiveFileLibrary::MoveToBroken(const std::string& path) {
    return KeepAsBroken(path, [&](const std::string& broken) { std::filesystem::rename(path, broken); });
}

bool ArchiveFileLibrary::CopyToBroken(const std::string& path) {
    return KeepAsBroken(path, [&](const std::string& broken) {
        using std::filesystem::perms;
        const bool isPrivate = (std::filesystem::status(path).permissions() & perms::others_read) == perms::none;
        Files::Write(broken, ReadWholeFile(path), isPrivate ? Files::Readers::OwnerOnly : Files::Readers::Everybody);
    });
}

std::string ArchiveFileLibrary::Encode(const std::string& content) {
    std::string bytes(Header);
    bytes += StringRecord;
    std::size_t length = content.size();
    for (; length >= 0x80; length >>= 7) bytes += static_cast<char>(length | 0x80);
    bytes += static_cast<char>(length);
    return bytes + content + EndRecord;
}

std::string ArchiveFileLibrary::Decode(const std::string& bytes) {
    auto fail = [](const char* what) { throw std::runtime_error(std::string("not a save file: ") + what); };
    const std::string_view all = bytes;
    if (!all.starts_with(Header)) fail("the header is missing");
    std::string_view rest = all.substr(Header.size());
    if (!rest.starts_with(StringRecord)) fail("the first record is no text");
    rest.remove_prefix(StringRecord.size());

    std::size_t length = 0;
    for (int shift = 0;; shift += 7) {
        if (rest.empty() || shift > 28) fail("the length of the text is broken");
        const auto byte = static_cast<unsigned char>(rest.front());
        rest.remove_prefix(1);
        length |= static_cast<std::size_t>(byte & 0x7F) << shift;
        if (byte < 0x80) break;
    }
    if (rest.size() < length + 1) fail("it is cut short");
    if (rest.size() > length + 1 || rest.back() != EndRecord) fail("it does not end with the text");
    return std::string(rest.substr(0, length));
}

bool ArchiveFileLibrary::Save(const std::vector<NewFile>& files) {
    SaveThread::Finish();
    return WriteFiles(files);
}

void ArchiveFileLibrary::SaveSoon(NewFile file, std::function<void()> onFailed) {
    const std::string path = file.path;
    SaveThread::Write(
        path, [files = std::vector{std::move(file)}] { return WriteFiles(files); }, std::move(onFailed));
}

std::optional<std::string> ArchiveFileLibrary::Load(const std::string& path, bool* isRefused) {
    SaveThread::Finish();
    try {
        std::string content = Decode(ReadWholeFile(path));
        Log::Info("Load: '", HideAccount(path), "'");
        return content;
    } catch (const std::exception& error) {
        LogFailure(error, path);
        if (isRefused) *isRefused = AsFileError(error) != nullptr;
        return std::nullopt;
    }
}

} // namespace Zorvan::Game
