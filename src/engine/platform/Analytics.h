#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "engine/core/Data.h"

namespace Zorvan {

/// Reports what players do, such as logins and the results of runs. Passes each record to the function set with
/// SetOutput. Drops the record if no function was set, or if Start was not called yet.
class Analytics {
public:
    /// Events that are reported automatically. They can be combined with |.
    enum AutomaticEvents : unsigned { ApplicationStart = 1, ApplicationEnd = 2, FirstInstall = 32 };

    /// A function that sends one record to the endpoint.
    using Output = std::function<void(const std::string& endpoint, const Data& record)>;
    static void SetOutput(Output output);

    ~Analytics();

    /// Asks a time server for the time in the background. Once it has answered, records contain its time instead of
    /// that of the machine.
    void CalibrateClock(const std::string& timeServer);
    void Start(std::string appId, std::string endpoint);
    /// Enables the given automatic events. ApplicationStart is reported at once, and so is FirstInstall if
    /// `isFirstStart` is true. Pass true if the game runs for the first time after its installation.
    void EnableAutomaticEvents(unsigned events, bool isFirstStart);
    /// Sets whether the names of reported events are written to the log.
    void EnableLog(bool isOn) { isLogging = isOn; }

    /// Sets the account to which later records belong.
    void Login(std::string accountId) { account = std::move(accountId); }
    /// Reports the properties of the account.
    void SetUserProfile(Data properties);
    void Track(const std::string& event, Data properties);

private:
    std::string appId, endpoint, account;
    unsigned automaticEvents = 0;
    bool isLogging = false;
    /// By how many ticks of 100 nanoseconds the time server is ahead of the machine's clock. Shared with the thread of
    /// CalibrateClock, which may still run after this object was destroyed.
    std::shared_ptr<std::atomic<std::int64_t>> clockCorrection = std::make_shared<std::atomic<std::int64_t>>(0);

    void Report(const std::string& type, const std::string& event, Data properties);
};

} // namespace Zorvan
