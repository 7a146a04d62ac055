/*
 * Keeps the installed RealNameWrapper and implements the game's own subclass. GetWrapper creates a
 * plain base instance on first use, so a subclass has to be passed to SetWrapper before that, or
 * later with force. A service reset drops the instance and clears the static events, which outlive
 * any single instance, so handlers must be added again afterwards.
 */
#include "service/realname/agent/RealNameWrapper.h"

#include "engine/core/Describe.h"
#include "service/common/CommonConfig.h"
#include "service/common/ServiceReset.h"
#include "service/realname/RealNameLog.h"

namespace Quorlimend::RealName::Wrapper {

namespace {
std::shared_ptr<RealNameWrapper> installedProvider;
}

std::string RealNameWrapper::GetChannelName_ChannelUid() const {
    return Common::CommonConfig::GetConfig().GetChannelName() + "_" + GetChannelUid();
}

RealNameWrapper& RealNameWrapper::GetWrapper() {
    if (!installedProvider) {
        LogLine("访问RealNameWrapper的时候没有设置Wrapper，请继承实现RealNameWrapper并重载对应元素后设置Wrapper，"
                "不然将会使用默认Wrapper");
        installedProvider = std::make_shared<RealNameWrapper>();
    }
    return *installedProvider;
}

void RealNameWrapper::SetWrapper(std::shared_ptr<RealNameWrapper> wrapper, bool force) {
    // An unforced call is refused even if the installed instance is just the default one that
    // GetWrapper made.
    if (installedProvider && !force) {
        LogFault("当前已经存在RealNameWrapper代理，如果需要重置代理，请将force参数改为true强制设置，"
                 "重复设置数据代理可能造成当前数据状态丢失");
        return;
    }
    // A null pointer is accepted here. The next GetWrapper call then finds nothing installed and
    // creates the default instance.
    installedProvider = std::move(wrapper);
}

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    installedProvider.reset();
    Utils::ClearAll(RealNameWrapper::OnAccountLoginSuccess, RealNameWrapper::OnDownloadSuccess,
                    RealNameWrapper::OnChannelLoginSuccess, RealNameWrapper::OnFetchChannelRealNameDataSuccess,
                    RealNameWrapper::OnChannelVisitorAddition, RealNameWrapper::OnChannelPlayedTime,
                    RealNameWrapper::OnSwitchAccount);
}));

} // namespace Quorlimend::RealName::Wrapper

namespace OstraRealName {

void OstraRealNameWrapper::RequesetChannelRealName() {
    Quorlimend::RealName::LogLine("RequesetChannelRealName");
    if (ChannelHasLogin()) return;
    const auto askAgain = [this] {
        if (ChannelHasLogin() && !IsHasChannelRealNameData) RequesetChannelRealName();
    };
    CallChannelLogin(askAgain, nullptr);
}

void OstraRealNameWrapper::CallChannelLogin(Action, Action) { Quorlimend::RealName::LogLine("CallChannelLogin"); }

} // namespace OstraRealName
