/*
 * Records when the current player plays and what they pay, and sums this up by day, month and run
 * of the program. The static functions fetch the record through GetData, change it in place and
 * then save. Repeated AddPlayTime calls stretch one open span, until End closes it and the next
 * call opens another. Records read from the file pass through FixRemoveOldData, which closes
 * leftover spans and drops old entries. Spans of one run share the value of ThisTimeLaunchUnix, by
 * which GetLastGameTime tells runs apart.
 */
#include "service/realname/records/PlayTimePurchaseData.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "service/common/ServiceReset.h"
#include "service/common/TimeUtil.h"
#include "service/realname/CalendarDate.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/records/RealNameDataSavePath.h"
#include "service/realname/records/RecordFile.h"
#include "service/realname/rules/RealNameConfig.h"

namespace Quorlimend::RealName {

using Utils::TimeUtil;
using Zorvan::DateTime;
using Zorvan::JsonMembers;

namespace {

constexpr std::int64_t KeptSeconds = 31 * 86'400;

void TidyPlayTime(PlayTimePurchaseData& record) {
    PlayTimePurchaseData::FixRemoveOldData(&record, RealNameSundry::GetNow());
}

RecordFile<PlayTimePurchaseData> playTimeFile(&RealNameDataSavePath::GetPlayTimePurchaseDataPath,
                                              RealNameConst::PLAYTIMEPURCHASEDATA, &TidyPlayTime);

// The first span opened in a run also fixes ThisTimeLaunchUnix, and later spans reuse it. It is
// taken from the end: after SetPlayTime(3600) at 10:00 as the first call, the span starts at 9:00
// but its launch is 10:00.
PlayedTimeData OpenSpan(std::int64_t startUnix, std::int64_t endUnix) {
    if (PlayedTimeData::ThisTimeLaunchUnix == 0) PlayedTimeData::ThisTimeLaunchUnix = endUnix;
    return {true, startUnix, endUnix, PlayedTimeData::ThisTimeLaunchUnix};
}

int OrThisMonth(int month) { return month == 0 ? RealNameSundry::GetNow().GetParts().month : month; }

} // namespace

void PlayedTimeData::Describe(JsonMembers<PlayedTimeData>& json) {
    json.Member("Alive", &PlayedTimeData::Alive)
        .Member("StartUnix", &PlayedTimeData::StartUnix)
        .Member("EndUnix", &PlayedTimeData::EndUnix)
        .Member("LaunchUnix", &PlayedTimeData::LaunchUnix)
        .Computed("IsCrossDay", &PlayedTimeData::IsCrossDay)
        .Computed("TotalPlaySeconds", &PlayedTimeData::GetTotalPlaySeconds)
        .Computed("LastdayPlaySeconds", &PlayedTimeData::GetLastdayPlaySeconds);
}

bool PlayedTimeData::IsCrossDay() const {
    return TimeUtil::ToDateTime(EndUnix).GetDate() > TimeUtil::ToDateTime(StartUnix).GetDate();
}

// If the clock was set back and the end lies before the start, the span counts as 0 seconds
// instead of reducing the sums.
std::int64_t PlayedTimeData::GetTotalPlaySeconds() const { return std::max<std::int64_t>(EndUnix - StartUnix, 0); }

std::int64_t PlayedTimeData::GetLastdayPlaySeconds() const {
    // A span from 23:50 to 00:20 lasts 1800 seconds, of which the 1200 since midnight are
    // returned.
    if (!IsCrossDay()) return GetTotalPlaySeconds();
    return EndUnix - TimeUtil::Unix(TimeUtil::ToDateTime(EndUnix).GetDate());
}

void PurchaseData::Describe(JsonMembers<PurchaseData>& json) {
    json.Member("PayTotalMount", &PurchaseData::PayTotalMount)
        .Member("PayUnix", &PurchaseData::PayUnix)
        .Member("ExtraData", &PurchaseData::ExtraData);
}

void PlayTimePurchaseData::Describe(JsonMembers<PlayTimePurchaseData>& json) {
    json.Member("PlayedTime", &PlayTimePurchaseData::PlayedTime)
        .Member("PurchaseDatas", &PlayTimePurchaseData::PurchaseDatas)
        .Computed("CurrectPlayTime", [](const PlayTimePurchaseData& record) {
            return record.HasOpenSpan() ? std::optional(record.PlayedTime.back()) : std::nullopt;
        });
}

std::string PlayTimePurchaseData::GetDataKey() {
    if (RealNameConfig::GetConfig().IsSavePlayTimePurchaseSingle) return "DefaultPlayTimePurchaseData";
    return RealNameSundry::GetAccountId().id;
}

PlayTimePurchaseData::Shared PlayTimePurchaseData::GetData() { return playTimeFile.Get(GetDataKey()); }

void PlayTimePurchaseData::SetData(Shared data) { playTimeFile.Set(GetDataKey(), std::move(data)); }

void PlayTimePurchaseData::AddPlayTime(DateTime now) {
    const std::int64_t time = TimeUtil::Unix(RealNameSundry::OrNow(now));
    const Shared record = GetData();
    // Calls at 100, 160 and 220 leave one span from 100 to 220. The first call creates it with
    // length 0.
    if (PlayedTimeData* span = record->GetCurrectPlayTime())
        span->EndUnix = time;
    else
        record->PlayedTime.push_back(OpenSpan(time, time));
    Save();
}

void PlayTimePurchaseData::End(bool updateTime) {
    // Without an open span only the save happens. A closed span stays in the list, but the next
    // AddPlayTime can no longer extend it.
    if (PlayedTimeData* span = GetData()->GetCurrectPlayTime()) {
        span->Alive = false;
        if (updateTime) span->EndUnix = RealNameSundry::GetUnixNow();
    }
    LogLine("PlayTimePurchaseData End");
    Save();
}

void PlayTimePurchaseData::CutOffTime() {
    LogLine("CutOffTime");
    End(false);
}

void PlayTimePurchaseData::SetPlayTime(std::int32_t playSeconds, DateTime startDate) {
    const std::int64_t time = TimeUtil::Unix(RealNameSundry::OrNow(startDate));
    GetData()->PlayedTime = {OpenSpan(time - playSeconds, time)};
    Save();
}

std::int32_t PlayTimePurchaseData::GetDailyPlayTime(DateTime date) {
    const DateTime day = RealNameSundry::OrNow(date).GetDate();
    const Shared record = GetData();
    std::int64_t seconds = 0;
    // A span belongs to the day on which it ends, and adds only its seconds on that day.
    for (const PlayedTimeData& span : record->PlayedTime)
        if (TimeUtil::ToDateTime(span.EndUnix).GetDate() == day) seconds += span.GetLastdayPlaySeconds();
    return static_cast<std::int32_t>(seconds);
}

std::int64_t PlayTimePurchaseData::GetLastGameTime() {
    const Shared record = GetData();
    std::vector<std::int64_t> launches;
    std::map<std::int64_t, std::int64_t> secondsOfLaunch;
    for (const PlayedTimeData& span : record->PlayedTime) {
        // This check must come before the sum below, because operator[] inserts the key. It lists
        // each launch once, in order of first appearance.
        if (!secondsOfLaunch.contains(span.LaunchUnix)) launches.push_back(span.LaunchUnix);
        secondsOfLaunch[span.LaunchUnix] += span.GetTotalPlaySeconds();
    }
    // Once this run has counted time, the last launch is taken to be its own and left out. With
    // launches 100 (60 and 30 seconds) and 500 (this run), the result is 90.
    if (PlayedTimeData::ThisTimeLaunchUnix != 0 && !launches.empty()) launches.pop_back();
    return launches.empty() ? 0 : secondsOfLaunch[launches.back()];
}

void PlayTimePurchaseData::AddPayWithExtra(float amount, std::string extraData, DateTime now) {
    const std::int64_t time = TimeUtil::Unix(RealNameSundry::OrNow(now));
    LogLine("PlayTimePurchaseData AddPay {0},{1}", time, amount);
    GetData()->PurchaseDatas.push_back({amount, time, std::move(extraData)});
    Save();
}

void PlayTimePurchaseData::SetMonthPay(float pay, int month) {
    GetData()->PurchaseDatas.clear();
    AddPay(pay, DateTime::FromParts({DateTime::Now().GetParts().year, OrThisMonth(month), 1}));
}

float PlayTimePurchaseData::GetMonthPay(int month) {
    month = OrThisMonth(month);
    const Shared record = GetData();
    float sum = 0;
    // Only the month number is compared, not the year. This relies on old purchases being dropped
    // when the record is read.
    for (const PurchaseData& purchase : record->PurchaseDatas)
        if (TimeUtil::ToDateTime(purchase.PayUnix).GetParts().month == month) sum += purchase.PayTotalMount;
    return sum;
}

std::string PlayTimePurchaseData::GetSaveFolder() { return playTimeFile.GetFolder(); }
std::string PlayTimePurchaseData::GetAllDataPath() { return playTimeFile.GetPath(); }
PlayTimePurchaseData::Dictionary& PlayTimePurchaseData::GetAllData() { return playTimeFile.GetAll(); }
void PlayTimePurchaseData::SetAllData(Dictionary all) { playTimeFile.SetAll(std::move(all)); }
void PlayTimePurchaseData::Save() { playTimeFile.Save(); }
void PlayTimePurchaseData::Clear() { playTimeFile.Clear(); }

void PlayTimePurchaseData::RemoveOldData(const std::set<std::string>& keys) {
    std::erase_if(GetAllData(), [&](const auto& entry) { return !keys.contains(entry.first); });
    Save();
}

void PlayTimePurchaseData::FixRemoveOldData(PlayTimePurchaseData* data, DateTime now) {
    if (!data) return;
    std::vector<PlayedTimeData>& spans = data->PlayedTime;
    // A span still marked alive was left open by the run that saved it. The next AddPlayTime would
    // stretch it over the time in which the game was not running.
    for (PlayedTimeData& span : spans) span.Alive = false;

    const auto isEmpty = [](const PlayedTimeData& span) { return span.StartUnix == span.EndUnix; };
    // The search begins at the second span, so the first one stays here even at length 0. The
    // check for an empty list is needed because begin() + 1 would lie past its end.
    if (!spans.empty()) spans.erase(std::remove_if(spans.begin() + 1, spans.end(), isEmpty), spans.end());

    std::erase_if(spans, [](const PlayedTimeData& span) {
        return !CalendarDate::FromUnix(span.StartUnix) || !CalendarDate::FromUnix(span.EndUnix);
    });
    std::erase_if(data->PurchaseDatas, [](const PurchaseData& pay) { return !CalendarDate::FromUnix(pay.PayUnix); });
    RemoveMaxSaveDayData(*data, now);
}

void PlayTimePurchaseData::RemoveMaxSaveDayData(PlayTimePurchaseData& data, DateTime now) {
    // Spans are judged by their start and removed whole, and an entry exactly at the cutoff stays.
    // With now at 10,000,000 the cutoff is 7,321,600, so a span from 7,321,599 to 7,325,000 is
    // removed.
    const std::int64_t cutOff = TimeUtil::Unix(now) - KeptSeconds;
    std::erase_if(data.PlayedTime, [&](const PlayedTimeData& span) { return span.StartUnix < cutOff; });
    std::erase_if(data.PurchaseDatas, [&](const PurchaseData& pay) { return pay.PayUnix < cutOff; });
}

// Both are reset together, since a leftover launch time would make GetLastGameTime skip the last
// launch of fresh records.
ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    playTimeFile.ResetForTests();
    PlayedTimeData::ThisTimeLaunchUnix = 0;
}));

} // namespace Quorlimend::RealName
