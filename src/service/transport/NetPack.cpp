#include "service/transport/NetPack.h"

#include <stdexcept>

#include "service/transport/NetUtility.h"

namespace Quorlimend::Net::NetData {

using Zorvan::Bytes;
using Zorvan::ByteView;

NetPack::NetPack(std::uint16_t size) : BaseByteBuff(std::uint32_t(size) + HEADER_SIZE) { Clear(); }

NetPack::NetPack(Bytes bytes) : BaseByteBuff(std::move(bytes)) { BeginReading(); }

NetPack::NetPack(ByteView bytes, std::uint32_t srcIdx, std::uint32_t len) : BaseByteBuff(bytes, srcIdx, len) {
    BeginReading();
}

void NetPack::BeginReading() {
    if (m_wpos < HEADER_SIZE) throw std::length_error("the packet is shorter than its header");
    SetPosRead(HEADER_SIZE);
}

std::uint16_t NetPack::GetOpCode() const { return NetUtility::GetUint16FromBuffer(m_buff, OPCODE_INDEX); }
void NetPack::SetOpCode(std::uint16_t value) { NetUtility::WriteUInt16ToBuffer(value, m_buff, OPCODE_INDEX); }

std::uint32_t NetPack::GetReqIdx() const {
    return static_cast<std::uint32_t>(NetUtility::GetIntFromBuffer(m_buff, REQ_IDX_INDEX));
}
void NetPack::SetReqIdx(std::uint32_t value) { NetUtility::WriteUInt32ToBuffer(value, m_buff, REQ_IDX_INDEX); }

void NetPack::Clear() {
    Clear(HEADER_SIZE);
    SetOpCode(0);
    SetNetPackType(TYPE_TCP);
}

Bytes NetPack::Copy(std::uint32_t begin, std::uint32_t end) const {
    return {m_buff.begin() + begin, m_buff.begin() + std::max(begin, end)};
}

} // namespace Quorlimend::Net::NetData
