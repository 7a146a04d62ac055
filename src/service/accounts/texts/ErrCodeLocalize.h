#pragma once

#include <string>

#include "service/common/Err.h"

namespace Quorlimend::Services::Accounts {

/// The error numbers of the older account service. They are the same as those of the binary RPC servers.
using LegacyErrCode = Net::Err;

namespace Localize {

/// The built-in Chinese texts for error numbers. Used for errors that have no text in the TextStore.
class ErrCodeLocalize {
public:
    /// Returns the text for the code. If there is none, returns the name of the code, or its number.
    static std::string GetMessage(LegacyErrCode errCode);
};

} // namespace Localize

} // namespace Quorlimend::Services::Accounts
