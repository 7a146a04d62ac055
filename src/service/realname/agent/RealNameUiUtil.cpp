/*
 * Passes requests for the identity views on to the handlers of static hooks. The form and the
 * server time failure go straight to their hooks, while messages about play and purchases can
 * first be rewritten by a second hook.
 */
#include "service/realname/agent/RealNameUiUtil.h"

#include "engine/core/Describe.h"
#include "service/common/Rewrite.h"
#include "service/common/ServiceReset.h"
#include "service/realname/RealNameLog.h"

namespace Quorlimend::RealName::UI {

namespace {

void ShowPrompt(const std::string& label, const RealNameUiUtil::Hook<const std::string&>& show,
                const RealNameUiUtil::Hook<std::string&>& fix, const std::string& msg) {
    // The rewriting happens inside the guarded call, so an exception that leaves it is handled
    // like one from the view, and the view is then not shown.
    Utils::CallGuarded<Log::LogHelper>(label, [&] { show(Rewrite(fix, msg)); });
}

} // namespace

void RealNameUiUtil::ShowRealNameWindow(const std::string& calledfrom) {
    RaiseGuarded("ShowRealNameWindowEvent", ShowRealNameWindowEvent, calledfrom);
}

void RealNameUiUtil::HideRealNameWindow() { RaiseGuarded("HideRealNameWindowEvent", HideRealNameWindowEvent); }

void RealNameUiUtil::ShowGetServerTimeFailWindow(const std::string& msg) {
    RaiseGuarded("ShowGetServerTimeFailWindow", ShowGetServerTimeFailEvent, msg);
}

void RealNameUiUtil::ShowPlayAdditionWindow(const std::string& msg) {
    ShowPrompt("ShowPlayAdditionWindowEvent", ShowPlayAdditionWindowEvent, FixPlayAdditionTextEvent, msg);
}

void RealNameUiUtil::ShowPurchaseAdditionWindow(const std::string& msg) {
    ShowPrompt("ShowPurchaseAdditionWindowEvent", ShowPurchaseAdditionWindowEvent, FixPurchaseAdditionTextEvent, msg);
}

// The hooks are static and would keep their handlers across a service reset. A new hook has to be
// added to this list.
ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    Utils::ClearAll(RealNameUiUtil::ShowRealNameWindowEvent, RealNameUiUtil::HideRealNameWindowEvent,
                    RealNameUiUtil::ShowPlayAdditionWindowEvent, RealNameUiUtil::ShowPurchaseAdditionWindowEvent,
                    RealNameUiUtil::ShowGetServerTimeFailEvent, RealNameUiUtil::FixPlayAdditionTextEvent,
                    RealNameUiUtil::FixPurchaseAdditionTextEvent);
}));

} // namespace Quorlimend::RealName::UI
