#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Zorvan {

/// Asks a public time server (NTP) how far this machine's clock is off. The answer, in ticks of 100 nanoseconds, is
/// what has to be added to the clock. It has no value if the server does not answer within two seconds. It blocks: call
/// it on a worker thread.
std::optional<std::int64_t> AskTimeServer(const std::string& host, int port = 123);

} // namespace Zorvan
