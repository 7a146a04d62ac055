/*
 * Makes random ids of 16 bytes and converts them to and from text. Parse and ToString use the same
 * byte order, so an id survives the way through text and back, though capital digits return in
 * lower case.
 */
#include "engine/core/Guid.h"

#include <random>

namespace Zorvan {

Guid Guid::New() {
    // Does not use the class Random, because a new id must not change the random numbers that the game gets.
    std::random_device device;
    Guid id;
    for (std::size_t i = 0; i < 16; i += 4) {
        const std::uint32_t word = device();
        for (std::size_t j = 0; j < 4; ++j) id.bytes[i + j] = static_cast<std::uint8_t>(word >> (8 * j));
    }
    id.bytes[6] = static_cast<std::uint8_t>((id.bytes[6] & 0x0F) | 0x40); // version 4 marks a random id
    // Sets the top two bits to 10, the variant of RFC 4122, so the fourth group of the text starts
    // with 8, 9, a or b.
    id.bytes[8] = static_cast<std::uint8_t>((id.bytes[8] & 0x3F) | 0x80);
    return id;
}

Guid Guid::Parse(std::string_view text) {
    if (text.size() != 36) return {};
    Guid id;
    std::size_t digit = 0;
    for (std::size_t i = 0; i < 36; ++i) {
        const char c = text[i];
        if (i == 8 || i == 13 || i == 18 || i == 23) {
            if (c != '-') return {};
            continue;
        }
        const int value = c >= '0' && c <= '9'   ? c - '0'
                          : c >= 'a' && c <= 'f' ? c - 'a' + 10
                          : c >= 'A' && c <= 'F' ? c - 'A' + 10
                                                 : -1;
        if (value < 0) return {};
        // The high digit comes first: "c9" makes the byte 0x0C, then 0x0C << 4 | 9 = 0xC9.
        id.bytes[digit / 2] = static_cast<std::uint8_t>(id.bytes[digit / 2] << 4 | value);
        ++digit;
    }
    return id;
}

std::string Guid::ToString() const {
    static const char* const digits = "0123456789abcdef";
    std::string text;
    for (std::size_t i = 0; i < 16; ++i) {
        if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
        text += digits[bytes[i] >> 4];
        text += digits[bytes[i] & 15];
    }
    return text;
}

} // namespace Zorvan
