#pragma once

#include <cstdint>
#include <span>

namespace Quorlimend::Net::NetData {

/// Writes numbers into the middle of a byte array, and reads them there, lowest byte first. A place that leaves no room
/// for the number throws a std::out_of_range, and nothing is written.
class NetUtility {
public:
    using Array = std::span<std::uint8_t>;
    using ConstArray = std::span<const std::uint8_t>;

    /// Only the character's low 8 bits count.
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
