/*
 * Splits play periods, in the order given, into groups that each cover a limited number of days.
 */
#include "service/realname/records/RealNameConst.h"

#include "service/realname/records/PlayTimePurchaseData.h"

namespace Quorlimend::RealName {

std::vector<std::vector<PlayedTimeData>> RealNameConst::Throttle(const std::vector<PlayedTimeData>& spans, int day) {
    const std::int64_t longest = day * std::int64_t{86'400};
    std::vector<std::vector<PlayedTimeData>> groups;
    for (const PlayedTimeData& span : spans) {
        // With day = 1, starts at 0, 86400 and 86401 give two groups, because a difference of
        // exactly `longest` still fits.
        if (groups.empty() || span.StartUnix - groups.back().front().StartUnix > longest) groups.emplace_back();
        groups.back().push_back(span);
    }
    return groups;
}

} // namespace Quorlimend::RealName
