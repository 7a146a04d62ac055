#pragma once

#include <atomic>
#include <memory>
#include <mutex>

#include "service/common/Inject.h"
#include "service/transport/BaseApi.h"

namespace Quorlimend::Utils {

/// The clock for the identity check and for the play time. The game uses only GetTime, which returns the device's time.
///
/// After a call of Start, the clock asks the login server for its time every half hour.
class TimeFixer : public Common::Singleton<TimeFixer>, public Common::ILifeCycle {
public:
    using DateTime = Zorvan::DateTime;

    /// After how many seconds RunLocalTime and FixLocalTime are called again.
    static std::uint32_t RunLocalIntervalSecond, FixLocalTimeIntervalSecond;

    static DateTime GetTime() { return DateTime::Now(); }

    /// Asks the login server for its time. Returns true and this time. If the server doesn't know the time, returns
    /// false and the device's time.
    Zorvan::Task<Base::BaseApi::NetTime> GetNetTime();
    /// Returns the most recent valid time from the login server, and the device's time at which it arrived. Both are
    /// zero before the first answer. The game never calls this.
    std::pair<DateTime, DateTime> GetNet2LocalTime() const;
    /// Returns how many seconds have passed since Start has fetched the time of the login server. The game never calls
    /// this.
    std::uint64_t GetPassSeconds() const { return passSeconds; }

    /// Asks the login server for its time, and repeats this every half hour until the program ends. The game never
    /// calls this.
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
