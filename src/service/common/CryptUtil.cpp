#include "service/common/CryptUtil.h"

#include "engine/crypto/Des.h"
#include "service/common/Crypt.h"
#include "service/common/ServiceSettings.h"

namespace DuveRed::Util {

using namespace Zorvan;

namespace {
DesBlock GetVector() { return ToDesBlock(ServiceSettings::GetKey("fileVector")); }
} // namespace

std::string EncryptHandler::Encrypt(const std::string& cleartext, const std::string& password) {
    return ToBase64(DesEncrypt(AsBytes(cleartext), ToDesBlock(password), GetVector()));
}

std::string EncryptHandler::Decrypt(const std::string& ciphertext, const std::string& password) {
    try {
        return ToText(DesDecrypt(FromBase64(ciphertext), ToDesBlock(password), GetVector()));
    } catch (const CryptoError&) {
        throw Quorlimend::Utils::DecryptError();
    }
}

std::string XorCrypt::Decrypt(const std::string& cypherText, const std::string& password) {
    return Quorlimend::Utils::XORCrypt::GetInstance().Decrypt(cypherText, password);
}

} // namespace DuveRed::Util
