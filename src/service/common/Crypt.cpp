#include "service/common/Crypt.h"

#include "engine/crypto/Des.h"
#include "engine/crypto/Rsa.h"
#include "engine/crypto/Scramble.h"
#include "service/common/LogHelper.h"

namespace Quorlimend::Utils {

using namespace Zorvan;

std::string DESCrypt::Encrypt(const std::string& cleartext, const std::string& password, const std::string& password2) {
    return ToBase64(DesEncrypt(AsBytes(cleartext), ToDesBlock(password), ToDesBlock(password2)));
}

std::string DESCrypt::Decrypt(const std::string& ciphertext, const std::string& password,
                              const std::string& password2) {
    try {
        return ToText(DesDecrypt(FromBase64(ciphertext), ToDesBlock(password), ToDesBlock(password2)));
    } catch (const CryptoError& error) {
        Log::LogHelper::GetInstance().LogError(std::string("Decrypt err ") + error.what());
        throw DecryptError();
    }
}

std::string RSACrypt::Encrypt(const std::string& content, const std::string& xmlPublicKey, const std::string&) {
    return ToBase64(RsaKey::FromXml(xmlPublicKey).Encrypt(AsBytes(content)));
}

std::string RSACrypt::Decrypt(const std::string& content, const std::string& xmlPrivateKey, const std::string&) {
    return ToText(RsaKey::FromXml(xmlPrivateKey).Decrypt(FromBase64(content)));
}

std::string XORCrypt::Encrypt(const std::string& clearText, const std::string& password, const std::string&) {
    return ToText(Scramble(AsBytes(clearText), password));
}

std::string XORCrypt::Decrypt(const std::string& cypherText, const std::string& password, const std::string&) {
    return Encrypt(cypherText, password);
}

} // namespace Quorlimend::Utils
