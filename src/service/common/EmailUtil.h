#pragma once

#include <string>

namespace Quorlimend::Utils {

/// Finds the page on which players read the mail that was just sent to them.
class EmailUtil {
public:
    /// The start page of the mail provider; for one that the service settings do not know, a web search for its name.
    static std::string GetEmailMainUrl(const std::string& confirmEmail);
};

} // namespace Quorlimend::Utils
