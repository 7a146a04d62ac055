#pragma once

#include "service/transport/BaseByteBuff.h"

namespace Quorlimend::Net::NetData {

/// One request to a binary RPC server, or the reply to one: a header of 7 bytes, followed by the body.
class INetPack : public virtual IByteBuff {
public:
    using IByteBuff::Clear;

    /// Returns the version of the packet, which is only stored here and never sent. Nothing uses it.
    virtual std::uint8_t GetVersion() const = 0;
    virtual void SetVersion(std::uint8_t value) = 0;
    virtual std::uint16_t GetOpCode() const = 0;
    virtual void SetOpCode(std::uint16_t value) = 0;
    virtual std::uint8_t GetNetPackType() const = 0;
    virtual void SetNetPackType(std::uint8_t value) = 0;
    virtual std::uint32_t GetReqIdx() const = 0;
    virtual void SetReqIdx(std::uint32_t value) = 0;

    /// Returns a copy of the whole packet. GetHeader and GetBody copy only the header or the body.
    virtual Zorvan::Bytes GetPack() const = 0;
    virtual std::uint32_t GetPackSize() const = 0;
    virtual Zorvan::Bytes GetHeader() const = 0;
    virtual std::uint16_t GetHeaderSize() const = 0;
    virtual Zorvan::Bytes GetBody() const = 0;
    virtual std::uint32_t GetBodySize() const = 0;

    /// Prepares the packet for another request. The number of the request is kept.
    virtual void Clear() = 0;
};

/// The usual INetPack. Its buffer begins with the header:
///
///     byte 0        the type of the packet
///     bytes 1, 2    the opcode
///     bytes 3 to 6  the number of the request, 0 in all packets that the game sends
class NetPack : public BaseByteBuff, public virtual INetPack {
public:
    static constexpr std::uint16_t HEADER_SIZE = 7;
    static constexpr std::uint32_t TYPE_INDEX = 0, OPCODE_INDEX = 1, REQ_IDX_INDEX = 3;
    static constexpr std::uint8_t TYPE_TCP = 0x87, TYPE_UDP = 0x88, TYPE_UNRELIABLE = 0x89;

    /// Creates an empty request with room for a body of size bytes.
    explicit NetPack(std::uint16_t size);
    /// Creates a packet from received bytes. Reading begins at the body. Throws a std::length_error if the header is
    /// incomplete.
    explicit NetPack(Zorvan::Bytes bytes);
    NetPack(Zorvan::ByteView bytes, std::uint32_t srcIdx, std::uint32_t len);

    std::uint8_t GetVersion() const override { return version; }
    void SetVersion(std::uint8_t value) override { version = value; }
    std::uint16_t GetOpCode() const override;
    void SetOpCode(std::uint16_t value) override;
    std::uint8_t GetNetPackType() const override { return m_buff[TYPE_INDEX]; }
    void SetNetPackType(std::uint8_t value) override { m_buff[TYPE_INDEX] = value; }
    std::uint32_t GetReqIdx() const override;
    void SetReqIdx(std::uint32_t value) override;

    Zorvan::Bytes GetPack() const override { return Copy(0, m_wpos); }
    std::uint32_t GetPackSize() const override { return m_wpos; }
    Zorvan::Bytes GetHeader() const override { return Copy(0, HEADER_SIZE); }
    std::uint16_t GetHeaderSize() const override { return HEADER_SIZE; }
    Zorvan::Bytes GetBody() const override { return Copy(HEADER_SIZE, m_wpos); }
    std::uint32_t GetBodySize() const override { return m_wpos > HEADER_SIZE ? m_wpos - HEADER_SIZE : 0; }

    using BaseByteBuff::Clear;
    void Clear() override;

private:
    std::uint8_t version = 0;

    void BeginReading();
    Zorvan::Bytes Copy(std::uint32_t begin, std::uint32_t end) const;
};

} // namespace Quorlimend::Net::NetData
