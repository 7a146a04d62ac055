/*
 * Passes log lines from a Java log collector to C++ handlers: Start gives the collector a Java
 * proxy, whose OnLogReceived raises the event.
 */
#include "service/common/spare/LogcatListener.h"

#include "engine/core/Log.h"

namespace DuveRed::Util {

using namespace Zorvan;

LogcatListener::LogcatListener() : listener(JavaObject::MakeProxy("com.quorlimend.logcollector.LogListener")) {
    // Captures the shared event instead of this, so a line that arrives after the destructor still
    // finds a valid event.
    listener->Define("OnLogReceived", [callback = logMessageReceivedThreaded](const JavaArray& arguments) {
        (*callback)(std::get<std::string>(arguments.at(0)));
        return JavaValue();
    });
}

LogcatListener::~LogcatListener() {
    try {
        Stop();
    } catch (const JavaError& error) {
        Log::Exception(error);
    }
}

void LogcatListener::Start(const std::string& arguments) { GetNativeObject().Call("Start", listener, arguments); }

void LogcatListener::Stop() {
    // Without a collector nothing was started, so Stop does not create one.
    if (nativeObject) nativeObject->Call("Stop");
}

bool LogcatListener::canReadFromLogcat() { return GetNativeObject().Call<bool>("canReadFromLogcat"); }

JavaObject& LogcatListener::GetNativeObject() {
    if (!nativeObject) nativeObject = Java::MakeObject("com.quorlimend.logcollector.LogCollector");
    return *nativeObject;
}

} // namespace DuveRed::Util
