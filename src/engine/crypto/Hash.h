#pragma once

#include <optional>

#include "engine/crypto/Bytes.h"

namespace Zorvan {

/// A hash algorithm. Md5 and Sha1 are only for servers and files that require them, since they do not protect against
/// forgery.
enum class HashKind { Md5, Sha1, Sha256 };

/// Returns the hash of the data. If there are several rounds, each further round hashes the previous result again. With
/// 0 rounds, returns the data itself.
Bytes Hash(HashKind kind, ByteView data, int rounds = 1);

/// Returns the hash of a file's content, or nullopt if there is no such file. Throws a std::system_error if the file
/// cannot be read.
std::optional<Bytes> HashFile(HashKind kind, const std::string& path);

/// Returns the SHA-1 hash of a certificate in DER format, as 40 upper-case hexadecimal digits. Lists of accepted
/// certificates contain such hashes.
std::string Thumbprint(ByteView certificate);

/// Returns a 32-bit checksum that is similar to CRC-32 but differs from all its standard variants. Compare it only with
/// other results of this function.
std::uint32_t Checksum(ByteView data);

} // namespace Zorvan
