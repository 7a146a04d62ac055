#pragma once

#include <memory>
#include <string>

#include "engine/platform/Java.h"
#include "service/common/Multicast.h"

namespace DuveRed::Util {

/// Receives the lines of an Android phone's system log. The game never uses this class.
class LogcatListener {
public:
    using LogCallback = Quorlimend::Utils::Multicast<std::string>;

    LogcatListener();
    ~LogcatListener();
    LogcatListener(const LogcatListener&) = delete;

    /// Starts to receive the lines of the phone's system log. The arguments select the lines and are passed to the
    /// phone's log collector. Throws a JavaError if the phone has no log collector.
    void Start(const std::string& arguments);
    void Stop();
    bool canReadFromLogcat();

    /// Returns the event that is raised for each line of the phone's log. Its handlers run on a Java thread, so they
    /// must be thread-safe.
    LogCallback& GetLogMessageReceivedThreaded() { return *logMessageReceivedThreaded; }
    void OnLogReceived(const std::string& log) { (*logMessageReceivedThreaded)(log); }

private:
    /// The event for the lines of the phone's log. Shared with the Java listener, which may live longer than this
    /// object.
    std::shared_ptr<LogCallback> logMessageReceivedThreaded = std::make_shared<LogCallback>();
    Zorvan::JavaRef listener, nativeObject;

    Zorvan::JavaObject& GetNativeObject();
};

} // namespace DuveRed::Util
