/*
 * Builds a record for each event or profile and hands it to the output function on the calling
 * thread. Track and SetUserProfile both end in Report, which adds the app, account and time. Start
 * must come before EnableAutomaticEvents, or the events reported there are dropped.
 */
#include "engine/platform/Analytics.h"

#include <thread>

#include "engine/core/DateTime.h"
#include "engine/core/Log.h"
#include "engine/platform/TimeServer.h"

namespace Zorvan {

namespace {
Analytics::Output output;
}

void Analytics::SetOutput(Output value) { output = std::move(value); }

Analytics::~Analytics() {
    if (automaticEvents & ApplicationEnd) Track("application_end", Data::Record());
}

void Analytics::CalibrateClock(const std::string& timeServer) {
    // The thread holds its own reference to the correction and does not use this object, so it can
    // outlive it. Without an answer, the correction stays as it was.
    std::thread([timeServer, correction = clockCorrection] {
        if (const auto ticks = AskTimeServer(timeServer)) *correction = *ticks;
    }).detach();
}

void Analytics::Start(std::string id, std::string address) {
    appId = std::move(id);
    endpoint = std::move(address);
}

void Analytics::EnableAutomaticEvents(unsigned events, bool isFirstStart) {
    automaticEvents = events;
    if (events & FirstInstall && isFirstStart) Track("first_install", Data::Record());
    if (events & ApplicationStart) Track("application_start", Data::Record());
}

void Analytics::SetUserProfile(Data properties) { Report("user_profile", "", std::move(properties)); }

void Analytics::Track(const std::string& event, Data properties) { Report("event", event, std::move(properties)); }

void Analytics::Report(const std::string& type, const std::string& event, Data properties) {
    if (appId.empty()) return;
    // The name is logged before the output is checked, so it appears in the log even if no output
    // is set.
    if (isLogging) Log::Info("analytics: ", event.empty() ? type : event);
    if (!output) return;
    const DateTime now{DateTime::UtcNow().ticks + *clockCorrection};
    Data record = Data::Record();
    record.Set("app_id", appId);
    record.Set("type", type);
    if (!event.empty()) record.Set("event", event);
    record.Set("account", account);
    record.Set("time", now.ToString("yyyy-MM-ddTHH:mm:ssZ"));
    record.Set("properties", std::move(properties));
    output(endpoint, record);
}

} // namespace Zorvan
