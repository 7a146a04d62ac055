#pragma once

#include <string>

#include "service/agents/SdkAgent.h"

namespace DuveRed::Agent {

/// Speaks to the application's shell on the phone: exit dialog, toasts, device ids and screenshots. The hub does not
/// make it; the game places it at a path that the Java side knows.
class BaseNativeAgent : public SdkAgent {
    ZORVAN_CLASS(BaseNativeAgent, SdkAgent)
public:
    virtual void recvOnCreate(const std::string& extra) {}
    /// If the player confirms the dialog, Java answers with recvConfirmExit, which ends the program.
    virtual void showExitDialog(const std::string& extra);
    virtual void recvConfirmExit(const std::string& extra);
    virtual void recvOnConfigurationChanged(const std::string& args) {}
    virtual void toast(const std::string& message);
    std::string getAndroidID();

    /// These two call Java classes, and throw a JavaError where the class is missing.
    std::string getDeviceId();
    virtual void InitScreenShotUtil(bool needRequestPermission);

    void recvScreenShotNoPermission(const std::string& extra);
    void recvDetectScreenShot(const std::string& path);
    void recvMediaChange(const std::string& urlStr);
};

} // namespace DuveRed::Agent
