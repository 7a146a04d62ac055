#include <gmock/gmock.h>

#include "LogCapture.h"
#include "ServiceFolders.h"
#include "engine/storage/Files.h"
#include "engine/storage/JsonShape.h"
#include "service/common/Crypt.h"
#include "service/common/CryptUtil.h"
#include "service/common/JsonUtil.h"
#include "service/config/GameConfigParse.h"
#include "service/config/SdkConfigManager.h"

namespace DuveRed::Config {
namespace {

using testing::HasSubstr;
using Util::JsonUtil;
using Zorvan::Files;

class GameConfigTest : public testing::Test {
protected:
    void Pack(const std::string& name, const std::string& json) const {
        Files::Write(folders.GetAsset(name), Util::CryptUtil::EncryptDES(json, SdkConfigManager::GetSecretKey()));
    }
    /// Returns what the tool printed, which is nothing when it succeeded.
    std::string RunWriteConfig(const std::string& source) const {
        const std::string output = folders.GetAsset("output.txt");
        const std::string command =
            "'" ZORVAN_WRITE_CONFIG "' '" + source + "' '" + folders.GetAsset("") + "' 2>'" + output + "'";
        const bool hasFailed = std::system(command.c_str()) != 0;
        EXPECT_EQ(hasFailed, !Files::ReadText(output).empty());
        return Files::ReadText(output);
    }

    Zorvan::ServiceFolders folders;
    const std::string file = folders.GetAsset("distroConfig.bytes");
    const std::string shippedSource = ZORVAN_ASSETS "/../tools/write_config/config.json";
    Zorvan::LogCapture log;
};

TEST_F(GameConfigTest, WhatTheToolWritesIsShippedAndBothReadersReadIt) {
    std::filesystem::remove(file);
    ASSERT_EQ(RunWriteConfig(shippedSource), "");
    EXPECT_EQ(Files::ReadText(file), Files::ReadText(ZORVAN_ASSETS "/distroConfig.bytes")) << "run write_config";

    const auto config = SdkConfigManager::GetGameConfig();
    ASSERT_TRUE(config);
    EXPECT_EQ(config->Id, "zorvan");
    EXPECT_EQ(config->GetAllGrantTypeKey(), std::vector{UniversalSdkType::Email});
    const auto password = GrantTypesExtension::GetPasswordAuth(config->Distro.GrantTypes);
    ASSERT_TRUE(password && password->AllowRegister);
    EXPECT_FALSE(password->AllowRegister->Disabled);
    EXPECT_EQ(config->Distro.Profiles.value().Phone.value().Editable, EditableKind::Always);
    EXPECT_EQ(config->Distro.ShowPrivacyPolicy, PrivacyPolicyKind::ChinaMainland);
    EXPECT_TRUE(GameConfigParse::GetPrivacySwitch());
    EXPECT_EQ(log.GetErrors(), "");
}

TEST_F(GameConfigTest, TheToolRefusesAMisspeltMemberAtAnyDepth) {
    const auto source = folders.GetAsset("source");
    std::filesystem::copy(std::filesystem::path(shippedSource).parent_path(), source);
    Files::Write(source + "/config.json", Zorvan::Replace(Files::ReadText(shippedSource), "accountType", "acountType"));
    EXPECT_THAT(RunWriteConfig(source + "/config.json"), HasSubstr(R"(no "acountType" in "allowRegister")"));
}

TEST_F(GameConfigTest, EachGrantTypeLeadsToItsKindOfLogin) {
    const std::pair<const char*, int> cases[] = {
        {R"({"type": "Password"})", 3},
        {R"({"TYPE": "Password", "allowLogin": "phone"})", 2},
        {R"({"type": "Password", "allowLogin": 2})", 3},
        {R"({"type": "Password", "allowLogin": 3})", 0},
        {R"({"type": "password"})", 0},
        {R"({"type": "Guest"})", 11},
        {R"({"type": "Google"})", 8},
        {R"({"type": "google"})", 0},
        {R"({"type": "GooglePlay"})", 16},
        {R"({"type": "Sms"})", 0},
        {R"({"type": "AppleGameCenter"})", 0},
        {R"({"type": "27"})", 27},
        {R"({"type": "7"})", 0},
        {R"({"type": "28"})", 0},
        {R"({"$type": "PasswordAuthGrantType"})", 0},
        {"null", 0},
    };
    for (const auto& [grant, kind] : cases) {
        const auto config =
            JsonUtil::ParseJson<GameConfig>(Zorvan::Concat(R"({"distro": {"grantTypes": [)", grant, "]}}"));
        EXPECT_EQ(static_cast<int>(config.GetDefaultGrantTypeKey()), kind) << grant;
    }
    EXPECT_EQ(GameConfig().GetDefaultGrantTypeKey(), UniversalSdkType::Unknown);
    EXPECT_FALSE(GameConfig().GetAllGrantTypeKey());
}

TEST_F(GameConfigTest, MissingRecordsStayAbsentOrTakeTheirDefaults) {
    const auto distro = JsonUtil::ParseJson<DistroInfo>(R"({"subDistroIds": {}, "profiles": {"email": {}}})");
    EXPECT_FALSE(distro.IsBlendDistro());
    EXPECT_FALSE(distro.AdditionalRules);
    EXPECT_EQ(distro.ShowPrivacyPolicy, PrivacyPolicyKind::None);
    EXPECT_EQ(distro.BuildConfig.targetSdkVersion, 29);
    EXPECT_FALSE(distro.Profiles.value().Phone);
    EXPECT_TRUE(distro.Profiles->LogOut.value().ChannelAllowed);

    const auto agent = JsonUtil::ParseJson<AdAgentConfig>(
        R"({"ostraAgent": 9, "androidAgentInfo": {"androidAgent": 2204}, "ads": [{"adType": 2}]})");
    EXPECT_EQ(agent.GetOstraAgentName(), "GameStoreAdAgent");
    EXPECT_EQ(Zorvan::NameOf(agent.androidAgentInfo.value().androidAgent), "Channel22Ad");
    EXPECT_THAT(JsonUtil::ToJson(agent), HasSubstr(R"("adType": "Banner")"));
}

TEST_F(GameConfigTest, ADamagedFileGivesNoConfigurationUntilItIsMended) {
    for (const std::string text : {"", " \n", "no base 64!", "AAAAAAAAAAA="}) {
        const Zorvan::LogCapture ownLog;
        Files::Write(file, text);
        EXPECT_FALSE(SdkConfigManager::GetGameConfig()) << text;
        EXPECT_THAT(ownLog.GetErrors(), HasSubstr(Zorvan::Trim(text).empty() ? "File content is empty:" : file))
            << text;
    }
    EXPECT_THROW(GameConfigParse::GetPrivacySwitch(), Quorlimend::Utils::DecryptError);
    Pack("distroConfig.bytes", R"({"id": "half", "distro": []})");
    EXPECT_FALSE(SdkConfigManager::GetGameConfig());
    std::filesystem::remove(file);
    EXPECT_THROW(SdkConfigManager::GetGameConfig(), std::invalid_argument);

    Pack("distroConfig.bytes", R"({"id": "mended"})");
    EXPECT_EQ(SdkConfigManager::GetGameConfig()->Id, "mended");
}

TEST_F(GameConfigTest, TheTreeReaderFallsBackOnTheEarlierFile) {
    std::filesystem::remove(file);
    EXPECT_FALSE(GameConfigParse::GetPrivacySwitch());
    Pack("abo.bytes", R"({"distro": {"additionalRules": {"showPrivacyPolicy": "TRUE"}}})");
    EXPECT_TRUE(GameConfigParse::GetPrivacySwitch());
    EXPECT_EQ(log.GetErrors(), "");

    Pack("distroConfig.bytes", R"({"distro": {"showPrivacyPolicy": 0, "additionalRules": {}}})");
    GameConfigParse::LoadGameConfig();
    EXPECT_FALSE(GameConfigParse::GetPrivacySwitch());
    Pack("distroConfig.bytes", R"({"distro": {"additionalRules": {"showPrivacyPolicy": 1}}})");
    GameConfigParse::LoadGameConfig();
    EXPECT_THROW(GameConfigParse::GetPrivacySwitch(), Zorvan::DataError);
}

TEST_F(GameConfigTest, TheBuildCacheKeepsTheKnownModules) {
    const std::string cache = folders.GetData() + "/Build/ostra_sdk_configs.json";
    OstraSdkConfig::CacheConfigBeforeBuild();
    EXPECT_EQ(Files::ReadText(cache), "{}");
    Files::Write(cache, R"({"None": {}, "PDNS": {"sdkType": 18, "dependencies": ["dns:1"]}, "99": {}})");
    EXPECT_FALSE(OstraSdkConfig::GetConfig(OstraSdkType::None));
    OstraSdkConfig::CacheConfigBeforeBuild();
    EXPECT_EQ(Zorvan::Data::ParseFile(cache).ToJson(), R"({"PDNS":{"sdkType":18,"dependencies":["dns:1"]}})");
}

TEST_F(GameConfigTest, AFileOfSettingsReplacesWholeMembersAndLeavesTheRest) {
    using Zorvan::ServiceSettings;
    EXPECT_FALSE(ServiceSettings::HasEndpoint());
    const std::string own = folders.GetAsset("own.json");
    Files::Write(own, R"({"endpoint": "https://localhost", "certificates": {"trusted": ["AB"]}})");
    ServiceSettings::LoadOverrides(own);
    EXPECT_TRUE(ServiceSettings::HasEndpoint());
    EXPECT_EQ(ServiceSettings::Get("certificates").ToJson(), R"({"trusted":["AB"]})");
    EXPECT_TRUE(SdkConfigManager::GetGameConfig());

    Files::Write(own, "{\"endpoint\": \"https://localhost\",\n\"endpointport\": 1,\n\"contentServer\": 2}");
    ServiceSettings::LoadOverrides(own);
    ServiceSettings::CheckOverrides(own);
    EXPECT_TRUE(ServiceSettings::HasEndpoint());
    EXPECT_EQ(log.GetText(), own + ":2: there is no setting \"endpointport\"\n" + own +
                                 ":3: expected \"contentServer\" to be a text\n");

    Files::Write(own, "[]");
    EXPECT_THROW(ServiceSettings::LoadOverrides(own), Zorvan::DataError);
    EXPECT_THROW(ServiceSettings::LoadOverrides(own + ".missing"), Zorvan::DataError);
    Files::Write(own, "{\n\"realNameKey\": {\"password\": hunter2}}");
    EXPECT_THAT([&] { ServiceSettings::LoadOverrides(own); },
                testing::ThrowsMessage<Zorvan::DataError>(own + ":2: not valid JSON"));
}

} // namespace
} // namespace DuveRed::Config
