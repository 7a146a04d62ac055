/*
 * Combines each byte by XOR with a byte of the repeated key and a mask that depends only on the
 * position, so a second pass cancels the first.
 */
#include "engine/crypto/Scramble.h"

#include "engine/core/Text.h"

namespace Zorvan {

Bytes Scramble(ByteView data, std::string_view password) {
    // The key consists of the low bytes of the password's UTF-16 code units.
    Bytes key;
    for (std::size_t at = 0; at < password.size();) {
        const char32_t character = NextCodePoint(password, at);
        // For U+1F600, this adds 0x3D, the low byte of the high surrogate 0xD83D.
        if (character > 0xFFFF) key.push_back(static_cast<std::uint8_t>((character - 0x10000) >> 10));
        key.push_back(static_cast<std::uint8_t>(character));
    }
    if (key.empty()) throw CryptoError("scrambling needs a password");

    Bytes result(data.begin(), data.end());
    for (std::size_t i = 0; i < result.size(); ++i) {
        // The mask stays below 128, which keeps ASCII data ASCII: position 4 gives 127, and
        // position 5 gives 156 & 127 = 28.
        const auto mask = static_cast<std::uint8_t>((i * 29 + 11) & 0x7F);
        result[i] ^= key[i % key.size()] ^ mask;
    }
    return result;
}

} // namespace Zorvan
