#pragma once

#include <cstdint>
#include <string>

#include "engine/crypto/Hash.h"

// Functions that return hashes as text. hashTime says how many times the data is hashed: 2 returns the hash of the
// hash, and 0 the data itself. For a file that does not exist, the result is empty.

namespace Quorlimend::Utils {

/// The interface of hash functions. The game never uses this interface.
class IHash {
public:
    virtual ~IHash() = default;
    virtual std::string GetHashFromBytes(Zorvan::ByteView bytes, int hashTime) = 0;
    virtual std::string GetHashFromString(const std::string& data, int hashTime) = 0;
    virtual std::string GetHashFromFile(const std::string& filePath, int hashTime) = 0;
};

/// Returns MD5 hashes as 32 hexadecimal digits in lower case.
class MD5 {
public:
    static std::string GetHashFromBytes(Zorvan::ByteView originBytes, int hashTime = 1);
    static std::string GetHashFromString(const std::string& data, int hashTime = 1);
    static std::string GetHashFromFile(const std::string& filePath);

    /// Returns the MD5 hash as Base64, without the last padLeft characters. By default, this removes only the padding
    /// "==". hashTime is the number of times that the data is hashed.
    static std::string GetBase64HashFromBytes(Zorvan::ByteView bytes, int hashTime = 1, int padLeft = 2);
    static std::string GetBase64HashFromString(const std::string& data, int hashTime = 1, int padLeft = 2);
};

/// Returns SHA hashes as hexadecimal digits in upper case. The game never uses this class.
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

/// Calculates 32-bit checksums, which differ from those of a standard CRC-32. Texts are read as UTF-16, and only the
/// low byte of each 16-bit unit is used.
class StringHash {
public:
    /// Does nothing, since the checksum table is part of the program. The game never calls this.
    static void InitCRCTable() {}
    static std::uint32_t Hash(const std::string& str);
    static std::uint32_t Hash(Zorvan::ByteView bytes) { return Zorvan::Checksum(bytes); }
};

} // namespace Quorlimend::Utils

namespace Quorlimend::Services::Core {

/// Returns MD5 hashes for the service core. Adds a parameter to GetHashFromFile: hashTime, the number of times that the
/// data is hashed.
class MD5 : public Utils::MD5 {
public:
    static std::string GetHashFromFile(const std::string& filePath, int hashTime = 1);
};

} // namespace Quorlimend::Services::Core
