#pragma once

#include <string>

namespace Quorlimend::Utils {

/// Finds the web page on which players can read a mail that was just sent to them.
class EmailUtil {
public:
    /// Returns the web address of the player's mail provider. If the service settings don't list this provider, returns
    /// the address of a web search for the provider's name. If the settings have no search page either, returns an
    /// empty text.
    static std::string GetEmailMainUrl(const std::string& confirmEmail);
};

} // namespace Quorlimend::Utils
