#include "service/realname/strategies/PlayTimePurchaseStrategy.h"

#include <cmath>

#include "engine/storage/JsonShape.h"
#include "service/common/DataHelper.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/RealNameText.h"
#include "service/realname/agent/EasyRealNameAgent.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/records/PlayerBirthNameData.h"
#include "service/realname/rules/RealNameConfig.h"

namespace Quorlimend::RealName {

using Data::DataHelper;
using Zorvan::DateTime;

namespace {

constexpr const char* VisitorReportKey = "LastReportPlayTimeUnix";
constexpr const char* ChildrenReportKey = "ChildrenLastReportPlayTimeUnix";

/// Reads a time in Unix seconds from the preferences. Returns 0 if the text is no number.
std::int64_t ReadReportTime(const char* key) {
    std::int64_t seconds = 0;
    return Zorvan::Detail::ParseWhole(DataHelper::GetInstance().GetString(key, "0"), seconds) ? seconds : 0;
}

PurchaseAnswer JudgeByBand(const RealNameConfig::PurchaseBand& band, float value) {
    if (!band.enable) return {true, Texts::MayPay(), UnlimitedAmount};

    const bool fitsOnce = value <= band.maxSingle;
    const float left = static_cast<float>(band.maxMonthly) - PlayTimePurchaseData::GetMonthPay() - value;
    if (fitsOnce && left >= 0) return {true, Texts::MayPay(), std::trunc(left)};

    const bool allowsNothing = fitsOnce ? band.maxMonthly <= 0 : band.maxSingle == 0;
    if (allowsNothing) {
        return {false,
                Text("realname/age_not_enough_not_allow_purchase",
                     "根据国家相关规定，未满{0}周岁的用户不能充值。请合理安排，适度消费。", band.maxAge),
                0};
    }
    return {false,
            Text(fitsOnce ? "realname/month_purchase_no_more_than" : "realname/once_purchase_no_more_than",
                 "根据国家相关规定，{0}周岁以上未满{1}周岁的用户，单次充值金额不得超过{2}元人民币，"
                 "每月充值金额累计不得超过{3}元人民币。请合理安排，适度消费。",
                 band.minAge, band.maxAge, band.maxSingle, band.maxMonthly),
            0};
}

} // namespace

PurchaseAnswer AdultStrategy::CanPurchase(float) const { return {true, Texts::MayPay(), UnlimitedAmount}; }

PlayAnswer AdultStrategy::CanPlay(DateTime) const {
    return {true, Text("realname/time_not_use_up_adult", "可继续游玩"), UnlimitedSeconds};
}

PurchaseAnswer VisitorStrategy::CanPurchase(float) const {
    return {false, Text("realname/purchase_after_verify", "请先实名再进行充值"), 0};
}

PlayAnswer VisitorStrategy::CanPlay(DateTime) const {
    if (RealNameConfig::GetConfig().IsOpenPlayTimeAddition) return {false, Texts::VerifyToPlay(), 0};
    return {true, Texts::MayPlay(), UnlimitedSeconds};
}

std::int64_t VisitorStrategy::GetLastReportPlayTimeUnix() { return ReadReportTime(VisitorReportKey); }

void VisitorStrategy::SetLastReportPlayTimeUnix(std::int64_t seconds) {
    DataHelper::GetInstance().SetString(VisitorReportKey, std::to_string(seconds));
}

PurchaseAnswer Children20210901Strategy::CanPurchase(float purchaseValue) const {
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    if (!rules.CanChildrenPay)
        return {false, Text("realname/children_cannot_purchase", "未成年人不可进行充值"), UnlimitedAmount};
    if (PlayerBirthNameData::IsPending() && !rules.CanPendingPay) {
        return {false,
                Text("realname/children_cannot_purchase_of_pending", "当前实名中，请耐心等待实名结果后再进行充值。"),
                UnlimitedAmount};
    }

    const std::int32_t age = PlayerBirthNameData::Age();
    PurchaseAnswer answer;
    for (const RealNameConfig::PurchaseBand& band : rules.ChildrenPurchaseLimit)
        if (age >= band.minAge && age < band.maxAge) answer = JudgeByBand(band, purchaseValue);
    return answer;
}

PlayAnswer Children20210901Strategy::CanPlay(DateTime now) const {
    now = RealNameSundry::OrNow(now);
    const Window window = CanPlayInLimitDayAndHour(now);
    if (!RealNameConfig::GetConfig().IsOpenPlayTimeAddition) return {true, Texts::MayPlay(), UnlimitedSeconds};
    if (PlayerBirthNameData::IsPending() && !RealNameConfig::GetConfig().CanPendingPlay) {
        return {false, Text("realname/pending_cannot_play", "当前实名中，请耐心等待实名结果后再进入游戏。"),
                window.secondsLeft};
    }
    EasyRealNameAgent::ReportPlayTimeWhenDue(now);

    if (RealNameSundry::GetUseStricMode() && RealNameSundry::CacheServerTime == DateTime())
        return {false, Text("realname/waiting_for_server_time", "获取服务器数据中，请耐心等待。"), window.secondsLeft};
    if (!window.inWindow) {
        return {false,
                Text("realname/new_limit",
                     "根据国家新闻出版署《关于进一步严格管理切实防止未成年人沉迷网络游戏的通知》，"
                     "未成年人只能在周五、周六、周日和法定节假日的20时至21时进行游戏，其他时间不可进行游戏。"),
                0};
    }
    return {true,
            Text("realname/time_not_use_up_child", "由于您为未成年人,您的账号已被纳入防沉迷系\r\n"
                                                   "统,您的游戏时间为每周五、周六、周日和法定节\r\n"
                                                   "假日每日20点至21点,剩余时间{0}。且充值\r\n"
                                                   "金额将会受到限制,对您造成的不便敬请谅解。"),
            window.secondsLeft};
}

Children20210901Strategy::Window Children20210901Strategy::CanPlayInLimitDayAndHour(DateTime now) {
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    if (!rules.LimitChildrenPlay) return {true, UnlimitedSeconds};

    const bool isHoliday = RealNameSundry::IsVacation(), isWorked = RealNameSundry::IsWorkdaySpecial(now);
    const auto weekday = static_cast<DayOfWeek>(now.GetDayOfWeek());
    const std::int32_t age = PlayerBirthNameData::Age(), hour = now.GetParts().hour;
    Window window;
    for (const RealNameConfig::PlayWindow& row : rules.ChildrenPlayDayLimit) {
        const bool appliesToday = isHoliday || (row.enable && row.weekday == weekday && !isWorked);
        const bool fits = age >= row.minAge && age < row.maxAge && hour >= row.firstHour && hour < row.endHour;
        if (!appliesToday || !fits) continue;
        const std::int64_t endTicks = now.GetDate().ticks + row.endHour * 3600 * DateTime::TicksPerSecond;
        window = {true, (endTicks - now.ticks) / DateTime::TicksPerSecond};
    }
    return window;
}

std::int64_t Children20210901Strategy::GetChildrenLastReportPlayTimeUnix() { return ReadReportTime(ChildrenReportKey); }

void Children20210901Strategy::SetChildrenLastReportPlayTimeUnix(std::int64_t seconds) {
    DataHelper::GetInstance().SetString(ChildrenReportKey, std::to_string(seconds));
}

} // namespace Quorlimend::RealName
