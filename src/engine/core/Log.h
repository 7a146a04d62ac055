#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Text.h"

namespace Zorvan {

/// How serious a line in the log is. Exceptions are errors that were thrown and caught.
enum class LogLevel { Info, Warning, Error, Exception };

/// The game's log: one line a message, to the console and to whoever listens. Any thread may write.
/// Passwords, tokens and account ids are never written here.
class Log {
public:
    struct Line {
        LogLevel level;
        std::string text;
        /// Where it was written, for errors; empty for everything else.
        std::string stack;
    };
    using Listener = std::function<void(const Line&)>;

    template<class... Parts> static void Info(const Parts&... parts) { Write(LogLevel::Info, Concat(parts...)); }
    template<class... Parts> static void Warning(const Parts&... parts) { Write(LogLevel::Warning, Concat(parts...)); }
    template<class... Parts> static void Error(const Parts&... parts) { Write(LogLevel::Error, Concat(parts...)); }
    /// Logs an exception that was caught and goes no further.
    static void Exception(const std::exception& error) { Write(LogLevel::Exception, error.what()); }

    static void Write(LogLevel level, std::string text);

    /// Hears every line from now on, one at a time, on the thread that writes it. The number takes the listener away
    /// again; once RemoveListener has returned, it hears nothing more.
    static int AddListener(Listener listener);
    static void RemoveListener(int number);

    /// Returns how many errors and exceptions were logged since the start.
    static int GetErrorCount();
    /// Lines below this level are not printed; listeners still hear them.
    static void SetPrintLevel(LogLevel level);
};

} // namespace Zorvan
