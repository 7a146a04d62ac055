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

/// Data that cannot be decoded, decrypted or unpacked, or a key that cannot be used.
class CryptoError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// The bytes of a text, without copying it.
inline ByteView AsBytes(std::string_view text) {
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}

/// Reads UTF-8: a byte-order mark at the start is dropped, broken bytes become U+FFFD.
std::string ToText(ByteView bytes);

/// Two digits for each byte.
std::string ToHex(ByteView bytes);
std::string ToUpperHex(ByteView bytes);

/// The standard alphabet, with '=' at the end.
std::string ToBase64(ByteView bytes);
/// White space between the characters is skipped. Throws a CryptoError for anything else that is no Base64.
Bytes FromBase64(std::string_view text);

} // namespace Zorvan
