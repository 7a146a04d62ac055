#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Text.h"

namespace Zorvan {

/// How serious a line in the log is. Exceptions are errors that were thrown and caught.
enum class LogLevel { Info, Warning, Error, Exception };

/// The game's log. Prints each message as one line on the console and passes it to the listeners. Any thread may write.
/// Never log passwords, tokens or account ids.
class Log {
public:
    struct Line {
        LogLevel level;
        std::string text;
        /// The call stack of errors and exceptions. Empty for all other levels.
        std::string stack;
    };
    using Listener = std::function<void(const Line&)>;

    template<class... Parts> static void Info(const Parts&... parts) { Write(LogLevel::Info, Concat(parts...)); }
    template<class... Parts> static void Warning(const Parts&... parts) { Write(LogLevel::Warning, Concat(parts...)); }
    template<class... Parts> static void Error(const Parts&... parts) { Write(LogLevel::Error, Concat(parts...)); }
    /// Logs an exception that was caught and is not thrown again.
    static void Exception(const std::exception& error) { Write(LogLevel::Exception, error.what()); }

    static void Write(LogLevel level, std::string text);

    /// Calls the listener for every line from now on, on the thread that writes the line. Never calls it on two threads
    /// at once. Returns a number for RemoveListener.
    static int AddListener(Listener listener);
    /// Removes a listener. It is not called any more once this function has returned.
    static void RemoveListener(int number);

    /// Returns how many errors and exceptions were logged since the start.
    static int GetErrorCount();
    /// Prints only lines of this level and above. Listeners still get all lines.
    static void SetPrintLevel(LogLevel level);
};

} // namespace Zorvan
