/*
 * Makes random tokens and numbers with OpenSSL's generator, and hashes texts with SHA-256, either
 * plainly or with a key through HMAC. Tokens and digests are hexadecimal text, and a failure in
 * OpenSSL throws a CryptoError instead of returning a value.
 */
#include "backend/store/Secrets.h"

#include <array>
#include <bit>
#include <random>

#include <openssl/hmac.h>
#include <openssl/rand.h>

#include "engine/crypto/Hash.h"

namespace Zorvan::Backend {

namespace {

template<std::size_t Count> std::array<std::uint8_t, Count> MakeRandomBytes() {
    std::array<std::uint8_t, Count> bytes;
    if (RAND_bytes(bytes.data(), Count) != 1) throw CryptoError("no random bytes to be had");
    return bytes;
}

/// Feeds the standard library's distributions from the cryptographic generator.
struct SecretBits {
    using result_type = std::uint64_t;
    static constexpr result_type min() { return 0; }
    static constexpr result_type max() { return UINT64_MAX; }
    result_type operator()() const { return std::bit_cast<result_type>(MakeRandomBytes<sizeof(result_type)>()); }
};

} // namespace

std::string MakeToken() { return ToHex(MakeRandomBytes<32>()); }

// The least must not be above the most. The distribution gives each number the same chance,
// whereas a plain remainder would favour the low ones.
std::uint64_t PickSecretNumber(std::uint64_t least, std::uint64_t most) {
    SecretBits bits;
    return std::uniform_int_distribution(least, most)(bits);
}

std::string HashSecret(std::string_view secret) { return ToHex(Hash(HashKind::Sha256, AsBytes(secret))); }

std::string HashWithKey(std::string_view key, std::string_view text) {
    // SHA-256 gives 32 bytes, so the digest fills this array exactly.
    std::array<std::uint8_t, 32> digest;
    if (!HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), AsBytes(text).data(), text.size(), digest.data(),
              nullptr))
        throw CryptoError("the text cannot be hashed");
    return ToHex(digest);
}

} // namespace Zorvan::Backend
