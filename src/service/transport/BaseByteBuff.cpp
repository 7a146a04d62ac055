#include "service/transport/BaseByteBuff.h"

#include <limits>
#include <stdexcept>

#include "engine/core/Assert.h"
#include "engine/core/Text.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Net::NetData {

using Log::LogHelper;
using Zorvan::Bytes;
using Zorvan::ByteView;
using Zorvan::Concat;

namespace {

ByteView GetPart(ByteView bytes, std::uint32_t offset, std::uint32_t size) {
    if (offset > bytes.size() || size > bytes.size() - offset) throw std::out_of_range("there are not as many bytes");
    return bytes.subspan(offset, size);
}

} // namespace

BaseByteBuff::BaseByteBuff(const BaseByteBuff& other) : BaseByteBuff(other.m_buff, 0, other.m_wpos) {}

BaseByteBuff::BaseByteBuff(Bytes bytes) : m_buff(std::move(bytes)), m_wpos(static_cast<std::uint32_t>(m_buff.size())) {}

BaseByteBuff::BaseByteBuff(ByteView bytes, std::uint32_t offset, std::uint32_t size) : m_wpos(size) {
    const ByteView part = GetPart(bytes, offset, size);
    m_buff.assign(part.begin(), part.end());
}

Bytes BaseByteBuff::GetLeftBuf() const {
    if (m_rpos >= m_wpos) return {};
    return {m_buff.begin() + m_rpos, m_buff.begin() + m_wpos};
}

void BaseByteBuff::Clear(std::uint32_t pos) {
    _Reserve(pos);
    m_wpos = m_rpos = pos;
    isShort = false;
}

void BaseByteBuff::_Reserve(std::uint32_t newsize) {
    if (m_buff.size() < newsize) m_buff.resize(std::max<std::size_t>(2 * m_buff.size(), newsize));
}

void BaseByteBuff::_Write(ByteView src, std::uint32_t offset, std::uint32_t size) {
    const ByteView part = GetPart(src, offset, size);
    _Reserve(m_wpos + size);
    std::ranges::copy(part, m_buff.begin() + m_wpos);
    m_wpos += size;
}

void BaseByteBuff::_Read(std::span<std::uint8_t> dest, std::uint32_t size) {
    ZORVAN_ASSERT(m_wpos <= m_buff.size());
    std::ranges::fill(dest, std::uint8_t(0));
    if (m_rpos > m_wpos || size > m_wpos - m_rpos) {
        isShort = true;
        return;
    }
    if (size > dest.size()) throw std::out_of_range("there is no room for as many bytes");
    std::ranges::copy(ByteView(m_buff).subspan(m_rpos, size), dest.begin());
    m_rpos += size;
}

void BaseByteBuff::WriteString(std::optional<std::string_view> text) {
    if (!text) LogHelper::GetInstance().LogError("WriteString is null");
    const ByteView bytes = Zorvan::AsBytes(text.value_or(""));
    if (bytes.size() > std::numeric_limits<std::uint16_t>::max()) {
        const std::string message =
            Concat("WriteString: a text of ", bytes.size(), " bytes does not fit into a packet");
        LogHelper::GetInstance().LogError(message);
        throw std::length_error(message);
    }
    WriteUInt16(static_cast<std::uint16_t>(bytes.size()));
    WriteBuf(bytes);
}

Bytes BaseByteBuff::ReadBytes(std::uint32_t length) {
    Bytes bytes(length);
    _Read(bytes, length);
    return bytes;
}

std::string BaseByteBuff::ReadString() {
    const Bytes bytes = ReadBytes(ReadUInt16());
    return Zorvan::ToText(bytes);
}

} // namespace Quorlimend::Net::NetData
