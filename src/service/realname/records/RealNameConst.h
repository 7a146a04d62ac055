#pragma once

#include <vector>

namespace Quorlimend::RealName {

struct PlayedTimeData;

/// The words that the paths of the records are made of.
class RealNameConst {
public:
    static constexpr const char* JSONSUFFIX = ".json";
    static constexpr const char* REALNAME = "RealName";
    static constexpr const char* PLAYERBIRTHNAMEDATA = "PlayerBirthNameData";
    static constexpr const char* PLAYTIMEPURCHASEDATA = "PlayTimePurchaseData";

    /// Cuts spans of play into groups. Each group holds those that begin within so many days of its first.
    static std::vector<std::vector<PlayedTimeData>> Throttle(const std::vector<PlayedTimeData>& spans, int day);
};

} // namespace Quorlimend::RealName
