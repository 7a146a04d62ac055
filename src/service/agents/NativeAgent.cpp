/*
 * Forwards requests to Android, some through the hub's activity and others straight to named Java
 * classes. Screenshot and media messages from Java come back through recv methods, which pass the
 * text on to the hub's Callback, so the hooks for these events are set there and not on the agent.
 */
#include "service/agents/NativeAgent.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "service/agents/AgentHub.h"

namespace DuveRed::Agent {

using Zorvan::Java;

// Messages from Java are matched to methods by name, so a recv method must be listed here to be
// found.
ZORVAN_DESCRIBE(BaseNativeAgent) {
    ZORVAN_METHODS(recvOnCreate, recvConfirmExit, recvOnConfigurationChanged, recvScreenShotNoPermission,
                   recvDetectScreenShot, recvMediaChange);
}

void BaseNativeAgent::showExitDialog(const std::string& extra) { GetHub().CallActivity("showExitDialog", extra); }

void BaseNativeAgent::recvConfirmExit(const std::string& extra) { Zorvan::Scenes::Quit(); }

void BaseNativeAgent::toast(const std::string& message) { GetHub().toast(message); }

std::string BaseNativeAgent::getAndroidID() { return GetHub().CallActivity<std::string>("getAndroidID"); }

// Calls the Java class directly, so this doesn't depend on LinkAgent.
std::string BaseNativeAgent::getDeviceId() {
    return Java::GetClass("com.quorlimendsdk.sdkbridge.order.OrderRequestInfo")->Call<std::string>("getDeviceId");
}

void BaseNativeAgent::InitScreenShotUtil(bool needRequestPermission) {
    Java::GetClass("com.quorlimendsdk.sdkbridge.util.ScreenShotUtil")->Call("Init", needRequestPermission);
}

void BaseNativeAgent::recvScreenShotNoPermission(const std::string& extra) {
    GetHub().Callback.OnScreenShotNoPermission(extra);
}

void BaseNativeAgent::recvDetectScreenShot(const std::string& path) { GetHub().Callback.OnDetectScreenShot(path); }

void BaseNativeAgent::recvMediaChange(const std::string& urlStr) { GetHub().Callback.OnMediaChange(urlStr); }

} // namespace DuveRed::Agent
