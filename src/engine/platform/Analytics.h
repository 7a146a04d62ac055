#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "engine/core/Data.h"

namespace Zorvan {

/// Reports what players do (logins, runs, results) to a collector. It writes the records and hands them, one by one, to
/// the output that the program binds; without one they are dropped. Nothing is reported before Start.
class Analytics {
public:
    /// Events that are reported without being asked for; they can be added up.
    enum AutomaticEvents : unsigned { ApplicationStart = 1, ApplicationEnd = 2, FirstInstall = 32 };

    /// Sends one record to the endpoint, which is none of the game's business.
    using Output = std::function<void(const std::string& endpoint, const Data& record)>;
    static void SetOutput(Output output);

    ~Analytics();

    /// Asks a time server in the background; later records carry its time and not that of the machine.
    void CalibrateClock(const std::string& timeServer);
    void Start(std::string appId, std::string endpoint);
    /// Whether this is the first start after the installation is for the caller to know.
    void EnableAutomaticEvents(unsigned events, bool isFirstStart);
    /// Names every reported event in the log.
    void EnableLog(bool isOn) { isLogging = isOn; }

    /// The account that later records belong to.
    void Login(std::string accountId) { account = std::move(accountId); }
    /// What is known of the account, a record of properties.
    void SetUserProfile(Data properties);
    void Track(const std::string& event, Data properties);

private:
    std::string appId, endpoint, account;
    unsigned automaticEvents = 0;
    bool isLogging = false;
    /// Shared with the question to the time server, which may outlive this object.
    std::shared_ptr<std::atomic<std::int64_t>> clockCorrection = std::make_shared<std::atomic<std::int64_t>>(0);

    void Report(const std::string& type, const std::string& event, Data properties);
};

} // namespace Zorvan
