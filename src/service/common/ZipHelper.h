#pragma once

#include <cstddef>
#include <memory>
#include <optional>

#include "engine/crypto/Bytes.h"
#include "service/common/Inject.h"
#include "service/common/Singleton.h"

namespace Quorlimend::Utils {

/// The interface for compressing data. Decompress throws if the data is damaged.
class IZip {
public:
    virtual ~IZip() = default;
    virtual std::optional<Zorvan::Bytes> Compress(const Zorvan::Bytes& data) = 0;
    virtual std::optional<Zorvan::Bytes> Decompress(const Zorvan::Bytes& data) = 0;
    virtual std::optional<Zorvan::Bytes> Decompress(const Zorvan::Bytes& data, std::size_t index,
                                                    std::size_t count) = 0;
};

/// Compresses and decompresses data in the gzip format.
class Gzip final : public IZip {
public:
    std::optional<Zorvan::Bytes> Compress(const Zorvan::Bytes& data) override;
    std::optional<Zorvan::Bytes> Decompress(const Zorvan::Bytes& data) override;
    std::optional<Zorvan::Bytes> Decompress(const Zorvan::Bytes& data, std::size_t index, std::size_t count) override;
};

/// Compresses data with gzip, unless Inject has installed another IZip. If Inject has installed null, each call logs an
/// error and returns nothing.
class ZipHelper final : public Common::Singleton<ZipHelper>, public IZip, public Common::Inject<std::shared_ptr<IZip>> {
public:
    void Inject(std::shared_ptr<IZip> t) override { zip = std::move(t); }
    std::optional<Zorvan::Bytes> Compress(const Zorvan::Bytes& data) override;
    std::optional<Zorvan::Bytes> Decompress(const Zorvan::Bytes& data) override;
    std::optional<Zorvan::Bytes> Decompress(const Zorvan::Bytes& data, std::size_t index, std::size_t count) override;

private:
    std::shared_ptr<IZip> zip = std::make_shared<Gzip>();

    bool IsThere() const;
};

} // namespace Quorlimend::Utils
