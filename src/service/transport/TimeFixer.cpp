/*
 * Fetches the login server's time and keeps the latest valid answer together with the device time
 * of its arrival. Start launches Run, which awaits one fetch and then creates two timers: one
 * advances the count of passed seconds, the other fetches again. The pair of times is read and
 * written only under the lock.
 */
#include "service/transport/TimeFixer.h"

#include "engine/core/Text.h"
#include "service/common/TimeUtil.h"

namespace Quorlimend::Utils {

using Base::BaseApi;
using Log::LogHelper;
using Zorvan::Format;
using Zorvan::Task;
using Zorvan::Timer;

std::uint32_t TimeFixer::RunLocalIntervalSecond = 1;
std::uint32_t TimeFixer::FixLocalTimeIntervalSecond = 1800;

TimeFixer::TimeFixer()
    : exp([](const std::exception_ptr& error) {
          LogHelper::GetInstance().Log(
              Format("Reflesh NetTime fail: {0}", error ? Zorvan::GetErrorText(error) : "no answer"));
      }) {}

Task<BaseApi::NetTime> TimeFixer::GetNetTime() {
    BaseApi::NetTime answer;
    try {
        answer = co_await BaseApi::GetInstance().GetNetTimeByLoginSvr(exp, 2);
    } catch (...) {
        // The answer was no valid time. The next call may get a better one.
        exp(std::current_exception());
    }
    const auto [isValid, time] = answer;
    LogHelper::GetInstance().Log(
        Format("Reflesh NetTime result {0}  {1} ", isValid ? "True" : "False", TimeUtil::EnCultureInfo.ToText(time)));
    const DateTime now = DateTime::Now();
    if (!isValid) co_return BaseApi::NetTime(false, now);
    // Taken after the co_await, so the lock is never held while the coroutine is suspended. An
    // invalid answer has already returned and leaves the stored pair as it was.
    const std::lock_guard guard(lock);
    net2LocalTime = {time, now};
    co_return BaseApi::NetTime(true, time);
}

std::pair<Zorvan::DateTime, Zorvan::DateTime> TimeFixer::GetNet2LocalTime() const {
    const std::lock_guard guard(lock);
    return net2LocalTime;
}

void TimeFixer::Start() { Run().Forget(); }

Task<> TimeFixer::Run() {
    // The timers are created only when this first fetch has ended, with or without a valid time,
    // so passSeconds does not count the wait.
    co_await GetNetTime();
    const auto startTimer = [](std::uint32_t seconds, std::function<void()> handler) {
        auto timer = std::make_unique<Timer>(std::chrono::seconds(seconds), std::move(handler));
        timer->Start();
        return timer;
    };
    runLocalTimer = startTimer(RunLocalIntervalSecond, [this] { RunLocalTime(); });
    fixLocalTimer = startTimer(FixLocalTimeIntervalSecond, [this] { FixLocalTime(); });
}

void TimeFixer::FixLocalTime() { GetNetTime().Forget(); }

} // namespace Quorlimend::Utils
