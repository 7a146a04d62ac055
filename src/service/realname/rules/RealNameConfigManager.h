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

/// One set of rules for the identity check, in the file that comes with the game.
struct OstraRealNameConfig {
    std::shared_ptr<RealName::RealNameConfig> RealNameConfig;
    static void Describe(Zorvan::JsonMembers<OstraRealNameConfig>& json);
};

/// The file that comes with the game and contains rules for the identity check. It says which distribution channel uses
/// which set of rules.
struct OstraRealNameConfigData {
    std::map<std::string, std::int32_t> Channel2OstraRealNameConfigIndex;
    std::vector<OstraRealNameConfig> OstraRealNameConfigs;
    static void Describe(Zorvan::JsonMembers<OstraRealNameConfigData>& json);
};

/// The rules that a content server publishes for a game, by distribution channel.
struct ExportRealNameConfigData {
    std::map<std::string, std::shared_ptr<RealNameConfig>> Channel2RealNameConfig;
    static void Describe(Zorvan::JsonMembers<ExportRealNameConfigData>& json);
};

/// The holidays and working days that a content server publishes for all games. Dates are in Unix seconds.
struct VacationAndWorkdayConfig {
    /// The first day of each holiday, and its number of days.
    std::vector<std::pair<std::int64_t, std::uint16_t>> VacationDays;
    std::vector<std::int64_t> WorkingDays;
    static void Describe(Zorvan::JsonMembers<VacationAndWorkdayConfig>& json);
};

/// Finds the rules for this distribution channel. Downloaded rules are preferred, then the rules in the file that comes
/// with the game, and then the built-in rules. A file that can't be read is logged and ignored.
class RealNameConfigManager {
public:
    using ConfigPtr = std::shared_ptr<RealNameConfig>;

    static constexpr std::chrono::milliseconds UsualFetchTimeout{7000};

    /// The address of the content server, such as "https://content.example". If empty, the address in the service
    /// settings is used.
    static inline std::string contentServer;
    /// How long FetchNetConfig waits for its downloads.
    static inline std::chrono::milliseconds fetchTimeout = UsualFetchTimeout;

    static std::string GetRealNamePath();
    static std::string GetSecretKey();
    /// Encrypts the JSON text of the rules for the identity check. The file that comes with the game must be encrypted
    /// like this.
    static std::string Encrypt(const std::string& json);

    /// Returns the content of the rules file that comes with the game. The file is read only once.
    static const OstraRealNameConfigData& GetOstraRealNameConfigData();
    static void LoadRealNameTotalConfig();
    /// Returns the set of rules that LoadRealNameConfigByChannelName has chosen from the file that comes with the game.
    /// By default, this is the set for the game's own channel.
    static ConfigPtr GetRealNameConfig();
    /// Chooses the rules of the identity check for a distribution channel. An empty name means the game's own channel.
    /// If the name is unknown, the rules that were chosen before are kept.
    static void LoadRealNameConfigByChannelName(std::string channelName);

    /// Returns the web address of the folder with the rules of the identity check. Debug builds use a separate folder.
    static std::string GetFileUrl();
    /// Reads the rules of the identity check from a downloaded file. Throws if the file is missing or damaged.
    static ExportRealNameConfigData LoadRealNameExportConfig(const std::string& path);
    /// Applies the downloaded rules and holidays of the identity check, if there are any, and returns the rules.
    /// afterFetch only changes the text in the log.
    static ConfigPtr SetNetConfigFromCache(bool afterFetch);
    /// Downloads the rules and holidays for the identity check, and applies them. If the downloads take longer than
    /// fetchTimeout, they are used only when the game starts the next time.
    static Zorvan::Task<ConfigPtr> FetchNetConfig();
};

} // namespace Quorlimend::RealName
