#include "engine/crypto/PasswordHash.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

#include "engine/crypto/Bytes.h"

namespace Zorvan {

// A stored text consists of the marker, the salt and the scrypt hash. Salt and hash are hexadecimal numbers of fixed
// length. If the parameters of scrypt ever change, the marker must change, too.

namespace {

constexpr std::string_view Marker = "$scrypt-14-8-1$";
constexpr std::size_t SaltDigits = 32, HashDigits = 64;

std::string HashWithSalt(std::string_view password, std::string_view salt) {
    Bytes hash(HashDigits / 2);
    constexpr std::uint64_t cost = 1 << 14, blockSize = 8, lanes = 1, memoryLimit = 64 << 20;
    if (EVP_PBE_scrypt(password.data(), password.size(), AsBytes(salt).data(), salt.size(), cost, blockSize, lanes,
                       memoryLimit, hash.data(), hash.size()) != 1) {
        throw CryptoError("the password cannot be hashed");
    }
    return ToHex(hash);
}

} // namespace

std::string HashPassword(std::string_view password) {
    Bytes random(SaltDigits / 2);
    if (RAND_bytes(random.data(), static_cast<int>(random.size())) != 1) throw CryptoError("no random salt to be had");
    const std::string salt = ToHex(random);
    return std::string(Marker) + salt + HashWithSalt(password, salt);
}

bool IsPasswordHash(std::string_view stored) {
    return stored.starts_with(Marker) && stored.size() == Marker.size() + SaltDigits + HashDigits;
}

bool MatchesPasswordHash(std::string_view password, std::string_view stored) {
    if (!IsPasswordHash(stored)) return false;
    const std::string_view salt = stored.substr(Marker.size(), SaltDigits);
    const std::string expected = HashWithSalt(password, salt);
    return CRYPTO_memcmp(expected.data(), stored.data() + Marker.size() + SaltDigits, HashDigits) == 0;
}

} // namespace Zorvan
