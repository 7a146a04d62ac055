#pragma once

#include <stdexcept>
#include <string>

#include "service/common/Singleton.h"

namespace Quorlimend::Utils {

/// Thrown if a text can't be decrypted, since it is damaged or was encrypted with another key.
class DecryptError : public std::runtime_error {
public:
    DecryptError() : std::runtime_error("密钥错误,数据包解密失败.") {}
};

/// The interface of classes that encrypt and decrypt texts.
class ICrypt {
public:
    virtual ~ICrypt() = default;
    virtual std::string Encrypt(const std::string& content, const std::string& password,
                                const std::string& password2 = "") = 0;
    virtual std::string Decrypt(const std::string& content, const std::string& password,
                                const std::string& password2 = "") = 0;
};

/// Encrypts texts with DES in CBC mode and writes them as Base64. The key is the start of the password (up to 8
/// characters), and the initialisation vector is the start of password2.
///
/// If Decrypt fails, it logs an error and throws a DecryptError.
class DESCrypt final : public Common::Singleton<DESCrypt>, public ICrypt {
public:
    std::string Encrypt(const std::string& cleartext, const std::string& password,
                        const std::string& password2 = "") override;
    std::string Decrypt(const std::string& ciphertext, const std::string& password,
                        const std::string& password2 = "") override;
};

/// Encrypts texts with RSA and writes them as Base64. Keys are in the XML format of web signatures. password2 has no
/// effect. The game never uses this class.
class RSACrypt final : public Common::Singleton<RSACrypt>, public ICrypt {
public:
    std::string Encrypt(const std::string& content, const std::string& xmlPublicKey,
                        const std::string& password2 = "") override;
    std::string Decrypt(const std::string& content, const std::string& xmlPrivateKey,
                        const std::string& password2 = "") override;
};

/// Scrambles ASCII texts with a password. Scrambling a text twice with the same password restores it. password2 has no
/// effect.
class XORCrypt final : public Common::Singleton<XORCrypt>, public ICrypt {
public:
    std::string Encrypt(const std::string& clearText, const std::string& password,
                        const std::string& password2 = "") override;
    std::string Decrypt(const std::string& cypherText, const std::string& password,
                        const std::string& password2 = "") override;
};

} // namespace Quorlimend::Utils
