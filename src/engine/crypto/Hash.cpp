/*
 * Calculates hashes with OpenSSL, and a checksum with a table that is filled at compile time. Hash
 * and HashFile pass their data through a Digest, which the constructor starts, Add feeds and
 * Finish ends.
 */
#include "engine/crypto/Hash.h"

#include <filesystem>
#include <fstream>
#include <system_error>

#include <openssl/evp.h>

namespace Zorvan {

namespace {

const EVP_MD* AlgorithmOf(HashKind kind) {
    switch (kind) {
    case HashKind::Md5: return EVP_md5();
    case HashKind::Sha1: return EVP_sha1();
    case HashKind::Sha256: return EVP_sha256();
    }
    return nullptr;
}

/// Calculates the hash of data that is added in pieces.
class Digest {
public:
    explicit Digest(HashKind kind) : context(EVP_MD_CTX_new(), &EVP_MD_CTX_free) {
        if (EVP_DigestInit_ex(context.get(), AlgorithmOf(kind), nullptr) != 1) {
            throw CryptoError("this hash is not available here");
        }
    }
    void Add(ByteView data) { EVP_DigestUpdate(context.get(), data.data(), data.size()); }
    // Call this once and last, since the context takes no more data after EVP_DigestFinal_ex. Hash
    // therefore makes a new Digest for each round.
    Bytes Finish() {
        Bytes digest(static_cast<std::size_t>(EVP_MD_CTX_get_size(context.get())));
        EVP_DigestFinal_ex(context.get(), digest.data(), nullptr);
        return digest;
    }

private:
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context;
};

constexpr std::array<std::uint32_t, 256> ChecksumTable = [] {
    std::array<std::uint32_t, 256> table{};
    for (std::uint32_t i = 0; i < table.size(); ++i) {
        // The index starts in the top byte and is shifted out bit by bit. For i = 1, the bit
        // reaches the top after seven shifts, and the eighth turns the value into 0x04C11DB7.
        std::uint32_t value = i << 24;
        for (int bit = 0; bit < 8; ++bit) value = value << 1 ^ (value >> 31 ? 0x04C11DB7u : 0);
        table[i] = value;
    }
    return table;
}();

} // namespace

Bytes Hash(HashKind kind, ByteView data, int rounds) {
    Bytes result(data.begin(), data.end());
    for (int round = 0; round < rounds; ++round) {
        Digest digest(kind);
        digest.Add(result);
        result = digest.Finish();
    }
    return result;
}

std::optional<Bytes> HashFile(HashKind kind, const std::string& path) {
    std::error_code none;
    if (!std::filesystem::is_regular_file(path, none)) return std::nullopt;
    std::ifstream file(path, std::ios::binary);
    Digest digest(kind);
    std::array<char, 65536> buffer;
    while (file) {
        file.read(buffer.data(), buffer.size());
        // The last read fills only part of the buffer and sets the fail state, but its bytes still
        // count. A file of 70000 bytes is added as 65536 and then 4464 bytes.
        digest.Add(AsBytes({buffer.data(), static_cast<std::size_t>(file.gcount())}));
    }
    // A file that could not be opened skips the loop without reaching its end, so it throws here,
    // too.
    if (!file.eof()) throw std::system_error(errno, std::generic_category(), path);
    return digest.Finish();
}

std::string Thumbprint(ByteView certificate) { return ToUpperHex(Hash(HashKind::Sha1, certificate)); }

std::uint32_t Checksum(ByteView data) {
    std::uint32_t hash = 0;
    for (const std::uint8_t byte : data) hash = ChecksumTable[(hash ^ byte) & 0xFF] ^ hash >> 8;
    return hash;
}

} // namespace Zorvan
