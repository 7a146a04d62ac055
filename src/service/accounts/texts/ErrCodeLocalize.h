#pragma once

#include <string>

#include "service/common/Err.h"

namespace Quorlimend::Services::Accounts {

/// The error numbers of the older account service. They are those of the binary RPC servers.
using LegacyErrCode = Net::Err;

namespace Localize {

/// The built-in Chinese texts of the error numbers, for when the text store has none.
class ErrCodeLocalize {
public:
    /// Returns the code's text; without one its name, or its number.
    static std::string GetMessage(LegacyErrCode errCode);
};

} // namespace Localize

} // namespace Quorlimend::Services::Accounts
