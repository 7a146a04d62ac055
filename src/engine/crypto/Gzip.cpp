#include "engine/crypto/Gzip.h"

#include <zlib.h>

namespace Zorvan {

namespace {

/// Values for the parameter `windowBits` of zlib. 15 means the largest window. If 16 is added, the data has a gzip
/// header. If the value is negative, the data has no header.
constexpr int GzipForm = 15 + 16, ZlibForm = 15, BareForm = -15;

} // namespace

Bytes Gzip(ByteView data) {
    z_stream stream{};
    deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, GzipForm, 8, Z_DEFAULT_STRATEGY);
    Bytes packed(deflateBound(&stream, static_cast<uLong>(data.size())));
    stream.next_in = const_cast<Bytef*>(data.data());
    stream.avail_in = static_cast<uInt>(data.size());
    stream.next_out = packed.data();
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

Bytes Gunzip(ByteView packed, std::size_t limit) {
    Unpacker unpacker(Unpacker::Format::Gzip, limit);
    Bytes data = unpacker.Add(packed);
    if (packed.empty()) throw CryptoError("there is no packed data");
    unpacker.Finish();
    return data;
}

Unpacker::Unpacker(Format format, std::size_t limit)
    : stream(new z_stream{},
             [](z_stream* stream) {
                 inflateEnd(stream);
                 delete stream;
             }),
      format(format), room(limit) {}

void Unpacker::Start(std::uint8_t firstByte) {
    // Some servers omit the header of deflate data. If there is a header, the lower half of its first byte is this
    // number.
    constexpr std::uint8_t zlibMethod = 8;
    const bool hasHeader = (firstByte & 15) == zlibMethod;
    inflateInit2(stream.get(), format == Format::Gzip ? GzipForm : hasHeader ? ZlibForm : BareForm);
    isStarted = true;
}

Bytes Unpacker::Add(ByteView piece) {
    Bytes data;
    if (piece.empty()) return data;
    if (!isStarted) Start(piece.front());
    stream->next_in = const_cast<Bytef*>(piece.data());
    stream->avail_in = static_cast<uInt>(piece.size());
    std::array<std::uint8_t, 16384> buffer;
    do {
        // The data can consist of several packed streams in a row.
        if (isComplete && stream->total_in > 0) inflateReset(stream.get());
        stream->next_out = buffer.data();
        stream->avail_out = buffer.size();
        const int state = inflate(stream.get(), Z_NO_FLUSH);
        const std::size_t size = buffer.size() - stream->avail_out;
        if (size > room) throw CryptoError("the packed data is too large");
        room -= size;
        data.insert(data.end(), buffer.data(), stream->next_out);
        isComplete = state == Z_STREAM_END;
        if (state != Z_OK && state != Z_STREAM_END && state != Z_BUF_ERROR) {
            throw CryptoError("the packed data is damaged");
        }
    } while (stream->avail_in > 0 || (stream->avail_out == 0 && !isComplete));
    return data;
}

void Unpacker::Finish() const {
    if (!isComplete) throw CryptoError("the packed data ends too early");
}

} // namespace Zorvan
