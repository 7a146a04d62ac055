#pragma once

#include <string>

namespace DuveRed::Util {

/// Encrypts texts like Quorlimend::Utils::DESCrypt, with an initialisation vector from the service settings. Throws a
/// DecryptError if a text can't be decrypted.
class EncryptHandler {
public:
    static std::string Encrypt(const std::string& cleartext, const std::string& password);
    static std::string Decrypt(const std::string& ciphertext, const std::string& password);
};

/// Scrambles ASCII texts with a password. Scrambling a text twice with the same password restores it.
class XorCrypt {
public:
    static std::string Decrypt(const std::string& cypherText, const std::string& password);
};

/// Encrypts and decrypts the texts of configuration files that come with the game.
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
