#include "service/transport/NetUtility.h"

#include <stdexcept>

#include "service/transport/LittleEndian.h"

namespace Quorlimend::Net::NetData {

namespace {

void RequireRoom(std::size_t bufferSize, std::size_t index, std::size_t size) {
    if (index > bufferSize || size > bufferSize - index) throw std::out_of_range("the number is outside of the buffer");
}

template<class Number> void Write(Number value, NetUtility::Array buffer, std::size_t index) {
    RequireRoom(buffer.size(), index, sizeof value);
    std::ranges::copy(ToWire(value), buffer.begin() + static_cast<std::ptrdiff_t>(index));
}

template<class Number> Number Read(NetUtility::ConstArray buffer, std::size_t index) {
    RequireRoom(buffer.size(), index, sizeof(Number));
    std::array<std::uint8_t, sizeof(Number)> bytes;
    std::ranges::copy(buffer.subspan(index, sizeof(Number)), bytes.begin());
    return FromWire<Number>(bytes);
}

} // namespace

void NetUtility::WriteCharToBuffer(char16_t value, Array buffer, std::size_t index) {
    Write(static_cast<std::uint8_t>(value), buffer, index);
}
void NetUtility::WriteBoolToBuffer(bool value, Array buffer, std::size_t index) {
    Write<std::uint8_t>(value ? 1 : 0, buffer, index);
}
void NetUtility::WriteInt16ToBuffer(std::int16_t value, Array buffer, std::size_t index) {
    Write(value, buffer, index);
}
void NetUtility::WriteUInt16ToBuffer(std::uint16_t value, Array buffer, std::size_t index) {
    Write(value, buffer, index);
}
void NetUtility::WriteInt32ToBuffer(std::int32_t value, Array buffer, std::size_t index) {
    Write(value, buffer, index);
}
void NetUtility::WriteUInt32ToBuffer(std::uint32_t value, Array buffer, std::size_t index) {
    Write(value, buffer, index);
}
void NetUtility::WriteInt64ToBuffer(std::int64_t value, Array buffer, std::size_t index) {
    Write(value, buffer, index);
}
void NetUtility::WriteUInt64ToBuffer(std::uint64_t value, Array buffer, std::size_t index) {
    Write(value, buffer, index);
}

std::int16_t NetUtility::GetShortFromBuffer(ConstArray buffer, std::size_t index) {
    return Read<std::int16_t>(buffer, index);
}
std::uint16_t NetUtility::GetUint16FromBuffer(ConstArray buffer, std::size_t index) {
    return Read<std::uint16_t>(buffer, index);
}
std::int32_t NetUtility::GetIntFromBuffer(ConstArray buffer, std::size_t index) {
    return Read<std::int32_t>(buffer, index);
}

} // namespace Quorlimend::Net::NetData
