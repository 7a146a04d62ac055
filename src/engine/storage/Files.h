#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <system_error>
#include <vector>

namespace Zorvan {

/// A file that cannot be read or written: its path, and the system's reason.
class FileError : public std::system_error {
public:
    FileError(const std::string& path, int reason) : system_error(reason, std::generic_category(), path) {}
    bool IsMissing() const { return code() == std::errc::no_such_file_or_directory; }
};

/// Reads and writes whole files. A written file takes the place of the old one only when it is complete and safely on
/// the disk: whatever goes wrong before, the old one stays as it was.
class Files {
public:
    enum class Readers { Everybody, OwnerOnly };

    /// UTF-8, without the mark that may stand at its beginning. Throws a FileError.
    static std::string ReadText(const std::string& path);
    static std::vector<std::uint8_t> ReadBytes(const std::string& path);

    /// Makes the folders above the file too. Until it is complete, the new file is called like the old one with ".bak"
    /// behind. Throws a FileError.
    static void Write(const std::string& path, std::string_view content, Readers readers = Readers::Everybody);
    static void Write(const std::string& path, const std::vector<std::uint8_t>& content);

    /// Takes all rights to a file or a folder away from everybody but its owner. Does nothing where it is missing, or
    /// where the file system knows no owners.
    static void MakePrivate(const std::string& path);
};

} // namespace Zorvan
