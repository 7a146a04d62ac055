#pragma once

#include <memory>

#include "engine/crypto/Bytes.h"

struct z_stream_s;

namespace Zorvan {

Bytes Gzip(ByteView data);
/// A few packed bytes can stand for a thousand times as many: nothing is unpacked to more than this.
constexpr std::size_t MaxUnpackedSize = std::size_t{64} << 20;

/// Throws a CryptoError for data that is damaged, ends too early or unpacks to more bytes than the limit.
Bytes Gunzip(ByteView packed, std::size_t limit = MaxUnpackedSize);

/// Unpacks data that arrives in pieces.
class Unpacker {
public:
    enum class Format { Gzip, Deflate };

    explicit Unpacker(Format format, std::size_t limit = MaxUnpackedSize);

    /// What the next piece unpacks to. Throws a CryptoError for damaged data, and beyond the limit.
    Bytes Add(ByteView piece);
    /// Throws a CryptoError when something is still missing. Nothing at all is complete too.
    void Finish() const;

private:
    std::unique_ptr<z_stream_s, void (*)(z_stream_s*)> stream;
    Format format;
    /// How many bytes may still come out.
    std::size_t room;
    bool isStarted = false, isComplete = true;

    void Start(std::uint8_t firstByte);
};

} // namespace Zorvan
