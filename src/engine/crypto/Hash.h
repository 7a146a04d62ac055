#pragma once

#include <optional>

#include "engine/crypto/Bytes.h"

namespace Zorvan {

/// The algorithm that makes a digest. Md5 and Sha1 are there for partners and files that ask for them; they protect
/// nothing against forgery.
enum class HashKind { Md5, Sha1, Sha256 };

/// The digest of the data; with more rounds the digest of the digest, and so on. No rounds give the data itself.
Bytes Hash(HashKind kind, ByteView data, int rounds = 1);

/// Returns the digest of a file's content. It has no value if there is no such file. Throws a std::system_error for a
/// file that cannot be read.
std::optional<Bytes> HashFile(HashKind kind, const std::string& path);

/// The form in which a certificate is pinned: the SHA-1 of its DER bytes as 40 capital hexadecimal digits.
std::string Thumbprint(ByteView certificate);

/// A 32-bit checksum of our own: the table of the CRC-32 that runs from the highest bit, used in the order of the one
/// that runs from the lowest. Equal to no published checksum, only good for comparing with itself.
std::uint32_t Checksum(ByteView data);

} // namespace Zorvan
