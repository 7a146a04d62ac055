#pragma once

#include <string>

namespace Quorlimend::Utils {

/// Finds the web page on which players can read a mail that was just sent to them.
class EmailUtil {
public:
    /// Returns the address of the start page of the player's mail provider. If the service settings don't list the
    /// provider, returns a web search for its name, or an empty text if the settings have no search page.
    static std::string GetEmailMainUrl(const std::string& confirmEmail);
};

} // namespace Quorlimend::Utils
