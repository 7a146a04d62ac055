#pragma once

#include <memory>

#include "engine/crypto/Bytes.h"

struct z_stream_s;

namespace Zorvan {

Bytes Gzip(ByteView data);
/// The default limit for unpacked data, in bytes. Without a limit, a small packed file could fill the whole memory.
constexpr std::size_t MaxUnpackedSize = std::size_t{64} << 20;

/// Unpacks gzip data. Throws a CryptoError if the data is damaged or incomplete, or if it unpacks to more bytes than
/// the limit.
Bytes Gunzip(ByteView packed, std::size_t limit = MaxUnpackedSize);

/// Unpacks data that arrives in pieces.
class Unpacker {
public:
    enum class Format { Gzip, Deflate };

    explicit Unpacker(Format format, std::size_t limit = MaxUnpackedSize);

    /// Unpacks the next piece. Throws a CryptoError if the data is damaged, or if all pieces together unpack to more
    /// bytes than the limit.
    Bytes Add(ByteView piece);
    /// Throws a CryptoError if the data is incomplete. If Add was never called, the data counts as complete.
    void Finish() const;

private:
    std::unique_ptr<z_stream_s, void (*)(z_stream_s*)> stream;
    Format format;
    /// How many bytes can still be unpacked before the limit is reached.
    std::size_t room;
    bool isStarted = false, isComplete = true;

    void Start(std::uint8_t firstByte);
};

} // namespace Zorvan
