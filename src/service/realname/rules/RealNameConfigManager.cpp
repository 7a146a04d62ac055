/*
 * Decides which identity-check rules apply and installs them. Downloaded rules for the current
 * distribution channel come first, then those shipped with the game, then the built-in ones; a
 * downloaded calendar is then laid over the result. FetchNetConfig refreshes the downloaded
 * folders within a time limit and hands over to SetNetConfigFromCache, which works from the files
 * on the disk and can therefore also be used without a download. The shipped document and the
 * choice made from it stay in memory until a service reset.
 */
#include "service/realname/rules/RealNameConfigManager.h"

#include <optional>

#include "engine/core/Describe.h"
#include "engine/platform/Platform.h"
#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "engine/tasks/Timer.h"
#include "service/common/CommonConfig.h"
#include "service/common/Crypt.h"
#include "service/common/DataHelper.h"
#include "service/common/FileSync.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"
#include "service/common/TimeUtil.h"
#include "service/realname/RealNameLog.h"
#include "service/realname/ResetWatch.h"

namespace Quorlimend::RealName {

using Common::CommonConfig;
using Data::DataHelper;
using OstraCommon::Utils::FileSync;
using Utils::TimeUtil;
using Zorvan::JsonMembers;
using Zorvan::ServiceSettings;
using Zorvan::Task;

namespace {

using ConfigPtr = RealNameConfigManager::ConfigPtr;
using Download = Task<std::vector<std::string>>;

constexpr const char* RulesFolder = "RealName";
constexpr const char* CalendarFolder = "RealNameVacation";

std::optional<OstraRealNameConfigData> shippedDocument;
// Shares its object with shippedDocument or, after a fallback, holds built-in rules. The same
// object can also be the one in force, so changes to it are seen in all these places.
ConfigPtr shippedChoice;

std::string GetDownloadRoot() { return DataHelper::GetInstance().GetInternalPersistentPath() + "/Config"; }

std::string GetRulesVector() { return ServiceSettings::GetKey("realNameVector"); }

// Serves both the shipped and the downloaded rules, which use the same key and vector. Errors in
// reading, decrypting or parsing are left to the callers, which log them and fall back.
template<class Document> Document ReadEncrypted(const std::string& path) {
    const std::string text = DataHelper::GetInstance().ReadFile(path);
    return Zorvan::FromJson<Document>(
        Utils::DESCrypt::GetInstance().Decrypt(text, RealNameConfigManager::GetSecretKey(), GetRulesVector()));
}

/// Returns the downloaded rules for this distribution channel, or null if there are none or they can't be read.
ConfigPtr FindDownloadedRules(bool afterFetch) {
    const std::string path = FileSync::Combine(GetDownloadRoot(), RulesFolder, "RealNameConfig.data");
    if (!DataHelper::GetInstance().Exists(path)) return nullptr;
    try {
        auto document = RealNameConfigManager::LoadRealNameExportConfig(path);
        // A channel that is not listed gives a null pointer here, which makes
        // SetNetConfigFromCache use the shipped rules.
        const ConfigPtr rules = document.Channel2RealNameConfig[CommonConfig::GetConfig().GetChannelName()];
        if (rules)
            LogLine("{0}{1}", afterFetch ? "设置网络实名配置" : "设置本地缓存的网络实名配置", Zorvan::ToJson(*rules));
        return rules;
    } catch (const std::exception& error) {
        LogFileFault(path, error.what());
        return nullptr;
    }
}

/// Copies the downloaded holidays and working days to the rules. An empty list or a damaged file changes nothing.
void ApplyDownloadedCalendar(RealNameConfig& rules, bool afterFetch) {
    const std::string path = FileSync::Combine(GetDownloadRoot(), CalendarFolder, "VacationAndWorkdayConfig.data");
    if (!DataHelper::GetInstance().Exists(path)) return;
    try {
        const std::string text = DataHelper::GetInstance().ReadFile(path);
        LogLine("{0}{1}", afterFetch ? "设置网络假期配置" : "设置本地缓存的网络假期配置", text);
        const auto calendar = Zorvan::FromJson<VacationAndWorkdayConfig>(text);

        // Both lists are converted completely before the rules are touched, so an error halfway
        // leaves the old calendar whole.
        std::vector<RealNameConfig::Vacation> vacations;
        for (const auto& [firstDay, days] : calendar.VacationDays)
            vacations.push_back({TimeUtil::ToDateTime(firstDay), days});
        std::vector<Zorvan::DateTime> workingDays;
        for (const std::int64_t day : calendar.WorkingDays) workingDays.push_back(TimeUtil::ToDateTime(day));

        // Each list replaces the old one instead of being merged with it. A file with holidays but
        // no working days keeps the earlier working days.
        if (!vacations.empty()) rules.VocationDays = std::move(vacations);
        if (!workingDays.empty()) rules.WorkingDays = std::move(workingDays);
    } catch (const std::exception& error) {
        LogFileFault(path, error.what());
    }
}

/// Waits for both downloads, and then fails if one of them has failed.
Task<> AwaitBoth(Download rules, Download calendar) {
    // Waits for the calendar without raising its error, so that its failure can't end the wait
    // while the rules are still loading. If both fail, the error of the rules is the one raised.
    co_await Zorvan::Race(calendar);
    co_await rules;
    co_await calendar;
}

} // namespace

void OstraRealNameConfig::Describe(JsonMembers<OstraRealNameConfig>& json) {
    json.Member("RealNameConfig", &OstraRealNameConfig::RealNameConfig);
}

void OstraRealNameConfigData::Describe(JsonMembers<OstraRealNameConfigData>& json) {
    json.Member("Channel2OstraRealNameConfigIndex", &OstraRealNameConfigData::Channel2OstraRealNameConfigIndex)
        .Member("OstraRealNameConfigs", &OstraRealNameConfigData::OstraRealNameConfigs);
}

void ExportRealNameConfigData::Describe(JsonMembers<ExportRealNameConfigData>& json) {
    json.Member("Channel2RealNameConfig", &ExportRealNameConfigData::Channel2RealNameConfig);
}

void VacationAndWorkdayConfig::Describe(JsonMembers<VacationAndWorkdayConfig>& json) {
    json.Member("VacationDays", &VacationAndWorkdayConfig::VacationDays)
        .Member("WorkingDays", &VacationAndWorkdayConfig::WorkingDays);
}

std::string RealNameConfigManager::GetRealNamePath() { return Zorvan::Folders::GetAssets() + "/rnjax.bytes"; }

std::string RealNameConfigManager::GetSecretKey() { return ServiceSettings::GetKey("realNameKey"); }

// The counterpart of ReadEncrypted: it uses the same key and vector, so the result can be read
// back there.
std::string RealNameConfigManager::Encrypt(const std::string& json) {
    return Utils::DESCrypt::GetInstance().Encrypt(json, GetSecretKey(), GetRulesVector());
}

const OstraRealNameConfigData& RealNameConfigManager::GetOstraRealNameConfigData() {
    if (!shippedDocument) LoadRealNameTotalConfig();
    return *shippedDocument;
}

void RealNameConfigManager::LoadRealNameTotalConfig() {
    try {
        shippedDocument = ReadEncrypted<OstraRealNameConfigData>(GetRealNamePath());
    } catch (const std::exception& error) {
        LogFileFault(GetRealNamePath(), error.what());
        // An empty document lets GetOstraRealNameConfigData dereference the optional even after an
        // error, and keeps it from reading the damaged file again on each call.
        shippedDocument.emplace();
    }
}

ConfigPtr RealNameConfigManager::GetRealNameConfig() {
    if (!shippedChoice) LoadRealNameConfigByChannelName("");
    return shippedChoice;
}

// An empty name stands for the current channel. The choice affects what GetRealNameConfig returns,
// but it doesn't install the rules.
void RealNameConfigManager::LoadRealNameConfigByChannelName(std::string channelName) {
    if (channelName.empty()) channelName = CommonConfig::GetConfig().GetChannelName();
    LogLine("SetRealNameConfigByChannelName {0}", channelName);

    const auto& [indices, entries] = GetOstraRealNameConfigData();
    const auto found = indices.find(channelName);
    // The index comes from a file, so its range is checked. With three entries, 0 to 2 are
    // accepted, while -1 and 3 count as not listed.
    const bool isListed = found != indices.end() && found->second >= 0 && found->second < std::ssize(entries);
    if (const ConfigPtr rules = isListed ? entries[static_cast<std::size_t>(found->second)].RealNameConfig : nullptr) {
        shippedChoice = rules;
        return;
    }
    LogFault("当前实名配置不存在{0}渠道的配置，请添加配置", channelName);
    // An earlier choice survives a request for an unknown channel. The built-in rules step in when
    // nothing has been chosen yet.
    if (!shippedChoice) shippedChoice = RealNameConfig::GetDefaultConfig();
}

std::string RealNameConfigManager::GetFileUrl() {
    const std::string server = contentServer.empty() ? ServiceSettings::Get("contentServer").AsText() : contentServer;
    return FileSync::Combine(server, Zorvan::Platform::Get().isDebugBuild ? "game-test/" : "game/");
}

ExportRealNameConfigData RealNameConfigManager::LoadRealNameExportConfig(const std::string& path) {
    return ReadEncrypted<ExportRealNameConfigData>(path);
}

ConfigPtr RealNameConfigManager::SetNetConfigFromCache(bool afterFetch) {
    ConfigPtr rules = FindDownloadedRules(afterFetch);
    if (!rules) rules = GetRealNameConfig();
    // The calendar is written into the chosen object itself. If these are the shipped rules, the
    // dates therefore stay in them for later calls as well.
    ApplyDownloadedCalendar(*rules, afterFetch);
    // Force is needed because rules are usually in force already when a download arrives.
    RealNameConfig::SetConfig(rules, true);
    return rules;
}

Task<ConfigPtr> RealNameConfigManager::FetchNetConfig() {
    const std::string gameUrl = FileSync::Combine(GetFileUrl(), CommonConfig::GetConfig().GetGameName());
    const Download rules = FileSync::RefreshUseSvrFolder(gameUrl, RulesFolder, GetDownloadRoot());
    // The calendar's address has no game name in it, unlike that of the rules, so all games on the
    // server share one calendar.
    const Download calendar = FileSync::RefreshUseSvrFolder(GetFileUrl(), CalendarFolder, GetDownloadRoot());
    const Task<> downloads = AwaitBoth(rules, calendar);
    const Task<> timeout = Zorvan::Delay(fetchTimeout);

    co_await UnlessReset(Zorvan::Race(downloads, timeout));
    // A failed download raises its error in GetResult, so the rules in force stay as they are. A
    // timeout is merely logged, and the files now on the disk are used.
    if (downloads.IsFinished())
        downloads.GetResult();
    else
        LogLine("拉取网络实名配置超时");
    co_return SetNetConfigFromCache(true);
}

ZORVAN_AT_START(Zorvan::ServiceReset::Add([] {
    RealNameConfigManager::contentServer.clear();
    RealNameConfigManager::fetchTimeout = RealNameConfigManager::UsualFetchTimeout;
    shippedDocument.reset();
    shippedChoice.reset();
    // Force is needed to remove installed rules. The next GetConfig then starts from the built-in
    // ones, without the handlers cleared below.
    RealNameConfig::SetConfig(nullptr, true);
    RealNameConfig::OnGetDefaultConfig.Clear();
}));

} // namespace Quorlimend::RealName
