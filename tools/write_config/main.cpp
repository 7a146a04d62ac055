// Writes the packaged configuration files of the service layer from a readable one.

#include <iostream>

#include "engine/core/Data.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "service/common/CommonConfig.h"
#include "service/common/CommonConfigManager.h"
#include "service/common/Crypt.h"
#include "service/common/CurrentBundleVersion.h"

using namespace Zorvan;
using OstraCommon::Config::CommonConfigManager;
using OstraCommon::Config::CurrentBundleVersion;
using Quorlimend::Common::CommonConfig;
using Quorlimend::Utils::DESCrypt;

namespace {

/// The JSON text that the game will read a record from. A member that the record does not have is a mistake.
template<class Record> std::string Pack(const std::string& file, const Data& source, const std::string& name) {
    const auto fail = [&](int line, const std::string& problem) {
        throw std::runtime_error(Concat(file, ":", line, ": ", problem));
    };
    const Data& given = source[name];
    if (!given.IsRecord()) fail(source.GetLine(), "expected a record \"" + name + "\"");
    std::string text;
    try {
        text = ToJson(FromJson<Record>(given.ToJson()), {.isIndented = true});
    } catch (const JsonError& error) {
        fail(given.GetLine(), name + "." + error.what());
    }
    const Data known = Data::Parse(text);
    for (const auto& [member, value] : given.GetMembers())
        if (!known.Find(member)) fail(value.GetLine(), "there is no \"" + member + "\" in \"" + name + "\"");
    return text;
}

void Write(const std::string& file) {
    const Data source = Data::ParseFile(file);
    const std::string config = Pack<CommonConfig>(file, source, "config");
    const std::string version = Pack<CurrentBundleVersion>(file, source, "bundleVersion");
    Files::Write(CommonConfigManager::GetChannelNamePath(),
                 DESCrypt::GetInstance().Encrypt(config, CommonConfigManager::GetSecretKey()));
    Files::Write(CurrentBundleVersion::GetPath(), version + "\n");
}

} // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::cerr << "usage: write_config CONFIG.json ASSETS\n"
                     "Writes cmjax.bytes and bundleVersionData.txt into the assets folder of the game.\n";
        return 2;
    }
    Folders::SetAssets(arguments[2]);
    try {
        Write(arguments[1]);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
