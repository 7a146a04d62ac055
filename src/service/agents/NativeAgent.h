#pragma once

#include <string>

#include "service/agents/SdkAgent.h"

namespace DuveRed::Agent {

/// Offers functions of the Android app that the game runs in: exit dialog, short messages, device ids and screenshots.
/// The game never uses this class.
class BaseNativeAgent : public SdkAgent {
    ZORVAN_CLASS(BaseNativeAgent, SdkAgent)
public:
    virtual void recvOnCreate(const std::string& extra) {}
    /// Shows Android's exit dialog. If the player confirms, Java calls recvConfirmExit, which ends the program.
    virtual void showExitDialog(const std::string& extra);
    virtual void recvConfirmExit(const std::string& extra);
    virtual void recvOnConfigurationChanged(const std::string& args) {}
    virtual void toast(const std::string& message);
    std::string getAndroidID();

    /// Returns the id of the device. Throws a JavaError if the Java class that knows the id is missing.
    std::string getDeviceId();
    /// Starts to detect when the player takes a screenshot. Throws a JavaError if the Java class for this is missing.
    virtual void InitScreenShotUtil(bool needRequestPermission);

    void recvScreenShotNoPermission(const std::string& extra);
    void recvDetectScreenShot(const std::string& path);
    void recvMediaChange(const std::string& urlStr);
};

} // namespace DuveRed::Agent
