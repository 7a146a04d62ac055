#pragma once

#include <string>

#include "service/common/Err.h"

namespace Quorlimend::Utils {

/// The built-in Chinese texts for the error codes of the servers, for when the text tables have none.
class ErrCodeLocalize {
public:
    /// The code's text; without one its name, or its number.
    static std::string GetMessage(Net::Err errCode);
};

} // namespace Quorlimend::Utils
