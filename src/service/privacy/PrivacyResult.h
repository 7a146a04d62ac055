#pragma once

#include <string>

namespace Quorlimend::Privacy {

/// How the consent step has ended.
struct PrivacyResult {
    bool isOK = false;
    /// Says how the result came about.
    std::string extra;
};

} // namespace Quorlimend::Privacy
