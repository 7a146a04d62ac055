#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Zorvan {

/// Asks a time server (NTP) for the time. Returns how far this machine's clock is behind, in ticks of 100 nanoseconds,
/// or nullopt if the server does not answer within two seconds. Blocks, so call it on a background thread.
std::optional<std::int64_t> AskTimeServer(const std::string& host, int port = 123);

} // namespace Zorvan
