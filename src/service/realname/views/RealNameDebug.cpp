/*
 * Draws a panel with which developers can inspect and override the identity record, the play time,
 * the clock and the servers. While the component is enabled, OnFrame writes the forced age and
 * play time into the real records and advances the custom clock, and Draw shows the controls that
 * set these values. The two share the text fields and toggles as state. The clock goes through
 * RealNameSundry, so the custom time also reaches other code that reads the time there.
 */
#include "service/realname/views/RealNameDebug.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/debug/DebugGui.h"
#include "engine/platform/Platform.h"
#include "engine/scene/Time.h"
#include "service/common/CommonConfig.h"
#include "service/common/CommonWrapper.h"
#include "service/common/DataHelper.h"
#include "service/common/TimeUtil.h"
#include "service/realname/CalendarDate.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/records/PlayTimePurchaseData.h"
#include "service/realname/views/AdditionInfoView.h"
#include "service/realname/views/ViewSteps.h"
#include "service/transport/BaseApi.h"

namespace OstraRealName::Example {

using namespace Quorlimend::RealName;
using namespace ::OstraRealName::UI;
using Quorlimend::Base::BaseApi;
using Zorvan::DebugGui;

namespace {

constexpr const char* DebugPanelTitle = "RealName";

bool IsDebugPanelWanted() { return Zorvan::Platform::Get().isEditor || RealNameConfig::GetConfig().OpenDebugWindow; }

/// Returns the number in a text, or 0 if the text is no number.
template<class Number> Number ReadTypedNumber(const std::string& text) {
    Number number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be a number in range: "12a", an empty text and a number too large for
    // the type all give 0.
    return error == std::errc() && end == text.data() + text.size() ? number : 0;
}

/// Draws an input field for a whole number from 0 to 9999, and returns whether the number was changed. The next control
/// is drawn in the same row.
bool DrawWholeNumber(int& value, float width) {
    double typed = value;
    DebugGui::SetNextWidth(width);
    // Converting NaN or infinity to int is undefined, so such input counts as no change. A
    // fraction is cut off: 12.7 becomes 12.
    const bool isChanged = DebugGui::NumberField("", typed) && std::isfinite(typed);
    if (isChanged) value = static_cast<int>(std::clamp(typed, 0.0, 9999.0));
    DebugGui::StayInRow();
    return isChanged;
}

void DrawTextField(std::string& text, float width) {
    DebugGui::SetNextWidth(width);
    DebugGui::TextField("", text);
    DebugGui::StayInRow();
}

std::string ReadRecordFile(const std::string& path) {
    auto& files = Quorlimend::Data::DataHelper::GetInstance();
    return files.Exists(path) ? files.ReadFile(path) : "";
}

} // namespace

void RealNameDebug::TryPurchase(const std::string& amount) {
    const auto yuan = ReadTypedNumber<float>(amount);
    // The parser accepts "nan" and "inf" for floats, and NaN would pass the comparison with 0,
    // hence the separate test.
    if (!std::isfinite(yuan) || yuan <= 0) return;
    const PurchaseAnswer answer = EasyRealNameAgent::CanPurchase(yuan, true);
    LogLine("支付结果：({0}, {1}, {2})", BoolText(answer.allowed), answer.message, answer.remainingAmount);
    if (!answer.allowed) return;
    // Adds the amount to the player's records as if it had been paid. No payment is started here.
    EasyRealNameAgent::AddPurchase(yuan);
    LogLine("增加消费 {0}", yuan);
}

void RealNameDebug::OnEnable() {
    // The panel keeps a pointer to this object, so OnDisable must remove it under the same title.
    if (IsDebugPanelWanted()) DebugGui::AddPanel(DebugPanelTitle, [this] { Draw(); });
}

void RealNameDebug::OnDisable() { DebugGui::RemovePanel(DebugPanelTitle); }

void RealNameDebug::OnFrame() {
    // The wish is tested again each frame, so the tool also switches itself off if the
    // configuration changes while the game runs.
    if (!IsDebugPanelWanted()) return SetEnabled(false);
    ForceRecords();
    StepClock();
}

// Applies the typed values again in each frame as long as their toggles are on, so that changes
// made by the game don't last. Writes only if a value differs, which avoids saving in every frame.
void RealNameDebug::ForceRecords() const {
    if (IsSetRealNameAgeToggle) {
        const int age = ReadTypedNumber<int>(SetRealNameAgeStr);
        // The age counts back from the custom clock, not from the device's time. An age below 1,
        // or a text that is no number, gives the default date of birth.
        const auto birth = age < 1 ? std::nullopt : CalendarDate::YearsBefore(RealNameSundry::GetNow(), age);
        const std::int64_t birthUnix =
            birth ? Quorlimend::Utils::TimeUtil::Unix(*birth) : PlayerBirthNameData::DefaultBirthUnix;
        // The exchange stores the new value and returns the old one, so the comparison shows
        // whether there is anything to save.
        if (std::exchange(PlayerBirthNameData::GetData()->BirthUnix, birthUnix) != birthUnix)
            PlayerBirthNameData::Save();
    }
    if (IsSetRealNamePlayTimeToggle) {
        // Nobody can have played longer today than since midnight.
        const Zorvan::DateTime now = RealNameSundry::GetNow();
        const auto sinceMidnight = static_cast<int>((now.ticks - now.GetDate().ticks) / now.TicksPerSecond);
        // At 08:30:00, sinceMidnight is 30600: a typed 40000 becomes 30600, and -5 becomes 0.
        const int seconds = std::clamp(ReadTypedNumber<int>(SetRealNamePlayTimeStr), 0, sinceMidnight);
        if (PlayTimePurchaseData::GetDailyPlayTime() != seconds) PlayTimePurchaseData::SetPlayTime(seconds);
    }
}

void RealNameDebug::StepClock() {
    const double realNow = Zorvan::Time::GetRealNow();
    // While the clock is real or frozen, the starting point follows the real time. Otherwise the
    // clock would jump by the whole pause once it runs on.
    if (normalRunTime || !continueCustomTime) lastClockStep = realNow;
    const double passed = std::floor(realNow - lastClockStep);
    if (passed < 1) return;
    lastClockStep += passed;
    RealNameSundry::SetNow(RealNameSundry::GetNow().AddSeconds(passed * setTimeSpeed));
}

void RealNameDebug::Draw() {
    constexpr Zorvan::Color white{1, 1, 1, 1}, green{78 / 255.0f, 141 / 255.0f, 124 / 255.0f, 1}, red{1, 0, 0, 1};
    DebugGui::BeginStyle(white, EasyRealNameAgent::IsInit() ? green : red);
    if (DebugGui::Button(Text("realname/debug_tools", "实名\nDebug"))) isShowDebug = !isShowDebug;
    DebugGui::StayInRow();
    if (DebugGui::Button(Text("realname/debug_status", "实名\n状态"))) AdditionInfoView::Toggle("UI");
    DebugGui::EndStyle();
    if (!PlayerBirthNameData::IsVerified()) {
        DebugGui::StayInRow();
        DebugGui::BeginStyle(red);
        DebugGui::Label("!");
        DebugGui::EndStyle();
    }

    const RealNameConfig& config = RealNameConfig::GetConfig();
    if (config.LimitsPlayTime() && config.IsShowCountDown && !PlayerBirthNameData::IsAdult()) {
        // Asks for a new answer in every hundredth frame, or if there is none yet, and draws the
        // kept answer in between. The time shown can therefore lag a little.
        if (!canPlay || Zorvan::Time::GetFrame() % 100 == 0) canPlay = EasyRealNameAgent::CanPlay();
        DebugGui::StayInRow();
        DebugGui::Label(DescribeTimeLeft(canPlay->remainingSeconds));
    }

    // Must stay before BeginScrollArea, so that no area is begun without its end.
    if (!isShowDebug) return;
    DebugGui::BeginScrollArea("Tools", 560);
    DrawIdentity();
    DrawPlayTime();
    DrawClock();
    DrawServers();
    DrawFiles();
    DebugGui::EndScrollArea();
}

void RealNameDebug::DrawIdentity() {
    DrawTextField(payAmountStr, 90);
    if (DebugGui::Button(Text("realname/debug_buy", "尝试消费（默认消费成功）"))) TryPurchase(payAmountStr);

    // While the toggle is off, the field follows the real age. Once it is on, the field keeps what
    // is typed, and ForceRecords applies it.
    if (!IsSetRealNameAgeToggle) SetRealNameAgeStr = std::to_string(PlayerBirthNameData::Age());
    DrawTextField(SetRealNameAgeStr, 90);
    DebugGui::Toggle(Text("realname/debug_age", "设置年龄"), IsSetRealNameAgeToggle);
    DebugGui::StayInRow();
    // The toggle changes the flag in the record directly, so a change only has to be saved.
    if (DebugGui::Toggle(Text("realname/debug_pending", "是否实名中"),
                         PlayerBirthNameData::GetData()->PendingData.isPending))
        PlayerBirthNameData::Save();

    if (DebugGui::Button(Text("realname/debug_clear_identity", "清空实名缓存"))) PlayerBirthNameData::Clear();
    DebugGui::StayInRow();
    if (DebugGui::Button(Text("realname/debug_clear_changes", "清空本地检测计次缓存")))
        RealNameSundry::SetLocalCheckChangedCount(0);
}

void RealNameDebug::DrawPlayTime() {
    // As with the age, the field shows the real value until the toggle is on. ForceRecords then
    // limits and applies the typed one.
    if (!IsSetRealNamePlayTimeToggle) SetRealNamePlayTimeStr = std::to_string(PlayTimePurchaseData::GetDailyPlayTime());
    DrawTextField(SetRealNamePlayTimeStr, 90);
    DebugGui::Toggle(Text("realname/debug_play_time", "设置游戏时间"), IsSetRealNamePlayTimeToggle);

    if (DebugGui::Button(Text("realname/debug_clear_play_time", "清空时间和支付缓存"))) PlayTimePurchaseData::Clear();
    DebugGui::StayInRow();
    if (DebugGui::Button(Text("realname/debug_clear_max_age", "清空本地缓存最大年龄")))
        PlayerBirthNameData::SetMaxCacheAge(0);
}

// The clock has three states. With normalRunTime it is the real time; with continueCustomTime it
// runs on from a chosen time; with neither it stands still. The code below keeps the two flags
// from both being true.
void RealNameDebug::DrawClock() {
    DebugGui::Label(continueCustomTime ? Text("realname/debug_clock_running", "设定流动时间：")
                    : normalRunTime    ? Text("realname/debug_clock_real", "当前时间：")
                                       : Text("realname/debug_clock_frozen", "暂停时间："));
    Zorvan::DateTime time = RealNameSundry::GetNow();
    Zorvan::DateTime::Parts parts = time.GetParts();
    bool isTyped = false;
    for (int* part : {&parts.year, &parts.month, &parts.day, &parts.hour, &parts.minute, &parts.second})
        isTyped |= DrawWholeNumber(*part, part == &parts.year ? 56 : 36);
    DebugGui::Label("");
    // Values past the end start again without a carry: month 13 and day 32 become 1, and below,
    // hour 24 becomes 0 of the same day. If the parts still form no date, the time stays as it
    // was.
    const auto date = CalendarDate::FromParts(parts.year, std::max(parts.month % 13, 1), std::max(parts.day % 32, 1));
    if (isTyped && date) time = date->AddSeconds(parts.hour % 24 * 3600 + parts.minute % 60 * 60 + parts.second % 60);

    DebugGui::Toggle(normalRunTime ? Text("realname/debug_freeze", "暂停时间")
                                   : Text("realname/debug_real_time", "正常流动时间"),
                     normalRunTime);
    // Switching to real time ends the running custom time, and below, starting the custom time
    // ends the real time.
    if (normalRunTime) continueCustomTime = false;
    DebugGui::StayInRow();
    DebugGui::Toggle(Text("realname/debug_run_on", "继续暂停时间"), continueCustomTime);
    if (continueCustomTime) {
        normalRunTime = false;
        DebugGui::StayInRow();
        DebugGui::Label(Text("realname/debug_speed", "流速："));
        DebugGui::StayInRow();
        DrawWholeNumber(setTimeSpeed, 48);
        DebugGui::Label("");
        // A speed of 0 would stop the clock although it is shown as running.
        setTimeSpeed = std::max(setTimeSpeed, 1);
    }
    // No value means the real time. Otherwise the time read above is set, or the typed one, so
    // freezing keeps the moment at which the button was pressed.
    RealNameSundry::SetNow(normalRunTime ? std::nullopt : std::optional(time));

    if (DebugGui::Button(Text("realname/debug_clear_rollback", "清除检测时间回退缓存")))
        EasyRealNameAgent::SetLastLocalTime(RealNameSundry::GetNow());
    DebugGui::StayInRow();
    if (DebugGui::Button(Text("realname/debug_close_form", "关闭实名界面"))) RealNameUiUtil::HideRealNameWindow();
}

void RealNameDebug::DrawServers() {
    const BaseApi& api = BaseApi::GetInstance();
    if (!api.GetLoginIP().empty())
        DebugGui::Label(
            Text("realname/debug_login_server", "当前连接登陆服：{0}:{1}", api.GetLoginIP(), api.GetLoginPort()));
    const Account account = RealNameSundry::GetAccountId();
    DebugGui::Label(Text("realname/debug_sdk_server", "sdk服：{0}\n账户类型{1}",
                         BaseApi::GetSvrIP_Port(api.GetSdkSvr()),
                         Zorvan::Concat("(", Zorvan::NameOf(account.from), ", ", account.id, ")")));

    DrawTextField(SetSdkStr, 160);
    if (DebugGui::Button(Text("realname/debug_set_server", "设置登陆服并重新拉取sdk服")))
        UseLoginServer(SetSdkStr).Forget();

    if (!EasyRealNameAgent::IsPauseLogic()) {
        if (DebugGui::Button(Text("realname/debug_pause", "暂停实名逻辑"))) EasyRealNameAgent::PauseLogic();
    } else if (DebugGui::Button(Text("realname/debug_resume", "继续实名逻辑"))) {
        EasyRealNameAgent::ResumeLogic();
    }
}

// Takes the address by value, since the text field can change while the request runs. If the
// address can't be parsed, both servers stay as they are.
Zorvan::Task<> RealNameDebug::UseLoginServer(std::string address) {
    BaseApi& api = BaseApi::GetInstance();
    const BaseApi::IP_Port login = Quorlimend::Utils::IPUtil::ParseToIP_Port(address);
    if (!login.first) co_return;
    // Must come before the request, which asks the login server for the address of the identity
    // server.
    api.SetSvrData(BaseApi::ServerType::login, login);
    const BaseApi::IP_Port sdk = co_await api.GetSvrIpFromLogin(BaseApi::ServerType::sdk);
    // Without an address, the identity server in use is kept. The login server may have named that same server.
    if (sdk.first && sdk.second != 0) api.SetSvrData(BaseApi::ServerType::sdk, sdk);
}

void RealNameDebug::DrawFiles() {
    using namespace Quorlimend::Common;
    // Reads the files in every thirtieth frame only, as reading them in each frame would be slow.
    // The first text also decides for the second, since both are filled together.
    if (birthDataStr.empty() || Zorvan::Time::GetFrame() % 30 == 0) {
        const CommonConfig& game = CommonConfig::GetConfig();
        birthDataStr =
            Text("realname/debug_identities", "实名数据：\n{0}\n设备码：{1}\n渠道名：{2}\n游戏名：{3}\n版本号：{4}",
                 ReadRecordFile(PlayerBirthNameData::GetAllDataPath()),
                 CommonWrapper::GetWrapper().GetChannelName_DeviceId(), game.GetChannelName(), game.GetGameName(),
                 game.GetGameVersion());
        playTimePurchaseDataStr = Text("realname/debug_play_records", "游戏时间和购买数据：\n{0}",
                                       ReadRecordFile(PlayTimePurchaseData::GetAllDataPath()));
    }
    for (std::string* text : {&birthDataStr, &playTimePurchaseDataStr}) {
        DebugGui::SetNextWidth(420);
        // Nothing here writes the text back to the files, so anything typed into the area is lost
        // at the next reading.
        DebugGui::TextArea("", *text, 160);
    }
}

} // namespace OstraRealName::Example
