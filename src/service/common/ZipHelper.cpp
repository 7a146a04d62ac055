/*
 * Packs and unpacks gzip data: ZipHelper passes each call to the IZip it holds, once IsThere has
 * found one, and Gzip hands the bytes to the engine.
 */
#include "service/common/ZipHelper.h"

#include "engine/crypto/Gzip.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Utils {

using Zorvan::Bytes;
using Zorvan::ByteView;

std::optional<Bytes> Gzip::Compress(const Bytes& data) { return Zorvan::Gzip(data); }

std::optional<Bytes> Gzip::Decompress(const Bytes& data) { return Zorvan::Gunzip(data); }

std::optional<Bytes> Gzip::Decompress(const Bytes& data, std::size_t index, std::size_t count) {
    // Comparing count with the bytes left after index avoids an overflow of index + count. With 10
    // bytes and index 4, a count of 6 passes and 7 throws.
    if (index > data.size() || count > data.size() - index)
        throw std::out_of_range("the part to unpack lies outside the data");
    return Zorvan::Gunzip(ByteView(data).subspan(index, count));
}

std::optional<Bytes> ZipHelper::Compress(const Bytes& data) { return IsThere() ? zip->Compress(data) : std::nullopt; }

std::optional<Bytes> ZipHelper::Decompress(const Bytes& data) {
    return IsThere() ? zip->Decompress(data) : std::nullopt;
}

std::optional<Bytes> ZipHelper::Decompress(const Bytes& data, std::size_t index, std::size_t count) {
    return IsThere() ? zip->Decompress(data, index, count) : std::nullopt;
}

bool ZipHelper::IsThere() const {
    if (!zip) Quorlimend::Log::LogHelper::GetInstance().LogError("Compress fail, zip is null");
    return zip != nullptr;
}

} // namespace Quorlimend::Utils
