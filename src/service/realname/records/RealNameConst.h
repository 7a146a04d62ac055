#pragma once

#include <vector>

namespace Quorlimend::RealName {

struct PlayedTimeData;

/// Names of folders and files, from which the paths of the record files are built.
class RealNameConst {
public:
    static constexpr const char* JSONSUFFIX = ".json";
    static constexpr const char* REALNAME = "RealName";
    static constexpr const char* PLAYERBIRTHNAMEDATA = "PlayerBirthNameData";
    static constexpr const char* PLAYTIMEPURCHASEDATA = "PlayTimePurchaseData";

    /// Divides periods of play into groups. Each period of a group begins at most `day` days after the group's first
    /// period. The game never calls this.
    static std::vector<std::vector<PlayedTimeData>> Throttle(const std::vector<PlayedTimeData>& spans, int day);
};

} // namespace Quorlimend::RealName
