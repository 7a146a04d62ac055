/*
 * Finds the encrypted configuration file, decrypts it, parses it and keeps the resulting tree for
 * later calls. GetPrivacySwitch asks GetGameConfigJObject for the tree, which calls LoadGameConfig
 * while none is held. The tree is shared by all callers until the services are reset or the file
 * is loaded again.
 */
#include "service/config/GameConfigParse.h"

#include "engine/core/Data.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "service/common/CryptUtil.h"
#include "service/common/ServiceReset.h"
#include "service/config/SdkConfigManager.h"

namespace DuveRed::Config {

using Zorvan::Data;
using Zorvan::Folders;
using Zorvan::Log;

namespace {

std::optional<Data> parsedTree;
// After a reset, the next GetGameConfigJObject reads the file again. Pointers it returned earlier
// are no longer valid then.
ZORVAN_AT_START(Zorvan::ServiceReset::Add([] { parsedTree.reset(); }));

} // namespace

void GameConfigParse::LoadGameConfig() {
    // The order sets the priority: abo.bytes is tried only if the first file is unreadable or
    // empty.
    for (const std::string& path : {SdkConfigManager::GetGameConfigPath(), Folders::GetAssets() + "/abo.bytes"}) {
        if (!CheckFileExist(path)) continue;
        // If decrypting or parsing throws, the assignment doesn't happen and an earlier tree stays
        // in place.
        parsedTree = Data::Parse(Decrypt(ReadFile(path)));
        return;
    }
    Log::Warning("在V2和V1的配置路径下都未读取到配置,请确认项目组是否接入duvered");
}

const Data* GameConfigParse::GetGameConfigJObject() {
    // Without a file nothing is remembered, so each call searches again and logs the warning
    // again.
    if (!parsedTree) LoadGameConfig();
    return parsedTree ? &*parsedTree : nullptr;
}

bool GameConfigParse::GetPrivacySwitch() {
    const Data* tree = GetGameConfigJObject();
    if (!tree) {
        Log::Info("V2和V1的配置不存在");
        return false;
    }
    const Data& value = (*tree)["distro"]["additionalRules"]["showPrivacyPolicy"];
    if (value.IsNone() || value.IsBool()) return value.AsBool();
    // Accepts the switch as text too, ignoring case and surrounding spaces: " True " becomes
    // "true", while "yes" throws.
    const std::string text = Zorvan::ToLower(Zorvan::Trim(value.AsText()));
    if (text != "true" && text != "false")
        throw Zorvan::DataError("distro.additionalRules.showPrivacyPolicy: expected true or false", value.GetLine());
    return text == "true";
}

std::string GameConfigParse::ReadFile(const std::string& path) {
    try {
        return Zorvan::Files::ReadText(path);
    } catch (const Zorvan::FileError& error) {
        if (!Folders::Contains(Folders::GetAssets(), path)) throw;
        Log::Error("读取：streamingAssetsPath路径下的文件错误，path:", path, " ", error.code().message());
        return "";
    }
}

bool GameConfigParse::CheckFileExist(const std::string& path) {
    try {
        // Reads the whole file, so a file that exists but can't be opened counts as missing.
        return !Zorvan::Files::ReadText(path).empty();
    } catch (const Zorvan::FileError&) {
        return false;
    }
}

std::string GameConfigParse::Decrypt(const std::string& ciphertext) {
    // Empty text skips the cipher and stays empty.
    return ciphertext.empty() ? "" : Util::CryptUtil::DecryptDES(ciphertext, SdkConfigManager::GetSecretKey());
}

std::string GameConfigParse::DecryptXor(const std::string& cypherText, const std::string& password) {
    return Util::CryptUtil::DecryptXor(cypherText, password);
}

} // namespace DuveRed::Config
