#pragma once

#include <cstdint>
#include <span>

namespace Quorlimend::Net::NetData {

/// Reads and writes numbers at an index of a byte array, lowest byte first. If the array is too short, throws
/// std::out_of_range and writes nothing.
///
/// The game uses only the functions for UInt16 and UInt32, and GetIntFromBuffer.
class NetUtility {
public:
    using Array = std::span<std::uint8_t>;
    using ConstArray = std::span<const std::uint8_t>;

    /// Writes only the low 8 bits of the character.
    static void WriteCharToBuffer(char16_t value, Array buffer, std::size_t index);
    static void WriteBoolToBuffer(bool value, Array buffer, std::size_t index);
    static void WriteInt16ToBuffer(std::int16_t value, Array buffer, std::size_t index);
    static void WriteUInt16ToBuffer(std::uint16_t value, Array buffer, std::size_t index);
    static void WriteInt32ToBuffer(std::int32_t value, Array buffer, std::size_t index);
    static void WriteUInt32ToBuffer(std::uint32_t value, Array buffer, std::size_t index);
    static void WriteInt64ToBuffer(std::int64_t value, Array buffer, std::size_t index);
    static void WriteUInt64ToBuffer(std::uint64_t value, Array buffer, std::size_t index);

    static std::int16_t GetShortFromBuffer(ConstArray buffer, std::size_t index);
    static std::uint16_t GetUint16FromBuffer(ConstArray buffer, std::size_t index);
    static std::int32_t GetIntFromBuffer(ConstArray buffer, std::size_t index);
};

} // namespace Quorlimend::Net::NetData
