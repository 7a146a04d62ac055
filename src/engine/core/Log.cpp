/*
 * Counts, prints and passes on the lines of the log. Write counts and prints before it takes the
 * lock, so these two steps rely on atomics, while the lock guards the listeners and their numbers.
 */
#include "engine/core/Log.h"

#include <atomic>
#include <cstdio>
#include <map>
#include <memory>
#include <mutex>

#include <execinfo.h>

namespace Zorvan {

namespace {

struct LogState {
    /// Held while a listener is called. It is recursive because a listener may write to the log and remove itself.
    std::recursive_mutex lock;
    std::map<int, std::shared_ptr<Log::Listener>> listeners;
    int nextNumber = 1;
    std::atomic<int> errors = 0;
    std::atomic<LogLevel> printLevel = LogLevel::Info;
};

LogState& State() {
    static LogState* state = new LogState; // never deleted, because other statics may still log when the program exits
    return *state;
}

std::string CaptureStack() {
    void* frames[24];
    const int count = backtrace(frames, 24);
    char** names = backtrace_symbols(frames, count);
    std::string stack;
    // Leaves out the three innermost frames. The stack stays empty if backtrace_symbols returns
    // null.
    for (int i = 3; names && i < count; ++i) stack.append(names[i]).push_back('\n');
    // Frees the strings too, because they lie in the same block as the array.
    free(names);
    return stack;
}

} // namespace

void Log::Write(LogLevel level, std::string text) {
    static constexpr const char* prefixes[] = {"", "warning: ", "error: ", "error: "};
    LogState& state = State();
    const bool isError = level >= LogLevel::Error;
    if (isError) ++state.errors;
    if (level >= state.printLevel)
        std::fprintf(isError ? stderr : stdout, "%s%s\n", prefixes[static_cast<int>(level)], text.c_str());

    std::lock_guard guard(state.lock);
    // Returns before the costly capture of the stack if nobody would receive it.
    if (state.listeners.empty()) return;
    const Line line{level, std::move(text), isError ? CaptureStack() : std::string()};
    // Loops over a copy, because a listener may add or remove listeners. The copied shared_ptr
    // keeps a function alive that removes itself while it runs. The check skips listeners that an
    // earlier one has just removed, and new ones first get the next line.
    for (const auto& [number, listener] : std::map(state.listeners))
        if (state.listeners.contains(number)) (*listener)(line);
}

int Log::AddListener(Listener listener) {
    LogState& state = State();
    std::lock_guard guard(state.lock);
    state.listeners[state.nextNumber] = std::make_shared<Listener>(std::move(listener));
    return state.nextNumber++;
}

void Log::RemoveListener(int number) {
    LogState& state = State();
    std::lock_guard guard(state.lock);
    state.listeners.erase(number);
}

int Log::GetErrorCount() { return State().errors; }

void Log::SetPrintLevel(LogLevel level) { State().printLevel = level; }

} // namespace Zorvan
