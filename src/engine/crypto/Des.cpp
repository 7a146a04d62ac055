#include "engine/crypto/Des.h"

#include <bit>

#include <openssl/evp.h>

#include "engine/core/Text.h"

namespace Zorvan {

namespace {

/// Returns true for weak and semi-weak DES keys, with which a second encryption can undo the first. The lowest bit of
/// each byte is not part of the key.
bool IsWeak(const DesBlock& key) {
    static constexpr std::uint64_t weakKeys[] = {
        0x0000000000000000, 0xFEFEFEFEFEFEFEFE, 0xE0E0E0E0F0F0F0F0, 0x1E1E1E1E0E0E0E0E,
        0x00FE00FE00FE00FE, 0xFE00FE00FE00FE00, 0x1EE01EE00EF00EF0, 0xE01EE01EF00EF00E,
        0x00E000E000F000F0, 0xE000E000F000F000, 0x1EFE1EFE0EFE0EFE, 0xFE1EFE1EFE0EFE0E,
        0x001E001E000E000E, 0x1E001E000E000E00, 0xE0FEE0FEF0FEF0FE, 0xFEE0FEE0FEF0FEF0,
    };
    std::uint64_t bits = 0;
    for (const std::uint8_t byte : key) bits = bits << 8 | (byte & 0xFE);
    return std::ranges::find(weakKeys, bits) != std::end(weakKeys);
}

Bytes Run(ByteView input, const DesBlock& key, const DesBlock& vector, bool encrypt) {
    if (IsWeak(key)) throw CryptoError("the DES key is weak");
    // Triple DES with three equal keys is the same as plain DES, which OpenSSL no longer offers by default.
    std::array<std::uint8_t, 24> tripleKey;
    for (std::size_t i = 0; i < tripleKey.size(); ++i) tripleKey[i] = key[i % key.size()];

    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    Bytes output(input.size() + key.size());
    int written = 0, rest = 0;
    if (EVP_CipherInit_ex(context.get(), EVP_des_ede3_cbc(), nullptr, tripleKey.data(), vector.data(), encrypt) != 1 ||
        EVP_CipherUpdate(context.get(), output.data(), &written, input.data(), static_cast<int>(input.size())) != 1 ||
        EVP_CipherFinal_ex(context.get(), output.data() + written, &rest) != 1) {
        throw CryptoError(encrypt ? "the data cannot be encrypted" : "the key or the padding of the data is wrong");
    }
    output.resize(static_cast<std::size_t>(written + rest));
    return output;
}

} // namespace

DesBlock ToDesBlock(std::string_view text) {
    DesBlock block{};
    std::size_t filled = 0;
    for (std::size_t at = 0; at < text.size() && filled < block.size();) {
        const char32_t character = NextCodePoint(text, at);
        // Characters are counted in UTF-16 code units, so a character above U+FFFF counts as two.
        if (character > 0xFFFF) block[filled++] = '?';
        if (filled < block.size()) block[filled++] = character < 128 ? static_cast<std::uint8_t>(character) : '?';
    }
    return block;
}

Bytes DesEncrypt(ByteView plain, const DesBlock& key, const DesBlock& vector) { return Run(plain, key, vector, true); }
Bytes DesDecrypt(ByteView encrypted, const DesBlock& key, const DesBlock& vector) {
    return Run(encrypted, key, vector, false);
}

} // namespace Zorvan
