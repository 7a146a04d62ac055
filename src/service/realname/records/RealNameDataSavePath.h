#pragma once

#include <string>

namespace Quorlimend::RealName {

/// Where the records of players lie.
class RealNameDataSavePath {
public:
    static std::string GetRootPath();
    /// Counts only for records that have not been used yet. Pass an empty path for the usual place.
    static void SetSavePath(std::string path);

    static std::string GetPlayerBirthNameDataPath();
    static std::string GetPlayTimePurchaseDataPath();
};

} // namespace Quorlimend::RealName
