#pragma once

#include <array>

#include "engine/crypto/Bytes.h"

namespace Zorvan {

/// The 8 bytes of a DES key or initialization vector.
using DesBlock = std::array<std::uint8_t, 8>;

/// Returns the first 8 characters of a text, padded with zeros. Characters that are not ASCII become '?'.
DesBlock ToDesBlock(std::string_view text);

/// Encrypts data with DES in CBC mode and PKCS#7 padding. Used for the packaged configuration files. The encryption
/// hides them but does not protect them. Throws a CryptoError if the key is weak.
Bytes DesEncrypt(ByteView plain, const DesBlock& key, const DesBlock& vector);
/// Decrypts data from DesEncrypt. Throws a CryptoError if the key is weak or wrong, or if the data is damaged.
Bytes DesDecrypt(ByteView encrypted, const DesBlock& key, const DesBlock& vector);

} // namespace Zorvan
