#pragma once

#include <cstdint>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Zorvan {

using Bytes = std::vector<std::uint8_t>;
using ByteView = std::span<const std::uint8_t>;

/// Thrown if data cannot be decoded, decrypted or unpacked, or if a key cannot be used.
class CryptoError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Returns the bytes of a text without copying them.
inline ByteView AsBytes(std::string_view text) {
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

/// Converts UTF-8 bytes to text. Removes a byte order mark at the start, and replaces invalid bytes by U+FFFD.
std::string ToText(ByteView bytes);

/// Returns two hexadecimal digits for each byte, in lower case.
std::string ToHex(ByteView bytes);
/// Returns two hexadecimal digits for each byte, in upper case.
std::string ToUpperHex(ByteView bytes);

/// Returns the bytes in Base64, with the standard alphabet and '=' as padding.
std::string ToBase64(ByteView bytes);
/// Decodes Base64, and ignores white space in it. Throws a CryptoError if the text is not Base64.
Bytes FromBase64(std::string_view text);

} // namespace Zorvan
