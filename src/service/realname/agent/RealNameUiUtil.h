#pragma once

#include <string>

#include "service/common/Multicast.h"

namespace Quorlimend::RealName::UI {

/// Hooks through which the EasyRealNameAgent shows the identity views. RealNameProgram adds the handlers. A hook
/// without handlers does nothing, and exceptions from handlers are only logged.
class RealNameUiUtil {
public:
    template<class... Arguments> using Hook = Utils::Multicast<Arguments...>;

    /// Opens the form for personal details. The argument says who asks for the form, such as "logic" for the
    /// EasyRealNameAgent.
    static inline Hook<const std::string&> ShowRealNameWindowEvent;
    static inline Hook<> HideRealNameWindowEvent;
    static inline Hook<const std::string&> ShowPlayAdditionWindowEvent, ShowPurchaseAdditionWindowEvent;
    static inline Hook<const std::string&> ShowGetServerTimeFailEvent;
    /// Raised before a player is told that they may not play or pay. Handlers can rewrite the text of the message.
    static inline Hook<std::string&> FixPlayAdditionTextEvent, FixPurchaseAdditionTextEvent;

    static void ShowRealNameWindow(const std::string& calledfrom);
    static void HideRealNameWindow();
    static void ShowGetServerTimeFailWindow(const std::string& msg);
    static void ShowPlayAdditionWindow(const std::string& msg);
    static void ShowPurchaseAdditionWindow(const std::string& msg);
    /// Does nothing, since the views have their own texts. The game never calls this.
    static void SetTextResources() {}
};

} // namespace Quorlimend::RealName::UI
