/*
 * Counts the service resets, so that each ResetWatch can compare the count at its creation with
 * the current one.
 */
#include "service/realname/ResetWatch.h"

#include "engine/core/Describe.h"
#include "service/common/ServiceReset.h"

namespace Quorlimend::RealName {

namespace {
std::uint32_t resetCount = 0;
}

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] { ++resetCount; }));

ResetWatch::ResetWatch() : resetsBefore(resetCount) {}

void ResetWatch::ThrowIfReset() const {
    if (resetsBefore != resetCount) throw Abandoned();
}

} // namespace Quorlimend::RealName
