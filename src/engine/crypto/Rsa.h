#pragma once

#include <memory>

#include "engine/crypto/Bytes.h"

struct evp_pkey_st;

namespace Zorvan {

/// An RSA key, used with PKCS#1 v1.5 padding. Everything throws a CryptoError when the key or the data does not fit.
class RsaKey {
public:
    /// Reads the RSAKeyValue element of XML signatures: Modulus and Exponent for a public key, and also P, Q, DP, DQ,
    /// InverseQ and D for a private one.
    static RsaKey FromXml(std::string_view xml);

    Bytes Encrypt(ByteView plain) const;
    /// Needs a private key.
    Bytes Decrypt(ByteView encrypted) const;

private:
    std::shared_ptr<evp_pkey_st> key;
    bool isPrivate;

    RsaKey(std::shared_ptr<evp_pkey_st> key, bool isPrivate) : key(std::move(key)), isPrivate(isPrivate) {}
};

} // namespace Zorvan
