// Writes the packaged configuration files of the service layer from a readable one.

#include <filesystem>
#include <iostream>

#include "engine/core/Data.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "service/common/CommonConfig.h"
#include "service/common/CommonConfigManager.h"
#include "service/common/Crypt.h"
#include "service/common/CryptUtil.h"
#include "service/common/CurrentBundleVersion.h"
#include "service/config/SdkConfigManager.h"
#include "service/realname/rules/RealNameConfigManager.h"

using namespace Zorvan;
using DuveRed::Config::GameConfig;
using DuveRed::Config::SdkConfigManager;
using DuveRed::Util::CryptUtil;
using OstraCommon::Config::CommonConfigManager;
using OstraCommon::Config::CurrentBundleVersion;
using Quorlimend::Common::CommonConfig;
using Quorlimend::RealName::OstraRealNameConfigData;
using Quorlimend::RealName::RealNameConfig;
using Quorlimend::RealName::RealNameConfigManager;
using Quorlimend::Utils::DESCrypt;

namespace {

/// Throws for the first member, at any depth, that was given but did not survive reading and writing the record.
void CheckMembers(const std::string& file, const Data& given, const Data& known, const std::string& name) {
    // Members that the record does not know are absent from the known side after the round trip.
    // The walk goes on inside each member under its own name, so that a message names the record
    // closest to the mistake.
    for (const auto& [member, value] : given.GetMembers()) {
        // A null passes even if the record has no such member.
        if (value.IsNone()) continue;
        if (!known.Find(member))
            throw std::runtime_error(
                Concat(file, ":", value.GetLine(), ": there is no \"", member, "\" in \"", name, "\""));
        CheckMembers(file, value, known[member], member);
    }
    // Items are compared in pairs up to the end of the shorter list, under the name of their list.
    for (std::size_t i = 0; i < std::min(given.GetItems().size(), known.GetItems().size()); ++i)
        CheckMembers(file, given.GetItems()[i], known.GetItems()[i], name);
}

/// Returns the JSON text that the game will read a record from. A member that the record does not have is a mistake.
template<class Record> std::string Pack(const std::string& file, const Data& source, const std::string& name) {
    const auto fail = [&](int line, const std::string& problem) {
        throw std::runtime_error(Concat(file, ":", line, ": ", problem));
    };
    const Data& given = source[name];
    // The line is that of the surrounding data, since the record itself may not be there to point
    // to.
    if (!given.IsRecord()) fail(source.GetLine(), "expected a record \"" + name + "\"");
    std::string text;
    try {
        // Reading into the record and writing it again drops members that it does not know, which
        // CheckMembers then notices, and may add some that were not given, which PackRules looks
        // for.
        text = ToJson(FromJson<Record>(given.ToJson()), {.isIndented = true});
    } catch (const JsonError& error) {
        // This always throws, so the text is filled from here on.
        fail(given.GetLine(), name + "." + error.what());
    }
    CheckMembers(file, given, Data::Parse(text), name);
    return text;
}

/// Packs the identity rules of all channels. A rule that is left out is a mistake, since the game would not fill in its
/// built-in value.
std::string PackRules(const std::string& file) {
    const Data source = Data::ParseFile(file);
    const Data& channels = source["Channel2RealNameConfig"];
    OstraRealNameConfigData shipped;
    for (const auto& [channel, given] : channels.GetMembers()) {
        const std::string text = Pack<RealNameConfig>(file, channels, channel);
        const Data complete = Data::Parse(text);
        // The opposite of CheckMembers: it looks for members of the record that were not given.
        // Only the rules themselves are covered, not what lies inside them.
        for (const auto& [rule, value] : complete.GetMembers())
            if (!given.Find(rule))
                throw std::runtime_error(Concat(file, ":", given.GetLine(), ": expected \"", rule, "\""));
        // The size before the push is the position of the new entry: 0 for the first channel, 1
        // for the second. After the push it would be one too high.
        shipped.Channel2OstraRealNameConfigIndex[channel] = static_cast<int>(shipped.OstraRealNameConfigs.size());
        shipped.OstraRealNameConfigs.push_back({FromJson<std::shared_ptr<RealNameConfig>>(text)});
    }
    if (shipped.OstraRealNameConfigs.empty()) throw std::runtime_error(file + ": expected the rules of a channel");
    return ToJson(shipped);
}

void Write(const std::string& file) {
    const Data source = Data::ParseFile(file);
    // All four texts are made before the first file is written, so a mistake in either source file
    // leaves the assets as they were.
    const std::string config = Pack<CommonConfig>(file, source, "config");
    const std::string version = Pack<CurrentBundleVersion>(file, source, "bundleVersion");
    const std::string distribution = Pack<GameConfig>(file, source, "game");
    // The rules lie beside the given file: conf/a.json leads to conf/rules.json.
    const std::string rules = PackRules(std::filesystem::path(file).replace_filename("rules.json"));
    Files::Write(RealNameConfigManager::GetRealNamePath(), RealNameConfigManager::Encrypt(rules));
    Files::Write(CommonConfigManager::GetChannelNamePath(),
                 DESCrypt::GetInstance().Encrypt(config, CommonConfigManager::GetSecretKey()));
    Files::Write(CurrentBundleVersion::GetPath(), version + "\n");
    Files::Write(SdkConfigManager::GetGameConfigPath(),
                 CryptUtil::EncryptDES(distribution, SdkConfigManager::GetSecretKey()));
}

} // namespace

int main(int count, char** arguments) {
    // The program's own name is counted, so 3 means two arguments. The exit code is 2 for wrong
    // usage, 1 for a failure and 0 for success.
    if (count != 3) {
        std::cerr << "usage: write_config CONFIG.json ASSETS\n"
                     "Writes the packaged configuration files into the assets folder of the game.\n";
        return 2;
    }
    // Comes before Write, whose target paths lie in this folder.
    Folders::SetAssets(arguments[2]);
    try {
        Write(arguments[1]);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
        return 1;
    }
}
