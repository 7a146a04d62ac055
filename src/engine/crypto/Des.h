#pragma once

#include <array>

#include "engine/crypto/Bytes.h"

namespace Zorvan {

/// The 8 bytes of a DES key or start vector.
using DesBlock = std::array<std::uint8_t, 8>;

/// The block that a text stands for: its first 8 characters, filled up with zeros; what is not ASCII counts as '?'.
DesBlock ToDesBlock(std::string_view text);

/// DES in CBC mode with PKCS#7 padding, for the packaged configuration files. It hides them from a casual look and is
/// no protection. Both throw a CryptoError for a weak key, decryption also for data that was encrypted in another way.
Bytes DesEncrypt(ByteView plain, const DesBlock& key, const DesBlock& vector);
Bytes DesDecrypt(ByteView encrypted, const DesBlock& key, const DesBlock& vector);

} // namespace Zorvan
