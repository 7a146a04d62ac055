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

    /// Divides periods of play into groups. A group holds the periods that begin at most `day` days after the first
    /// period of the group. The game never calls this.
    static std::vector<std::vector<PlayedTimeData>> Throttle(const std::vector<PlayedTimeData>& spans, int day);
};

} // namespace Quorlimend::RealName
