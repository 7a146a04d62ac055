#pragma once

#include <string>

namespace Quorlimend::Privacy {

/// The result of PrivacyViewManager::InitWithCommonHttpClient. isOK is false if the game's configuration can't be read.
struct PrivacyResult {
    bool isOK = false;
    /// The reason for the result, as a text for the log.
    std::string extra;
};

} // namespace Quorlimend::Privacy
