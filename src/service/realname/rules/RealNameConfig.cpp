/*
 * Holds the one set of identity-check rules that is in force, and lists the fields under which
 * rules are stored as JSON. GetConfig hands out the installed object and falls back to
 * GetDefaultConfig when there is none, while SetConfig swaps the object as a whole. The built-in
 * rules are built anew on each request and pass through OnGetDefaultConfig before anyone else sees
 * them.
 */
#include "service/realname/rules/RealNameConfig.h"

#include "engine/storage/JsonShape.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/records/DescribeItems.h"

namespace Quorlimend::RealName {

using Zorvan::JsonMembers;

namespace {

// Null until rules are installed, and again after a service reset. Replacing the pointer can
// destroy the old rules, which is why references from GetConfig must not be kept.
std::shared_ptr<RealNameConfig> rulesInForce;

// Each holiday is a first day and a length: {2022-01-31, 7} covers 31 January to 6 February. The
// list ends in October 2023, so later holidays have to come from other rules or a downloaded
// calendar.
void AddBuiltInCalendar(RealNameConfig& config) {
    const auto day = [](int year, int month, int dayOfMonth) {
        return Zorvan::DateTime::FromParts({year, month, dayOfMonth});
    };
    config.VocationDays = {{day(2022, 1, 1), 3},  {day(2022, 1, 31), 7}, {day(2022, 4, 3), 3},  {day(2022, 4, 30), 5},
                           {day(2022, 6, 3), 3},  {day(2022, 9, 10), 3}, {day(2022, 10, 1), 7}, {day(2022, 12, 31), 3},
                           {day(2023, 1, 21), 7}, {day(2023, 4, 5), 1},  {day(2023, 4, 29), 5}, {day(2023, 6, 22), 3},
                           {day(2023, 9, 29), 8}};
    config.WorkingDays = {day(2022, 1, 29), day(2022, 1, 30), day(2022, 4, 2),  day(2022, 4, 24), day(2022, 5, 7),
                          day(2022, 10, 8), day(2022, 10, 9), day(2023, 1, 28), day(2023, 1, 29), day(2023, 4, 23),
                          day(2023, 5, 6),  day(2023, 6, 25), day(2023, 10, 7), day(2023, 10, 8)};
}

} // namespace

void RealNameConfig::PlayWindow::Describe(JsonMembers<PlayWindow>& json) {
    // The position here decides the name in the rule files: minAge is "Item1" and enable is
    // "Item6". Changing the order would make existing files fill the wrong fields. The same holds
    // for the other small records below.
    DescribeItems(json, &PlayWindow::minAge, &PlayWindow::maxAge, &PlayWindow::weekday, &PlayWindow::firstHour,
                  &PlayWindow::endHour, &PlayWindow::enable);
}

void RealNameConfig::PurchaseBand::Describe(JsonMembers<PurchaseBand>& json) {
    DescribeItems(json, &PurchaseBand::minAge, &PurchaseBand::maxAge, &PurchaseBand::maxSingle,
                  &PurchaseBand::maxMonthly, &PurchaseBand::enable);
}

void RealNameConfig::Vacation::Describe(JsonMembers<Vacation>& json) {
    DescribeItems(json, &Vacation::firstDay, &Vacation::days);
}

void RealNameConfig::Reminder::Describe(JsonMembers<Reminder>& json) {
    DescribeItems(json, &Reminder::remindMinutes, &Reminder::enable);
}

void RealNameConfig::Upload::Describe(JsonMembers<Upload>& json) {
    DescribeItems(json, &Upload::need, &Upload::intervalMinute);
}

void RealNameConfig::HeartBeat::Describe(JsonMembers<HeartBeat>& json) {
    DescribeItems(json, &HeartBeat::needHeartBeat, &HeartBeat::intervalMinute);
}

void RealNameConfig::Threshold::Describe(JsonMembers<Threshold>& json) {
    DescribeItems(json, &Threshold::tag, &Threshold::maxCount);
}

void RealNameConfig::CacheLimit::Describe(JsonMembers<CacheLimit>& json) {
    DescribeItems(json, &CacheLimit::limit, &CacheLimit::maxCacheDays);
}

void RealNameConfig::Describe(JsonMembers<RealNameConfig>& json) {
// The macro turns the field's name into the JSON name, so renaming a field also changes the format
// of the rule files.
#define RULE(name) json.Member(#name, &RealNameConfig::name)
    RULE(AgeOfAdult);
    RULE(AgeOfCADPA);
    RULE(RealNameInfoFrom);
    RULE(IsOpenRealNameTotalFunction);
    RULE(IsOpenCADPALimit);
    RULE(IsOpenPlayTimeAddition);
    RULE(RealNameVerifyType);
    RULE(IsAdditionForceQuit);
    RULE(CanChildrenPay);
    RULE(LimitChildrenPlay);
    RULE(ChildrenPlayDayLimit);
    RULE(ChildrenPurchaseLimit);
    RULE(ChildrenAdditionUploadData);
    RULE(IsNeedFetchServerChildrenAdditionData);
    RULE(IsWeekendDayAsVocation);
    RULE(VocationDays);
    RULE(WorkingDays);
    RULE(AdditionGotoSceneName);
    RULE(DefaultRealNameSvr);
    RULE(RemindMinutes);
    RULE(PolicyUrl);
    RULE(PolicyUrlExtra);
    RULE(OpenDebugWindow);
    RULE(IsShowCountDown);
    RULE(CanChannelPullRealNameWindow);
    RULE(CanChannelChangeRealName);
    RULE(IsSavePlayerBirthSingle);
    RULE(IsSavePlayTimePurchaseSingle);
    RULE(SupportIdentifyType);
    RULE(LocalCheckThreshold);
    RULE(ServerCheckMaxChangeCount);
    RULE(NeedRequestRealNameOnInit);
    RULE(UseMaxCacheAge);
    RULE(IsSolveDeviceWithAccountCopy);
    RULE(ChannelChildDefaultAge);
    RULE(HeartBeatData);
    RULE(PendingRequestInterval);
    RULE(CanPendingPay);
    RULE(CanPendingPlay);
    RULE(UseChannelTime);
    RULE(LimitRealNameDataCopy);
    RULE(LimitPlayerBirthDataMaxCache);
    RULE(CanPendingChangeRealName);
    RULE(CanAdultChangeRealName);
    RULE(CanChangeRealName);
    RULE(UseStrictMode);
    RULE(CanRefreshRealNameByInfoView);
    RULE(CanClearCacheByInfoView);
#undef RULE
}

RealNameConfig& RealNameConfig::GetConfig() {
    if (!rulesInForce) {
        LogFault("访问RealNameConfig的时候没有设置Config，请继承实现RealNameConfig并重载对应元素后设置Config，"
                 "不然将会使用默认Config");
        // Installing the built-in rules means that the fault is logged once, not on every later
        // call.
        rulesInForce = GetDefaultConfig();
    }
    return *rulesInForce;
}

// Null with force removes the rules, and the next GetConfig then installs the built-in ones.
// Without force, a second call keeps the old rules and drops the new ones.
void RealNameConfig::SetConfig(std::shared_ptr<RealNameConfig> config, bool force) {
    if (rulesInForce && !force)
        LogFault("请勿重复设置RealNameConfig，如果需要重置配置，请将force参数改为true强制设置");
    else
        rulesInForce = std::move(config);
}

std::shared_ptr<RealNameConfig> RealNameConfig::GetDefaultConfig() {
    auto config = std::make_shared<RealNameConfig>();
    // A player of 15 may spend 50 yuan at once and 200 a month. At 16 the next entry takes over
    // with 100 and 400. Below 8 the limits are 0, so nothing can be bought.
    config->ChildrenPurchaseLimit = {{0, 8, 0, 0, true}, {8, 16, 50, 200, true}, {16, 18, 100, 400, true}};
    AddBuiltInCalendar(*config);
    config->RemindMinutes = {{5, true}, {10, true}};
    // This and several values below differ from the initial values of the fields, so a
    // RealNameConfig that is constructed directly doesn't behave like the built-in rules.
    config->IsSavePlayTimePurchaseSingle = true;
    config->SupportIdentifyType = IdentifyType::IdCard;
    config->LocalCheckThreshold = {"LocalCheckThresholdTag", 5};
    config->ServerCheckMaxChangeCount = 1;
    config->NeedRequestRealNameOnInit = true;
    config->UseMaxCacheAge = true;
    config->IsSolveDeviceWithAccountCopy = true;
    // Runs last, so that handlers see the finished rules and can override any value set above.
    OnGetDefaultConfig(*config);
    return config;
}

} // namespace Quorlimend::RealName
