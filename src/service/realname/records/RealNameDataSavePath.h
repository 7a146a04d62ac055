#pragma once

#include <string>

namespace Quorlimend::RealName {

/// The folders in which the records of players are stored.
class RealNameDataSavePath {
public:
    static std::string GetRootPath();
    /// Sets the folder for the identity and play-time records of all players. An empty path means the default folder.
    /// Must be called before the records are first used. The game never calls this.
    static void SetSavePath(std::string path);

    static std::string GetPlayerBirthNameDataPath();
    static std::string GetPlayTimePurchaseDataPath();
};

} // namespace Quorlimend::RealName
