#include "service/realname/strategies/IdentifyStrategy.h"

#include "service/common/TimeUtil.h"
#include "service/realname/CalendarDate.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/RealNameText.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/strategies/LocalIdentity.h"

namespace Quorlimend::RealName {

using Zorvan::Task;

Task<Outcome> IdCardIdentify::Identify(std::string name, std::string id) const {
    if (!RealNameSundry::IsIdCardName(name))
        co_return Outcome::Failure(
            Text("realname/set_real_name_fail_account_format_err", "设置实名失败：姓名格式错误。"));
    if (std::string reason; !RealNameSundry::CheckIdCardForm(id, reason))
        co_return Outcome::Failure(Text("realname/set_real_name_fail_format_err", "设置实名失败：身份证格式错误。"));

    std::optional<std::string> unreachable;
    const EasyRealNameAgent::ErrorCallback giveUp = [&](std::exception_ptr error) { unreachable = expFunc(error); };
    const Outcome outcome = co_await EasyRealNameAgent::SetQuorlimendRealNameInfo(
        name, id, RealNameSundry::GetAccountId(), PlayerBirthNameData::GetData(), false, giveUp);
    co_return unreachable ? Outcome::Failure(*unreachable) : outcome;
}

std::string IdCardIdentify::expFunc(const std::exception_ptr& error) {
    LogFault("{0}", error ? Zorvan::GetErrorText(error) : "异常没有捕捉到");
    return Text("realname/server_error", "无法连接到服务器，请稍后重试。");
}

Task<Outcome> BirthDayIdentify::Identify(std::string name, std::string birth) const {
    const auto date = CalendarDate::Parse(birth);
    if (!date && CalendarDate::HasThreeParts(birth)) LogLine("BirthDayIdentify ex {0}", "there is no such date");
    static const Zorvan::DateTime earliest = Zorvan::DateTime::FromParts({1900, 1, 1});
    if (!date || *date < earliest || *date > RealNameSundry::GetNow()) co_return Outcome::Failure(Texts::BadBirthday());
    StoreLocalIdentity(std::move(name), Utils::TimeUtil::Unix(*date), CopyMark::Remove);
    co_return Outcome::Success(Texts::Verified());
}

template<IdentifyType Type> Task<Outcome> UncheckableIdentify<Type>::Identify(std::string, std::string) const {
    return Task<Outcome>::FromResult(Outcome::Failure(Texts::NotVerified()));
}

template class UncheckableIdentify<IdentifyType::Passport>;
template class UncheckableIdentify<IdentifyType::EEP_HongKong_Macao>;
template class UncheckableIdentify<IdentifyType::Outseas>;

} // namespace Quorlimend::RealName
