/*
 * Keeps identity records by key and derives from them the player's age, type and right to change
 * their details. Account and device records are both fetched through UseIdentity, which stamps
 * them with the time of use, and RemoveOldData later ranks the records by this stamp. Whether a
 * player is verified is not stored but follows from BirthUnix being a valid date, and age and type
 * build on that.
 */
#include "service/realname/records/PlayerBirthNameData.h"

#include <algorithm>
#include <vector>

#include "engine/core/Describe.h"
#include "service/common/CommonWrapper.h"
#include "service/common/ServiceReset.h"
#include "service/realname/CalendarDate.h"
#include "service/realname/RealNameSundry.h"
#include "service/realname/records/DescribeItems.h"
#include "service/realname/records/RealNameDataSavePath.h"
#include "service/realname/records/RecordFile.h"
#include "service/realname/rules/RealNameConfig.h"

namespace Quorlimend::RealName {

using Data::DataHelper;
using Zorvan::DateTime;
using Zorvan::JsonMembers;

namespace {

constexpr const char* MaxCacheAgeKey = "MaxCacheAge";

/// Corrects a record that was read from the file. A player without a valid date of birth gets DefaultBirthUnix, so that
/// dates of birth can be compared. ConfirmedNetHash is filled in if an old version of the game did not store it.
void TidyIdentity(PlayerBirthNameData& record) {
    if (!record.GetIsVerified()) record.BirthUnix = PlayerBirthNameData::DefaultBirthUnix;
    // The hash of a pending request is not confirmed yet, so it is not taken over. A stored
    // ConfirmedNetHash of 0 counts as present and stays.
    if (!record.ConfirmedNetHash && !record.PendingData.isPending && record.RealNameNetHash != 0)
        record.ConfirmedNetHash = record.RealNameNetHash;
}

RecordFile<PlayerBirthNameData> identityFile(&RealNameDataSavePath::GetPlayerBirthNameDataPath,
                                             RealNameConst::PLAYERBIRTHNAMEDATA, &TidyIdentity);

// The stamp is set only in memory here and reaches the file with a later save.
PlayerBirthNameData::Shared UseIdentity(const std::string& key) {
    const auto record = identityFile.Get(key);
    record->ActiveUnix = RealNameSundry::GetUnixNow();
    return record;
}

} // namespace

void PlayerBirthNameData::Pending::Describe(JsonMembers<Pending>& json) {
    // The order of the arguments sets the names in the file: isPending is Item1, pendingUnix Item2
    // and lastRequestUnix Item3. A changed order would load existing files into the wrong members.
    DescribeItems(json, &Pending::isPending, &Pending::pendingUnix, &Pending::lastRequestUnix);
}

void PlayerBirthNameData::Describe(JsonMembers<PlayerBirthNameData>& json) {
    using Record = PlayerBirthNameData;
    json.Member("Name", &Record::Name);
    // This replaces the writer of the entry added last, so it must directly follow the Name
    // member. An empty name is written as empty, which keeps it distinct from a masked one.
    json.entries.back().write = [](const void* record, const Zorvan::JsonStyle&) {
        return Zorvan::Data(std::string(static_cast<const Record*>(record)->Name.empty() ? "" : Masked));
    };
    json.Member("BirthUnix", &Record::BirthUnix)
        .Member("RealNameNetHash", &Record::RealNameNetHash)
        .Member("RemainModifyTimes", &Record::RemainModifyTimes)
        .Member("DataFrom", &Record::DataFrom)
        .Member("IsCopy", &Record::IsCopy)
        .Member("PendingData", &Record::PendingData)
        .Member("ActiveUnix", &Record::ActiveUnix)
        .Member("OriginUnix", &Record::OriginUnix)
        .Member("ConfirmedNetHash", &Record::ConfirmedNetHash);
}

bool PlayerBirthNameData::GetIsVerified() const { return CalendarDate::FromUnix(BirthUnix).has_value(); }

DateTime PlayerBirthNameData::GetBirthday() const {
    return CalendarDate::FromUnix(BirthUnix).value_or(DefaultBirthDay);
}

std::int32_t PlayerBirthNameData::GetRealAge() const { return RealNameSundry::GetAge(GetBirthday()); }

bool PlayerBirthNameData::GetIsAdult() const { return GetRealAge() >= RealNameConfig::GetConfig().AgeOfAdult; }

PlayerBirthNameData::Shared PlayerBirthNameData::Clone() const {
    auto copy = std::make_shared<PlayerBirthNameData>();
    CopyTo(*copy);
    return copy;
}

void PlayerBirthNameData::CopyTo(PlayerBirthNameData& other) const {
    // The copy starts from the whole record and then takes back the target's two times, so a newly
    // added field is copied without a change here.
    PlayerBirthNameData details = *this;
    details.ActiveUnix = other.ActiveUnix;
    details.OriginUnix = other.OriginUnix;
    other = std::move(details);
}

void PlayerBirthNameData::ClearData() {
    // CopyTo leaves both times alone, so OriginUnix has to be set afterwards. Nothing is saved
    // here.
    PlayerBirthNameData().CopyTo(*this);
    OriginUnix = RealNameSundry::GetUnixNow();
}

std::string PlayerBirthNameData::ToString() const {
    return Zorvan::Format("{0},{1},{2},{3},{4},{5},{6}", Masked, Masked, RealNameNetHash, RemainModifyTimes,
                          Zorvan::NameOf(DataFrom), BoolText(IsCopy), OriginUnix);
}

std::string PlayerBirthNameData::GetDataKey() {
    // With this setting the account and the device share one record.
    if (RealNameConfig::GetConfig().IsSavePlayerBirthSingle) return GetDeviceRealNameDataKey();
    return RealNameSundry::GetAccountId().id;
}

PlayerBirthNameData::Shared PlayerBirthNameData::GetData() { return UseIdentity(GetDataKey()); }

void PlayerBirthNameData::SetData(Shared data) { identityFile.Set(GetDataKey(), std::move(data)); }

std::int32_t PlayerBirthNameData::Age() {
    if (!RealNameConfig::GetConfig().UseMaxCacheAge) return RealAge();
    // With a stored age of 20 and a player aged 12, the result is 20. An unverified player has age
    // 0 and cannot lower the stored value.
    SetMaxCacheAge(std::max(GetMaxCacheAge(), RealAge()));
    return GetMaxCacheAge();
}

bool PlayerBirthNameData::IsAdult() {
    const std::int32_t age = Age();
    return age >= RealNameConfig::GetConfig().AgeOfAdult;
}

PlayerType PlayerBirthNameData::GetPlayerType() {
    // This check comes first, because Age can return a high stored age even for an unverified
    // player.
    if (!IsVerified()) return PlayerType::Visitor;
    return IsAdult() ? PlayerType::Adult : PlayerType::Children;
}

bool PlayerBirthNameData::CanChangeRealName() {
    const Shared record = GetData();
    const RealNameConfig& rules = RealNameConfig::GetConfig();
    // In channel mode these rules decide alone, and neither a pending request nor
    // RemainModifyTimes matters.
    if (rules.IsChannelMode())
        return rules.CanChannelPullRealNameWindow && (!record->GetIsVerified() || rules.CanChannelChangeRealName);
    if (record->PendingData.isPending) return rules.CanPendingChangeRealName;
    if (!record->GetIsVerified()) return true;
    if (record->RemainModifyTimes == 0 || !rules.CanChangeRealName) return false;
    // Details typed in locally may be changed at any age. Other details need
    // CanAdultChangeRealName if the player counts as an adult by Age, but not if they count as a
    // child.
    return record->DataFrom == DataFrom::Local || !IsAdult() || rules.CanAdultChangeRealName;
}

std::string PlayerBirthNameData::GetDeviceRealNameDataKey() {
    const std::string device = Common::CommonWrapper::GetWrapper().GetChannelName_DeviceId();
    return RealNameConfig::GetConfig().IsSavePlayerBirthSingle ? "DefaultPlayerBirthNameData_" + device : device;
}

PlayerBirthNameData::Shared PlayerBirthNameData::GetDeviceRealNameData() {
    return UseIdentity(GetDeviceRealNameDataKey());
}

void PlayerBirthNameData::SetDeviceRealNameData(Shared data) {
    identityFile.Set(GetDeviceRealNameDataKey(), std::move(data));
}

std::int32_t PlayerBirthNameData::GetMaxCacheAge() { return DataHelper::GetInstance().GetInt(MaxCacheAgeKey, 0); }

void PlayerBirthNameData::SetMaxCacheAge(std::int32_t age) { DataHelper::GetInstance().SetInt(MaxCacheAgeKey, age); }

std::string PlayerBirthNameData::GetSaveFolder() { return identityFile.GetFolder(); }
std::string PlayerBirthNameData::GetAllDataPath() { return identityFile.GetPath(); }
PlayerBirthNameData::Dictionary& PlayerBirthNameData::GetAllData() { return identityFile.GetAll(); }
void PlayerBirthNameData::SetAllData(Dictionary all) { identityFile.SetAll(std::move(all)); }
void PlayerBirthNameData::Save() { identityFile.Save(); }
void PlayerBirthNameData::Clear() { identityFile.Clear(); }

void PlayerBirthNameData::RemoveOldData() {
    std::vector<std::pair<std::string, Shared>> kept(GetAllData().begin(), GetAllData().end());
    // The map is ordered by key, so its entries are copied and sorted with the latest use first.
    // Equal times keep the key order.
    std::ranges::stable_sort(kept, std::greater(), [](const auto& entry) { return entry.second->ActiveUnix; });
    // Of 17 records the two used longest ago are dropped. Without the size check, resize would pad
    // a shorter list with null records, which the loop below would dereference.
    if (kept.size() > MaxSaveDataCount) kept.resize(MaxSaveDataCount);
    for (const auto& [key, record] : kept) {
        // The records are shared, so code that still holds one sees the masked name too.
        record->Name = Masked;
        if (record->OriginUnix == 0) record->OriginUnix = RealNameSundry::GetUnixNow();
    }
    SetAllData({kept.begin(), kept.end()});
}

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] { identityFile.ResetForTests(); }));

} // namespace Quorlimend::RealName
