#pragma once

#include <string>

#include "service/common/Multicast.h"

namespace Quorlimend::RealName::UI {

/// What the agent asks of the identity views, which it does not know. The wiring binds handlers to the hooks. A hook
/// without a handler does nothing, and what a handler throws is logged and ends there.
class RealNameUiUtil {
public:
    template<class... Arguments> using Hook = Utils::Multicast<Arguments...>;

    /// The argument says who asks for the form.
    static inline Hook<const std::string&> ShowRealNameWindowEvent;
    static inline Hook<> HideRealNameWindowEvent;
    static inline Hook<const std::string&> ShowPlayAdditionWindowEvent, ShowPurchaseAdditionWindowEvent;
    static inline Hook<const std::string&> ShowGetServerTimeFailEvent;
    /// Handlers rewrite the text of a prompt in place before it is shown.
    static inline Hook<std::string&> FixPlayAdditionTextEvent, FixPurchaseAdditionTextEvent;

    static void ShowRealNameWindow(const std::string& calledfrom);
    static void HideRealNameWindow();
    static void ShowGetServerTimeFailWindow(const std::string& msg);
    static void ShowPlayAdditionWindow(const std::string& msg);
    static void ShowPurchaseAdditionWindow(const std::string& msg);
    /// The views bring their own texts, so there is nothing to set.
    static void SetTextResources() {}
};

} // namespace Quorlimend::RealName::UI
