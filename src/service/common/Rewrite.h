#pragma once

#include <string>

#include "service/common/Multicast.h"

namespace Quorlimend::Utils {

/// Lets the handlers of a hook rewrite a text. Each handler gets the original text. Returns the text from the last
/// handler, or the original text if the hook has no handlers.
inline std::string Rewrite(const Multicast<std::string&>& hook, const std::string& text) {
    std::string rewritten = text;
    const auto handlers = hook.Get();
    for (const auto& handler : *handlers) {
        rewritten = text;
        handler(rewritten);
    }
    return rewritten;
}

} // namespace Quorlimend::Utils
