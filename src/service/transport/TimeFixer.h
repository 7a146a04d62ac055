#pragma once

#include <atomic>
#include <memory>
#include <mutex>

#include "service/common/Inject.h"
#include "service/transport/BaseApi.h"

namespace Quorlimend::Utils {

/// The clock of the verification of names and of the play time. It shows the device's own time; once started, it also
/// asks the login server for the right one every half hour and remembers when it learned it.
class TimeFixer : public Common::Singleton<TimeFixer>, public Common::ILifeCycle {
public:
    using DateTime = Zorvan::DateTime;

    /// Seconds between two calls of the timers.
    static std::uint32_t RunLocalIntervalSecond, FixLocalTimeIntervalSecond;

    static DateTime GetTime() { return DateTime::Now(); }

    /// Asks once. If the server has no time, the result is the device's time and not valid.
    Zorvan::Task<Base::BaseApi::NetTime> GetNetTime();
    /// The last valid time from the server, and the local time at which it came; both zero before.
    std::pair<DateTime, DateTime> GetNet2LocalTime() const;
    /// How long the clock has been running.
    std::uint64_t GetPassSeconds() const { return passSeconds; }

    /// Asks for the first time, then starts the timers. They run until the program ends.
    void Start() override;
    void Update() override {}
    void Destroy() override {}

    void RunLocalTime() { passSeconds += RunLocalIntervalSecond; }
    void FixLocalTime();

private:
    const ErrorCallback exp;
    mutable std::mutex lock;
    std::pair<DateTime, DateTime> net2LocalTime;
    std::atomic<std::uint64_t> passSeconds = 0;
    std::unique_ptr<Zorvan::Timer> runLocalTimer, fixLocalTimer;

    friend Common::Singleton<TimeFixer>;
    TimeFixer();
    Zorvan::Task<> Run();
};

} // namespace Quorlimend::Utils
