#pragma once

#include <string>

namespace DuveRed::Util {

/// DES as Quorlimend::Utils::DESCrypt does it, with a start vector that stands in the service settings. A text that
/// cannot be decrypted throws a DecryptError.
class EncryptHandler {
public:
    static std::string Encrypt(const std::string& cleartext, const std::string& password);
    static std::string Decrypt(const std::string& ciphertext, const std::string& password);
};

/// Scrambles ASCII texts; doing it again restores them.
class XorCrypt {
public:
    static std::string Decrypt(const std::string& cypherText, const std::string& password);
};

/// The way to both for whoever reads packaged files.
class CryptUtil {
public:
    static std::string EncryptDES(const std::string& cleartext, const std::string& password) {
        return EncryptHandler::Encrypt(cleartext, password);
    }
    static std::string DecryptDES(const std::string& cyphertext, const std::string& password) {
        return EncryptHandler::Decrypt(cyphertext, password);
    }
    static std::string DecryptXor(const std::string& cyphertext, const std::string& password) {
        return XorCrypt::Decrypt(cyphertext, password);
    }
};

} // namespace DuveRed::Util
