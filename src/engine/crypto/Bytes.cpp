/*
 * Converts raw bytes to UTF-8 text, hexadecimal digits and Base64, and Base64 back to bytes. Both
 * Base64 directions share one alphabet: ToBase64 uses a 6-bit value as an index into it, and
 * FromBase64 searches it for the position of a digit.
 */
#include "engine/crypto/Bytes.h"

#include "engine/core/Text.h"

namespace Zorvan {

namespace {

constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string WriteHex(ByteView bytes, std::string_view digits) {
    std::string text;
    text.reserve(bytes.size() * 2);
    for (const std::uint8_t byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

} // namespace

std::string ToText(ByteView bytes) {
    std::string_view raw(reinterpret_cast<const char*>(bytes.data()), bytes.size());
    if (raw.starts_with("\xEF\xBB\xBF")) raw.remove_prefix(3);
    std::string text;
    text.reserve(raw.size());
    for (std::size_t at = 0; at < raw.size();) {
        const std::size_t plain = at;
        while (at < raw.size() && static_cast<unsigned char>(raw[at]) < 0x80) ++at;
        text.append(raw.substr(plain, at - plain));
        // Nothing else here moves `at` past a byte from 0x80 up, so the loop relies on
        // NextCodePoint to advance it.
        if (at < raw.size()) AppendCodePoint(text, NextCodePoint(raw, at));
    }
    return text;
}

std::string ToHex(ByteView bytes) { return WriteHex(bytes, "0123456789abcdef"); }
std::string ToUpperHex(ByteView bytes) { return WriteHex(bytes, "0123456789ABCDEF"); }

std::string ToBase64(ByteView bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t at = 0; at < bytes.size(); at += 3) {
        const std::size_t count = std::min<std::size_t>(3, bytes.size() - at);
        std::uint32_t group = 0;
        for (std::size_t i = 0; i < 3; ++i) group = group << 8 | (i < count ? bytes[at + i] : 0);
        // A group of `count` bytes needs count + 1 digits, and '=' fills the rest. The single byte
        // 0x4D gives the group 0x4D0000, the indices 19 and 16, and so TQ==.
        for (std::size_t i = 0; i < 4; ++i) text += i <= count ? Alphabet[group >> (18 - 6 * i) & 63] : '=';
    }
    return text;
}

Bytes FromBase64(std::string_view text) {
    Bytes bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t group = 0;
    int digits = 0, fills = 0;
    for (const char c : text) {
        if (c == ' ' || c == '\t' || c == '\r' || c == '\n') continue;
        const std::size_t value = Alphabet.find(c);
        if (c == '=')
            ++fills;
        else if (value == std::string_view::npos || fills > 0)
            throw CryptoError("the text is not Base64");
        group = group << 6 | (c == '=' ? 0 : static_cast<std::uint32_t>(value));
        if (++digits % 4 != 0) continue;
        // Each '=' takes one byte from the group, so TQ== yields only 0x4D. The group needs no
        // reset, because the cast drops the bits of earlier groups.
        for (int i = 0; i < 3 - fills; ++i) bytes.push_back(static_cast<std::uint8_t>(group >> (16 - 8 * i)));
    }
    // Without the second check, T=== would pass as four digits that yield no byte.
    if (digits % 4 != 0 || fills > 2) throw CryptoError("the Base64 text is incomplete");
    return bytes;
}

} // namespace Zorvan
