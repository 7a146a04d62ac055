#pragma once

#include <string>

#include "service/common/Multicast.h"

namespace Quorlimend::Utils {

/// Passes a text through the handlers of a hook that rewrite it in place. Each starts from the original, and the last
/// one counts.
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
