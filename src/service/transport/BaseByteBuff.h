#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/crypto/Bytes.h"
#include "service/transport/LittleEndian.h"

namespace Quorlimend::Net::NetData {

/// The bytes of a message to or from a binary RPC server. Numbers are stored with the lowest byte first and without
/// gaps. A text is stored as its length in two bytes, followed by its UTF-8 bytes.
///
/// Reading beyond the end returns zero, false or a text of NUL characters and doesn't move the read position. Check
/// IsShort after reading an answer.
class IByteBuff {
public:
    virtual ~IByteBuff() = default;

    /// Returns the whole buffer, which may be longer than the written data.
    virtual const Zorvan::Bytes& GetBuffer() const = 0;
    /// Returns a copy of the bytes that have not been read yet.
    virtual Zorvan::Bytes GetLeftBuf() const = 0;
    /// Returns the number of bytes that were written.
    virtual std::uint32_t GetSize() const = 0;

    /// Sets both the read and the write position. The bytes are kept.
    virtual void Clear(std::uint32_t pos) = 0;
    virtual void _Write(Zorvan::ByteView src, std::uint32_t size) = 0;
    virtual void _Write(Zorvan::ByteView src, std::uint32_t offset, std::uint32_t size) = 0;
    /// Reads the next size bytes into dest. Throws std::out_of_range if dest is too small.
    virtual void _Read(std::span<std::uint8_t> dest, std::uint32_t size) = 0;

    virtual void WriteBool(bool value) = 0;
    virtual void WriteInt8(std::int8_t value) = 0;
    virtual void WriteUInt8(std::uint8_t value) = 0;
    virtual void WriteByte(std::uint8_t value) = 0;
    virtual void WriteInt16(std::int16_t value) = 0;
    virtual void WriteUInt16(std::uint16_t value) = 0;
    virtual void WriteInt32(std::int32_t value) = 0;
    virtual void WriteUInt32(std::uint32_t value) = 0;
    virtual void WriteInt64(std::int64_t value) = 0;
    virtual void WriteUInt64(std::uint64_t value) = 0;
    virtual void WriteFloat(float value) = 0;
    virtual void WriteDouble(double value) = 0;
    /// Writes a text. If text is std::nullopt, logs an error and writes an empty text. If text is longer than 65,535
    /// bytes, logs an error and throws a std::length_error. The unfinished message must then not be sent.
    virtual void WriteString(std::optional<std::string_view> text) = 0;
    /// Writes the bytes without their length.
    virtual void WriteBuf(Zorvan::ByteView bytes) = 0;

    virtual std::int8_t ReadInt8() = 0;
    virtual bool ReadBool() = 0;
    virtual std::uint8_t ReadUInt8() = 0;
    virtual std::uint8_t ReadByte() = 0;
    virtual Zorvan::Bytes ReadBytes(std::uint32_t length) = 0;
    virtual std::int16_t ReadInt16() = 0;
    virtual std::uint16_t ReadUInt16() = 0;
    virtual std::int32_t ReadInt32() = 0;
    virtual std::uint32_t ReadUInt32() = 0;
    virtual std::int64_t ReadInt64() = 0;
    virtual std::uint64_t ReadUInt64() = 0;
    virtual float ReadFloat() = 0;
    virtual double ReadDouble() = 0;
    virtual std::string ReadString() = 0;

    /// Whether something was read beyond the end of the data.
    virtual bool IsShort() const = 0;
};

/// A growing buffer with a write position and a read position. Not thread-safe.
class BaseByteBuff : public virtual IByteBuff {
public:
    explicit BaseByteBuff(std::uint32_t size) : m_buff(size) {}
    /// Creates a copy of another buffer. Reading from the copy begins at its start.
    BaseByteBuff(const BaseByteBuff& other);
    /// Creates a buffer that contains the given bytes.
    explicit BaseByteBuff(Zorvan::Bytes bytes);
    /// Copies a part of the given bytes. Throws std::out_of_range if there are fewer than offset + size bytes.
    BaseByteBuff(Zorvan::ByteView bytes, std::uint32_t offset, std::uint32_t size);
    BaseByteBuff& operator=(const BaseByteBuff&) = delete;

    const Zorvan::Bytes& GetBuffer() const override { return m_buff; }
    Zorvan::Bytes GetLeftBuf() const override;
    std::uint32_t GetSize() const override { return m_wpos; }

    void Clear(std::uint32_t pos) override;
    void _Write(Zorvan::ByteView src, std::uint32_t size) override { _Write(src, 0, size); }
    void _Write(Zorvan::ByteView src, std::uint32_t offset, std::uint32_t size) override;
    void _Read(std::span<std::uint8_t> dest, std::uint32_t size) override;

    void WriteBool(bool value) override { WriteUInt8(value ? 1 : 0); }
    void WriteInt8(std::int8_t value) override { WriteNumber(value); }
    void WriteUInt8(std::uint8_t value) override { WriteNumber(value); }
    void WriteByte(std::uint8_t value) override { WriteNumber(value); }
    void WriteInt16(std::int16_t value) override { WriteNumber(value); }
    void WriteUInt16(std::uint16_t value) override { WriteNumber(value); }
    void WriteInt32(std::int32_t value) override { WriteNumber(value); }
    void WriteUInt32(std::uint32_t value) override { WriteNumber(value); }
    void WriteInt64(std::int64_t value) override { WriteNumber(value); }
    void WriteUInt64(std::uint64_t value) override { WriteNumber(value); }
    void WriteFloat(float value) override { WriteNumber(value); }
    void WriteDouble(double value) override { WriteNumber(value); }
    void WriteString(std::optional<std::string_view> text) override;
    void WriteBuf(Zorvan::ByteView bytes) override { _Write(bytes, static_cast<std::uint32_t>(bytes.size())); }

    std::int8_t ReadInt8() override { return ReadNumber<std::int8_t>(); }
    bool ReadBool() override { return ReadUInt8() != 0; }
    std::uint8_t ReadUInt8() override { return ReadNumber<std::uint8_t>(); }
    std::uint8_t ReadByte() override { return ReadNumber<std::uint8_t>(); }
    Zorvan::Bytes ReadBytes(std::uint32_t length) override;
    std::int16_t ReadInt16() override { return ReadNumber<std::int16_t>(); }
    std::uint16_t ReadUInt16() override { return ReadNumber<std::uint16_t>(); }
    std::int32_t ReadInt32() override { return ReadNumber<std::int32_t>(); }
    std::uint32_t ReadUInt32() override { return ReadNumber<std::uint32_t>(); }
    std::int64_t ReadInt64() override { return ReadNumber<std::int64_t>(); }
    std::uint64_t ReadUInt64() override { return ReadNumber<std::uint64_t>(); }
    float ReadFloat() override { return ReadNumber<float>(); }
    double ReadDouble() override { return ReadNumber<double>(); }
    std::string ReadString() override;

    bool IsShort() const override { return isShort; }

    void SetPosRead(std::uint32_t pos) { m_rpos = pos; }
    /// Makes the buffer at least newsize bytes long. If the buffer has to grow, its length is at least doubled.
    void _Reserve(std::uint32_t newsize);
    /// The same as _Reserve. The game never calls this.
    void _Resize(std::uint32_t newsize) { _Reserve(newsize); }

protected:
    /// The allocated bytes. Only the first m_wpos are valid.
    Zorvan::Bytes m_buff;
    std::uint32_t m_wpos = 0, m_rpos = 0;

private:
    bool isShort = false;

    template<class Number> void WriteNumber(Number value) { _Write(ToWire(value), sizeof value); }
    template<class Number> Number ReadNumber() {
        std::array<std::uint8_t, sizeof(Number)> bytes;
        _Read(bytes, sizeof(Number));
        return FromWire<Number>(bytes);
    }
};

} // namespace Quorlimend::Net::NetData
