/*
 * Checks how the common configuration reaches the rest of the program and how a device is
 * identified. A test writes an encrypted file to the place the loader reads, runs the loader or
 * CommonAgent::Init, and looks at what the global CommonConfig then holds. Configuration, wrapper
 * and Java state outlive a test, so the fixture clears them. It has to force this, since an
 * unforced SetConfig keeps the configuration that is already set.
 */
#include "service/common/CommonAgent.h"

#include "engine/core/Data.h"
#include "engine/platform/Java.h"
#include "engine/platform/Platform.h"
#include "service/common/CommonConfigManager.h"
#include "service/common/Crypt.h"
#include "service/common/CurrentBundleVersion.h"
#include "service/common/NativeAdapter.h"
#include "service/common/OstraCommonWrapper.h"
#include "service/common/UtilitiesFixture.h"

using namespace Zorvan;
using OstraCommon::Config::CommonConfigManager;
using OstraCommon::Config::CurrentBundleVersion;
using OstraCommon::Config::OstraCommonWrapper;
using OstraCommon::Util::CommonAgent;
using Quorlimend::Common::CommonConfig;
using Quorlimend::Common::CommonWrapper;
using Quorlimend::Services::Core::NativeAdapter;

class CommonSetup : public UtilitiesTest {
protected:
    CommonSetup() { CommonConfig::SetConfig(nullptr, true); }
    ~CommonSetup() override {
        CommonConfig::SetConfig(nullptr, true);
        CommonWrapper::SetWrapper(nullptr, true);
        Java::Reset();
    }
    // Encrypts with the key the loader decrypts with, so the text gets past decryption and the
    // test meets the JSON itself.
    void WriteConfig(const std::string& json) {
        Files::Write(CommonConfigManager::GetChannelNamePath(),
                     Quorlimend::Utils::DESCrypt::GetInstance().Encrypt(json, CommonConfigManager::GetSecretKey()));
    }
};

TEST_F(CommonSetup, RunsOnceAndAgainAfterAFailure) {
    // No file exists yet, so this load leaves no configuration, and Init cannot fall back on one
    // that an earlier test read.
    CommonConfigManager::LoadCommonConfig();
    Files::Write(CommonConfigManager::GetChannelNamePath(), "damaged");
    EXPECT_THROW(CommonAgent::Init(""), Quorlimend::Utils::DecryptError);

    WriteConfig(
        R"({"channelname":"from file","GameName":"game","GameVersion":"old","DefaultLoginIPs":["10.0.0.1:7"]})");
    Files::Write(CurrentBundleVersion::GetPath(), R"({"version":"3.1","bundleVersionCode":31})");
    // The Init that threw does not count as done, so this one runs in full. The version comes from
    // the bundle file: 3.1 replaces the "old" of the configuration.
    CommonAgent::Init("");
    EXPECT_EQ(CommonConfig::GetConfig().GetChannelName(), "from file");
    EXPECT_EQ(CommonConfig::GetConfig().GetGameName(), "game");
    EXPECT_EQ(CommonConfig::GetConfig().GetGameVersion(), "3.1");
    EXPECT_EQ(CommonConfig::GetConfig().GetDefaultLoginIPs(), std::vector<std::string>{"10.0.0.1:7"});

    // Empties the log first, so the check below covers the next Init alone. Once one has
    // succeeded, another neither takes the new channel name nor logs anything.
    TakeServiceLog();
    CommonAgent::Init("another");
    EXPECT_EQ(CommonConfig::GetConfig().GetChannelName(), "from file");
    EXPECT_EQ(TakeServiceLog(), "");

    Files::Write(CommonConfigManager::GetChannelNamePath(), "damaged later");
    EXPECT_THROW(CommonConfigManager::LoadCommonConfig(), Quorlimend::Utils::DecryptError);
    EXPECT_EQ(CommonConfigManager::GetCommonConfig()->GetGameName(), "game") << "the one that was read before stays";
}

TEST_F(CommonSetup, GoesWithoutAConfigurationFile) {
    // A missing file is no error, unlike a damaged one: the load does not throw, and the pointer
    // is null afterwards.
    CommonConfigManager::LoadCommonConfig();
    EXPECT_EQ(CommonConfigManager::GetCommonConfig(), nullptr);
    WriteConfig("null");
    EXPECT_EQ(CommonConfigManager::GetCommonConfig(), nullptr);
}

TEST_F(CommonSetup, KeepsTheFirstConfiguration) {
    // Both hold the same defaults, so the test compares addresses; equal contents could not tell
    // which of them is in place.
    const auto first = CommonConfig::GetDefaultConfig(), second = CommonConfig::GetDefaultConfig();
    CommonConfig::SetConfig(first, false);
    CommonConfig::SetConfig(second, false);
    EXPECT_EQ(&CommonConfig::GetConfig(), first.get());
    EXPECT_EQ(TakeServiceLog(), "请勿重复设置CommonConfig，如果需要重置配置，请将force参数改为true强制设置\n");
    CommonConfig::SetConfig(second, true);
    EXPECT_EQ(&CommonConfig::GetConfig(), second.get());

    // Forcing null takes the configuration away. The next access still gets a usable default, with
    // an empty game name, and logs a warning.
    CommonConfig::SetConfig(nullptr, true);
    EXPECT_EQ(CommonConfig::GetConfig().GetGameName(), "");
    EXPECT_EQ(TakeServiceLog(),
              "访问CommonConfig的时候没有设置Config，请继承实现CommonConfig并重载对应元素后设置Config，"
              "不然将会使用默认Config\n");
}

// Fails when config.json was edited and the packaged files were not written again. The check walks
// the members of the readable file, so a member that exists only in a packaged file goes
// unnoticed.
TEST_F(CommonSetup, ThePackagedFilesAreThoseOfTheReadableOne) {
    const Data source = Data::ParseFile(std::string(ZORVAN_ASSETS) + "/../tools/write_config/config.json");
    Folders::SetAssets(ZORVAN_ASSETS);
    const std::string text = Files::ReadText(CommonConfigManager::GetChannelNamePath());
    const std::string config =
        Quorlimend::Utils::DESCrypt::GetInstance().Decrypt(text, CommonConfigManager::GetSecretKey());
    for (const auto& [packaged, name] :
         {std::pair(config, "config"), std::pair(Files::ReadText(CurrentBundleVersion::GetPath()), "bundleVersion")}) {
        const Data record = Data::Parse(packaged);
        for (const auto& [member, value] : source[name].GetMembers())
            EXPECT_EQ(record[member].ToJson(), value.ToJson()) << member << ": run write_config";
    }
}

TEST_F(CommonSetup, ADesktopIsKnownByAHashOfItsId) {
    // The platform facts are global, so the test changes a copy and puts the original back at its
    // end.
    const Platform facts = Platform::Get();
    Platform changed = facts;
    changed.deviceId = "machine";
    Platform::Set(changed);
    // MD5 of MD5 of "machine", as Base64.
    const std::string id = "kqgtqqy611SIZSagphZvZQ";
    // An MD5 digest has 16 bytes, which Base64 writes as 24 characters including two padding
    // signs; the id leaves those out and has 22.
    EXPECT_EQ(NativeAdapter::GetUniqueId(), id);
    EXPECT_EQ(OstraCommonWrapper::GetDeviceUniqueIdentifier(), id);
    Platform::Set(facts);
}

TEST_F(CommonSetup, APhoneIsKnownByItsOwnId) {
    // Answers "phone" only if the activity's resolver and the right setting name arrive. Another
    // resolver or name gives "wrong", which fails the comparison further down.
    Java::DefineClass("android.provider.Settings$Secure").Define("getString", [](const JavaArray& arguments) {
        const bool isRight = std::get<JavaRef>(arguments.at(0))->GetClassName() == "Resolver" &&
                             std::get<std::string>(arguments.at(1)) == "android_id";
        return JavaValue(isRight ? "phone" : "wrong");
    });
    // Taken while no activity is set, this is the id that GetUniqueId falls back to. GetAndroidID
    // throws in the same state instead of substituting anything.
    const std::string substitute = NativeAdapter::GetDeviceUniqueIdentifier();
    EXPECT_THROW(NativeAdapter::GetAndroidID(), JavaError);
    EXPECT_EQ(NativeAdapter::GetUniqueId(), substitute) << "there is no activity";
    auto activity = std::make_shared<JavaObject>("Activity");
    Java::SetActivity(activity);
    EXPECT_EQ(NativeAdapter::GetUniqueId(), substitute) << "the activity has no resolver";
    activity->Define("getContentResolver",
                     [](const JavaArray&) { return JavaValue(std::make_shared<JavaObject>("Resolver")); });
    EXPECT_EQ(NativeAdapter::GetUniqueId(), "phone");

    CommonConfig::SetConfig(CommonConfig::GetDefaultConfig(), true);
    CommonConfig::GetConfig().SetChannelName("store");
    // The wrapper puts the channel name and an underscore before the device, hence "store_". The
    // last check uses a CommonWrapper made on the spot, not the one registered here, and so sees
    // its built-in texts.
    CommonWrapper::SetWrapper(std::make_shared<OstraCommonWrapper>(), false);
    EXPECT_TRUE(CommonWrapper::GetWrapper().GetChannelName_DeviceId().starts_with("store_"));
    EXPECT_EQ(CommonWrapper().ToString(), "渠道名_设备码，设备码default_device_id,当前语言码");
}
