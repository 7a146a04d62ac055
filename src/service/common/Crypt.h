#pragma once

#include <stdexcept>
#include <string>

#include "service/common/Singleton.h"

namespace Quorlimend::Utils {

/// A text that was damaged, or encrypted with another key.
class DecryptError : public std::runtime_error {
public:
    DecryptError() : std::runtime_error("密钥错误,数据包解密失败.") {}
};

/// Turns texts into unreadable ones and back.
class ICrypt {
public:
    virtual ~ICrypt() = default;
    virtual std::string Encrypt(const std::string& content, const std::string& password,
                                const std::string& password2 = "") = 0;
    virtual std::string Decrypt(const std::string& content, const std::string& password,
                                const std::string& password2 = "") = 0;
};

/// DES in CBC mode, written as Base64: the form of the packaged configuration files. The first 8 characters of the
/// password are the key, those of the second one the start vector. A text that cannot be decrypted is logged and throws
/// a DecryptError.
class DESCrypt final : public Common::Singleton<DESCrypt>, public ICrypt {
public:
    std::string Encrypt(const std::string& cleartext, const std::string& password,
                        const std::string& password2 = "") override;
    std::string Decrypt(const std::string& ciphertext, const std::string& password,
                        const std::string& password2 = "") override;
};

/// RSA with keys in the XML form of web signatures, written as Base64. The second password has no meaning.
class RSACrypt final : public Common::Singleton<RSACrypt>, public ICrypt {
public:
    std::string Encrypt(const std::string& content, const std::string& xmlPublicKey,
                        const std::string& password2 = "") override;
    std::string Decrypt(const std::string& content, const std::string& xmlPrivateKey,
                        const std::string& password2 = "") override;
};

/// Scrambles ASCII texts; doing it again restores them. The second password has no meaning.
class XORCrypt final : public Common::Singleton<XORCrypt>, public ICrypt {
public:
    std::string Encrypt(const std::string& clearText, const std::string& password,
                        const std::string& password2 = "") override;
    std::string Decrypt(const std::string& cypherText, const std::string& password,
                        const std::string& password2 = "") override;
};

} // namespace Quorlimend::Utils
