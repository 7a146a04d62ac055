#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Text.h"
#include "engine/platform/Java.h"
#include "engine/platform/PlatformMessages.h"

namespace DuveRed::Agent {

/// Plays the phone's side of the service layer: an activity, and a Java half for each agent that asks for one. It
/// records every call, and each half reports that it is ready once the hub has asked for that.
class JavaStandIn {
public:
    /// Maps a method's name to what it returns; all others return nothing.
    std::map<std::string, Zorvan::JavaValue> results;

    JavaStandIn() {
        const Zorvan::JavaRef activity = MakeObject("Activity");
        activity->Define("getUnlinkAgent", [this](const Zorvan::JavaArray& arguments) -> Zorvan::JavaValue {
            Record("getUnlinkAgent", arguments);
            if (results.contains("getUnlinkAgent")) return results["getUnlinkAgent"];
            return MakeObject(std::get<std::string>(arguments.at(0)));
        });
        Zorvan::Java::SetActivity(activity);
    }
    ~JavaStandIn() { Zorvan::Java::Reset(); }
    JavaStandIn(const JavaStandIn&) = delete;

    /// Sends a message, which arrives when the platform's messages are delivered next.
    static void Send(const std::string& path, const std::string& method, const std::string& text = "") {
        Zorvan::PlatformMessages::Send(path, method, text);
    }
    /// Returns the calls since the last time, without white space: "callShowAd(7,Banner)".
    std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }

private:
    static constexpr const char* Methods =
        "callInitSdk toast callEnterServer callCreateRole callEnterGame callRoleLevelUp callCanShowExitDialog "
        "callGetChannelId callGetChannelTag callGetProduct callShowPrivacy callGetPrivacyJsonInfo callGetProtocolsJson "
        "callInitAudioFocusAgent callRequestAudioFocus callAbandonAudioFocus callSetGameVersion callGetGameVersion "
        "showExitDialog getAndroidID callLinkAgent callLogin callLoginConfirmSuccess callLogout callSwitchUser "
        "callVisitorBindAccount callShowAccountSetting callRealNameAuth callRequestRealName callSyncAdConfigs "
        "callEntryAdScenario callShowAd callLoadAllAd callLoadAd callIsAdReady callSetAdPersonalized callPrivacyAgree "
        "callCheckUpdate callReview callCustomerService";

    std::vector<std::string> calls, linkedPaths;

    Zorvan::JavaRef MakeObject(const std::string& className) {
        auto object = std::make_shared<Zorvan::JavaObject>(className);
        for (const std::string& method : Zorvan::Split(Methods, ' '))
            object->Define(method, [this, method](const Zorvan::JavaArray& arguments) {
                Record(method, arguments);
                if (method == "callLinkAgent") linkedPaths.push_back(std::get<std::string>(arguments.at(0)));
                if (method == "callInitSdk")
                    for (const std::string& path : std::exchange(linkedPaths, {})) Send(path, "recvSdkInitSuccess");
                return results[method];
            });
        return object;
    }

    void Record(const std::string& method, const Zorvan::JavaArray& arguments) {
        std::string list;
        for (const Zorvan::JavaValue& argument : arguments) {
            if (&argument != &arguments.front()) list += ",";
            if (const auto* text = std::get_if<std::string>(&argument)) list += *text;
            if (const auto* number = std::get_if<int>(&argument)) list += "#" + std::to_string(*number);
            if (const auto* flag = std::get_if<bool>(&argument)) list += *flag ? "#true" : "#false";
        }
        calls.push_back(method + "(" + Zorvan::Replace(Zorvan::Replace(list, " ", ""), "\n", "") + ")");
    }
};

} // namespace DuveRed::Agent
