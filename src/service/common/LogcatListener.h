#pragma once

#include <memory>
#include <string>

#include "engine/platform/Java.h"
#include "service/common/Multicast.h"

namespace DuveRed::Util {

/// Hears the log of the phone, line by line, for as long as it lives.
class LogcatListener {
public:
    using LogCallback = Quorlimend::Utils::Multicast<std::string>;

    LogcatListener();
    ~LogcatListener();
    LogcatListener(const LogcatListener&) = delete;

    /// The arguments say which lines are wanted, as the phone's collector understands them. Throws a JavaError if the
    /// phone has no collector.
    void Start(const std::string& arguments);
    void Stop();
    bool canReadFromLogcat();

    /// Called on a thread of the phone: handlers must be safe there.
    LogCallback& GetLogMessageReceivedThreaded() { return *logMessageReceivedThreaded; }
    void OnLogReceived(const std::string& log) { (*logMessageReceivedThreaded)(log); }

private:
    /// The phone may still hold the listener when this object is gone.
    std::shared_ptr<LogCallback> logMessageReceivedThreaded = std::make_shared<LogCallback>();
    Zorvan::JavaRef listener, nativeObject;

    Zorvan::JavaObject& GetNativeObject();
};

} // namespace DuveRed::Util
