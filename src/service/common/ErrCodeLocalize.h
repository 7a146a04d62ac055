#pragma once

#include <string>

#include "service/common/Err.h"

namespace Quorlimend::Utils {

/// Built-in Chinese texts for the result codes of servers. Used for codes without a translated text.
class ErrCodeLocalize {
public:
    /// Returns the Chinese text for a result code. If there is none, returns the name of the code, or the number of a
    /// code without a name.
    static std::string GetMessage(Net::Err errCode);
};

} // namespace Quorlimend::Utils
