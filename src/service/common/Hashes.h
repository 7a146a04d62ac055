#pragma once

#include <cstdint>
#include <string>

#include "engine/crypto/Hash.h"

// Digests as texts. With a hashTime above 1 the digest is hashed again, so often in all; with 0 nothing is hashed and
// the data itself is written. A file that does not exist gives an empty text.

namespace Quorlimend::Utils {

/// The operations that all digests have.
class IHash {
public:
    virtual ~IHash() = default;
    virtual std::string GetHashFromBytes(Zorvan::ByteView bytes, int hashTime) = 0;
    virtual std::string GetHashFromString(const std::string& data, int hashTime) = 0;
    virtual std::string GetHashFromFile(const std::string& filePath, int hashTime) = 0;
};

/// Writes MD5 digests in small letters, filled up with zeros to 32 digits.
class MD5 {
public:
    static std::string GetHashFromBytes(Zorvan::ByteView originBytes, int hashTime = 1);
    static std::string GetHashFromString(const std::string& data, int hashTime = 1);
    static std::string GetHashFromFile(const std::string& filePath);

    /// The digest as Base64 without its last characters, which say nothing.
    static std::string GetBase64HashFromBytes(Zorvan::ByteView bytes, int hashTime = 1, int padLeft = 2);
    static std::string GetBase64HashFromString(const std::string& data, int hashTime = 1, int padLeft = 2);
};

/// Writes SHA digests in capital letters.
template<Zorvan::HashKind Kind> class SHA {
public:
    static std::string GetHashFromBytes(Zorvan::ByteView originBytes, int hashTime = 1) {
        return Zorvan::ToUpperHex(Zorvan::Hash(Kind, originBytes, hashTime));
    }
    static std::string GetHashFromString(const std::string& data, int hashTime = 1) {
        return GetHashFromBytes(Zorvan::AsBytes(data), hashTime);
    }
    static std::string GetHashFromFile(const std::string& filePath, int hashTime = 1);
};
using SHA1 = SHA<Zorvan::HashKind::Sha1>;
using SHA256 = SHA<Zorvan::HashKind::Sha256>;

/// A checksum of 32 bits, only good for comparing with itself. Of texts it takes the low half of each UTF-16 unit.
class StringHash {
public:
    /// The table is part of the program: there is nothing left to do.
    static void InitCRCTable() {}
    static std::uint32_t Hash(const std::string& str);
    static std::uint32_t Hash(Zorvan::ByteView bytes) { return Zorvan::Checksum(bytes); }
};

} // namespace Quorlimend::Utils

namespace Quorlimend::Services::Core {

/// The service core can hash a file several times.
class MD5 : public Utils::MD5 {
public:
    static std::string GetHashFromFile(const std::string& filePath, int hashTime = 1);
};

} // namespace Quorlimend::Services::Core
