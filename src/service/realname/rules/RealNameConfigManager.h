#pragma once

#include <chrono>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/tasks/Task.h"
#include "service/realname/rules/RealNameConfig.h"

namespace Quorlimend::RealName {

/// One entry of the shipped rules.
struct OstraRealNameConfig {
    std::shared_ptr<RealName::RealNameConfig> RealNameConfig;
    static void Describe(Zorvan::JsonMembers<OstraRealNameConfig>& json);
};

/// The rules that come with the game. Several distribution channels may share an entry.
struct OstraRealNameConfigData {
    std::map<std::string, std::int32_t> Channel2OstraRealNameConfigIndex;
    std::vector<OstraRealNameConfig> OstraRealNameConfigs;
    static void Describe(Zorvan::JsonMembers<OstraRealNameConfigData>& json);
};

/// The rules that a content server publishes for one game.
struct ExportRealNameConfigData {
    std::map<std::string, std::shared_ptr<RealNameConfig>> Channel2RealNameConfig;
    static void Describe(Zorvan::JsonMembers<ExportRealNameConfigData>& json);
};

/// The calendar that a content server publishes for all games. Its dates are Unix seconds.
struct VacationAndWorkdayConfig {
    /// Each holiday has its first day and its number of days.
    std::vector<std::pair<std::int64_t, std::uint16_t>> VacationDays;
    std::vector<std::int64_t> WorkingDays;
    static void Describe(Zorvan::JsonMembers<VacationAndWorkdayConfig>& json);
};

/// Finds the rules for this distribution channel. Those from the content server replace the shipped ones whole, and
/// the built-in ones stand in when there are neither. A file that cannot be read is logged and passed over.
class RealNameConfigManager {
public:
    using ConfigPtr = std::shared_ptr<RealNameConfig>;

    static constexpr std::chrono::milliseconds UsualFetchTimeout{7000};

    /// "https://content.example"; while it is empty, the service settings name the server.
    static inline std::string contentServer;
    /// How long FetchNetConfig waits for its downloads.
    static inline std::chrono::milliseconds fetchTimeout = UsualFetchTimeout;

    static std::string GetRealNamePath();
    static std::string GetSecretKey();
    /// Turns the JSON text of rules into the content of their file.
    static std::string Encrypt(const std::string& json);

    /// Returns the shipped document, which is read once.
    static const OstraRealNameConfigData& GetOstraRealNameConfigData();
    static void LoadRealNameTotalConfig();
    /// Returns the shipped rules that were chosen; at first those of the game's own channel.
    static ConfigPtr GetRealNameConfig();
    /// An empty name stands for the game's own channel. An unknown one leaves the earlier choice, if there is one.
    static void LoadRealNameConfigByChannelName(std::string channelName);

    /// Returns the address below which the content server keeps the rules. Debug builds have a folder of their own.
    static std::string GetFileUrl();
    /// Throws when the file is missing or damaged.
    static ExportRealNameConfigData LoadRealNameExportConfig(const std::string& path);
    /// Puts what was downloaded in force, as far as it is there. The flag only changes the lines in the log.
    static ConfigPtr SetNetConfigFromCache(bool afterFetch);
    /// Downloads rules and calendar and puts them in force. What arrives too late waits for the next start.
    static Zorvan::Task<ConfigPtr> FetchNetConfig();
};

} // namespace Quorlimend::RealName
