#include "service/common/spare/NativeUtil.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/platform/Java.h"
#include "engine/platform/Platform.h"

namespace DuveRed::Util {

using namespace Zorvan;

namespace {

/// Calls a method of the Java agent for Google Play and returns its answer. Returns false if the agent is missing: only
/// the package for Google Play contains the agent.
bool AskGooglePlay(const std::string& method) {
    const JavaRef agent = Java::FindClass("com.quorlimend.sdk.agent.GooglePlaySpecialAgent");
    if (!agent) {
        Log::Info("[MT] GooglePlaySpecialAgent class not found,api: ", method,
                  " 将默认返回false。如果当前不是谷歌包体实机运行，请忽略");
        return false;
    }
    try {
        return agent->Call<bool>(method);
    } catch (const std::exception& error) {
        Log::Info("[MT] Exception when calling ", method, ": ", error.what(), ",如果当前不是谷歌包体实机运行。请忽略");
        return false;
    }
}

} // namespace

ZORVAN_DESCRIBE(NativeUtil) {
    type.Method("OnTakeScreenShot", &NativeUtil::OnTakeScreenShot);
    type.Method("OnRecordVideo", &NativeUtil::OnRecordVideo);
}

std::string NativeUtil::GetCountryCode() {
    if (!Java::IsPresent()) return Platform::Get().culture.GetRegion();
    return Java::GetClass("java.util.Locale")->Call<JavaRef>("getDefault")->Call<std::string>("getCountry");
}

bool NativeUtil::callIsGooglePlayServicesAvailable() const { return AskGooglePlay("isGooglePlayServicesAvailable"); }

bool NativeUtil::callIsGooglePlayGamesInstalled() const { return AskGooglePlay("isGooglePlayGamesInstalled"); }

void NativeUtil::OnTakeScreenShot() {
    if (OnTakeScreenAction) OnTakeScreenAction();
}

void NativeUtil::OnRecordVideo() {
    if (OnRecordVideoAction) OnRecordVideoAction();
}

} // namespace DuveRed::Util
