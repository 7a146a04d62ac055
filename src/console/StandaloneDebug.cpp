/*
 * Collects log messages in a text that all instances share, and draws it in an overlay panel that
 * fills the window except for a margin. Enabling adds a log listener and the panel, and disabling
 * removes both. A message passes from the listener through a post to the main thread into Append.
 */
#include "console/StandaloneDebug.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/debug/DebugGui.h"
#include "engine/render/Window.h"
#include "engine/tasks/MainThread.h"

namespace Zorvan::Game::Console {

ZORVAN_REGISTER(StandaloneDebug);

namespace {

constexpr const char* LogPanelTitle = "Log";

} // namespace

void StandaloneDebug::OnEnable() {
    // The log calls its listeners on any thread, but the overlay can only be changed on the main thread.
    listenerNumber = Log::AddListener([self = Ptr(this)](const Log::Line& line) {
        MainThread::Post([self, line] {
            // The component may be gone by the time the post runs, so `self` is tested only then.
            if (self) self->Append(line.text, line.stack);
        });
    });
    DebugGui::AddPanel(LogPanelTitle, [] {
        constexpr int margin = 10;
        DebugGui::SetNextWidth(static_cast<float>(Zorvan::Window::GetSize().x - margin));
        DebugGui::TextArea("", myLog, static_cast<float>(Zorvan::Window::GetSize().y - margin));
    });
}

void StandaloneDebug::OnDisable() {
    if (listenerNumber) Log::RemoveListener(*std::exchange(listenerNumber, std::nullopt));
    DebugGui::RemovePanel(LogPanelTitle);
}

void StandaloneDebug::Append(std::string message, std::string trace) {
    constexpr std::size_t longest = 5000, kept = 4000;
    myLog = message + "\n" + myLog;
    // New messages are put in front, so the cut drops the oldest text. Cutting to 4000 instead of
    // 5000 leaves room for more messages before the next cut.
    if (myLog.size() > longest) myLog.resize(kept);
    output = std::move(message);
    stack = std::move(trace);
}

} // namespace Zorvan::Game::Console
