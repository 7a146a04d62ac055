/*
 * Stores records as JSON text that can be encrypted with DES. Load reverses the steps: it reads
 * the file, decrypts the text and fills the target, and reports failure by returning false.
 */
#include "service/common/JsonUtil.h"

#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "service/common/CryptUtil.h"
#include "service/common/FileUtil.h"

namespace DuveRed::Util {

namespace {

bool IsThere(const std::string& content, const std::string& filePath) {
    // Text made only of white space counts as empty. Load applies this check twice, to the file's
    // text through ReadText and to the decrypted text.
    const bool isBlank = Zorvan::Trim(content).empty();
    if (isBlank) Zorvan::Log::Error("File content is empty:", filePath);
    return !isBlank;
}

} // namespace

std::string JsonUtil::Write(Zorvan::JsonSource data) { return Zorvan::WriteJson(data, {.isIndented = true}); }

std::string JsonUtil::Encrypt(const std::string& text, const std::string& secret) {
    return CryptUtil::EncryptDES(text, secret);
}

void JsonUtil::WriteText(const std::string& text, const std::string& filePath) { FileUtil::WriteFile(filePath, text); }

std::string JsonUtil::ReadText(const std::string& filePath) {
    std::string text = FileUtil::ReadFile(filePath);
    return IsThere(text, filePath) ? text : "";
}

bool JsonUtil::Load(Zorvan::JsonTarget into, const std::string& filePath, const std::string& secret) {
    try {
        const std::string text = ReadText(filePath);
        // ReadText has already logged the blank file, so no second message is needed.
        if (text.empty()) return false;
        const std::string plain = CryptUtil::DecryptDES(text, secret);
        if (!IsThere(plain, filePath)) return false;
        Zorvan::ReadJson(plain, into, {.ignoresCase = true});
        return true;
    } catch (const Zorvan::FileError&) {
        // A FileError, such as for a missing file, gives false without a log entry. Other
        // exceptions are logged below.
        return false;
    } catch (const std::exception& error) {
        Zorvan::Log::Error(filePath, ": ", error.what());
        return false;
    }
}

} // namespace DuveRed::Util
