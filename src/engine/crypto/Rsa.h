#pragma once

#include <memory>

#include "engine/crypto/Bytes.h"

struct evp_pkey_st;

namespace Zorvan {

/// An RSA key, which is used with PKCS#1 v1.5 padding. All functions throw a CryptoError if the key or the data is
/// invalid.
class RsaKey {
public:
    /// Reads a key from the element RSAKeyValue of an XML signature. A public key has the elements Modulus and
    /// Exponent. A private key also has P, Q, DP, DQ, InverseQ and D.
    static RsaKey FromXml(std::string_view xml);

    Bytes Encrypt(ByteView plain) const;
    /// Decrypts data. This needs a private key.
    Bytes Decrypt(ByteView encrypted) const;

private:
    std::shared_ptr<evp_pkey_st> key;
    bool isPrivate;

    RsaKey(std::shared_ptr<evp_pkey_st> key, bool isPrivate) : key(std::move(key)), isPrivate(isPrivate) {}
};

} // namespace Zorvan
