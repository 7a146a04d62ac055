#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <system_error>
#include <vector>

namespace Zorvan {

/// Thrown if a file cannot be read or written. Contains its path and the error code of the system.
class FileError : public std::system_error {
public:
    FileError(const std::string& path, int reason) : system_error(reason, std::generic_category(), path) {}
    bool IsMissing() const { return code() == std::errc::no_such_file_or_directory; }
};

/// Reads and writes whole files. A new file replaces the old one only after it was completely written to the disk. If
/// anything fails before that, the old file stays unchanged.
class Files {
public:
    enum class Readers { Everybody, OwnerOnly };

    /// Returns the text of a UTF-8 file, without its byte order mark. Throws a FileError if the file cannot be read.
    static std::string ReadText(const std::string& path);
    static std::vector<std::uint8_t> ReadBytes(const std::string& path);

    /// Writes a file, and creates missing folders. Until the new file is complete, it has ".bak" added to its name.
    /// Throws a FileError if the file cannot be written.
    static void Write(const std::string& path, std::string_view content, Readers readers = Readers::Everybody);
    static void Write(const std::string& path, const std::vector<std::uint8_t>& content);

    /// Removes the access rights of all users but the owner from a file or folder. Errors are ignored.
    static void MakePrivate(const std::string& path);
};

} // namespace Zorvan
