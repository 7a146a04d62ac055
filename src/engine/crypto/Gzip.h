#pragma once

#include <memory>

#include "engine/crypto/Bytes.h"

struct z_stream_s;

namespace Zorvan {

Bytes Gzip(ByteView data);
/// Throws a CryptoError for data that is damaged or ends too early.
Bytes Gunzip(ByteView packed);

/// Unpacks data that arrives in pieces.
class Unpacker {
public:
    enum class Format { Gzip, Deflate };

    explicit Unpacker(Format format);

    /// What the next piece unpacks to. Throws a CryptoError for damaged data.
    Bytes Add(ByteView piece);
    /// Throws a CryptoError when something is still missing. Nothing at all is complete too.
    void Finish() const;

private:
    std::unique_ptr<z_stream_s, void (*)(z_stream_s*)> stream;
    Format format;
    bool isStarted = false, isComplete = true;

    void Start(std::uint8_t firstByte);
};

} // namespace Zorvan
