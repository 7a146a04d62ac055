#include "service/common/spare/NativeUtil.h"

#include <thread>

#include "SceneTest.h"
#include "engine/core/Method.h"
#include "engine/platform/Java.h"
#include "engine/platform/Platform.h"
#include "service/common/LogUtils.h"
#include "service/common/ReflectionUtil.h"
#include "service/common/spare/LogcatListener.h"

using namespace Zorvan;
using namespace DuveRed::Util;

class NativeUtilTest : public SceneTest {
protected:
    void TearDown() override { Java::Reset(); }
};

TEST_F(NativeUtilTest, AsksThePhone) {
    NativeUtil& native = Node::Make("native").Add<NativeUtil>();
    EXPECT_EQ(NativeUtil::GetCountryCode(), Platform::Get().culture.GetRegion());
    {
        LogCapture log;
        EXPECT_FALSE(native.callIsGooglePlayServicesAvailable());
        EXPECT_EQ(log.GetText(), "[MT] GooglePlaySpecialAgent class not found,api: isGooglePlayServicesAvailable "
                                 "将默认返回false。如果当前不是谷歌包体实机运行，请忽略\n");
    }
    Java::DefineClass("com.quorlimend.sdk.agent.GooglePlaySpecialAgent")
        .Define("isGooglePlayServicesAvailable", [](const JavaArray&) { return JavaValue(true); })
        .Define("isGooglePlayGamesInstalled", [](const JavaArray&) -> JavaValue { throw JavaError("broken"); });
    EXPECT_TRUE(native.callIsGooglePlayServicesAvailable());
    EXPECT_FALSE(native.callIsGooglePlayGamesInstalled());
}

TEST_F(NativeUtilTest, HearsOfScreenshotsByName) {
    NativeUtil& native = Node::Make("native").Add<NativeUtil>();
    int shots = 0;
    EXPECT_TRUE(CallByName(native, "OnTakeScreenShot"));
    native.OnTakeScreenAction = [&] { ++shots; };
    EXPECT_TRUE(CallByName(native, "OnTakeScreenShot"));
    EXPECT_EQ(shots, 1);
}

TEST_F(NativeUtilTest, HearsTheLogOfThePhoneOnItsThread) {
    std::string calls;
    JavaRef heardBy;
    auto collector = std::make_shared<JavaObject>("LogCollector");
    collector->Define("canReadFromLogcat", [](const JavaArray&) { return JavaValue(true); });
    collector->Define("Start", [&](const JavaArray& arguments) {
        heardBy = std::get<JavaRef>(arguments.at(0));
        calls += "start " + std::get<std::string>(arguments.at(1));
        return JavaValue();
    });
    collector->Define("Stop", [&](const JavaArray&) {
        calls += " stop";
        return JavaValue();
    });
    Java::DefineClass("com.quorlimend.logcollector.LogCollector").Define("new", [&](const JavaArray&) {
        return JavaValue(collector);
    });

    std::vector<std::string> lines;
    {
        LogcatListener listener;
        EXPECT_TRUE(listener.canReadFromLogcat());
        listener.GetLogMessageReceivedThreaded().Add([&](const std::string& line) { lines.push_back(line); });
        listener.Start("-v time");
        std::thread([&] { heardBy->Call("OnLogReceived", "a line"); }).join();
    }
    EXPECT_EQ(lines, std::vector<std::string>{"a line"});
    EXPECT_EQ(calls, "start -v time stop");
    heardBy->Call("OnLogReceived", "too late"); // harmless
}

TEST_F(NativeUtilTest, FindsClassesByTheirQualifiedName) {
    EXPECT_EQ(ReflectionUtil::GetTypeInAllAssembly("DuveRed.Util.NativeUtil"), &TypeOf<NativeUtil>);
    LogCapture log;
    EXPECT_EQ(ReflectionUtil::GetTypeInAllAssembly("DuveRed.Agent.Nobody"), nullptr);
    EXPECT_EQ(log.GetErrors(), "Cannot Find Type DuveRed.Agent.Nobody\n");
}

TEST_F(NativeUtilTest, SwitchesTheLogOfAModule) {
    LogCapture log;
    LogUtils::ShowLog("ads", "1");
    LogUtils::SetLogEnbale("ads", false);
    LogUtils::ShowLog("ads", "2");
    LogUtils::SetLogEnbale("ads", true);
    LogUtils::ShowLog("ads", "3");
    EXPECT_EQ(log.GetText(), "[MT] ads 1\n[MT] ads 3\n");
}
