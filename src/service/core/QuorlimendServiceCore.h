#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/tasks/Observable.h"
#include "service/config/GameConfig.h"
#include "service/core/AgentAdaptor.h"
#include "service/core/AnnouncementClient.h"
#include "service/core/ConfiguratorClient.h"
#include "service/core/QuestionnaireClient.h"
#include "service/core/QuorlimendSdkHttpClient.h"
#include "service/core/Result.h"
#include "service/core/SdkCache.h"
#include "service/core/SdkContext.h"
#include "service/core/TimeClient.h"

namespace Quorlimend::Services::Core {

class WebViewClient;

ZORVAN_NAMED_ENUM(FetchAnnouncementsErrorKind, InternalError = 1, NetworkNotReachable, JsonSerializationError,
                  UnknownError);
ZORVAN_NAMED_ENUM(FetchConfigurationsErrorKind, InternalError = 1, NetworkNotReachable, JsonSerializationError,
                  UnknownError);

using FetchAnnouncementsResult =
    Result<std::vector<Announcement::V1::AnnouncementOpenAPIModel>, Failure<FetchAnnouncementsErrorKind>>;
template<class T> using FetchConfigurationsResult = Result<T, Failure<FetchConfigurationsErrorKind>>;

/// Options for a QuorlimendServiceCore. Nothing uses this struct, since the core reads the DNS option from the build
/// configuration.
struct QuorlimendServiceCoreOptions {
    bool EnableCustomDNSResolver = false;
};

/// What the server currently allows the players of this distribution.
struct DistroSetting {
    /// Whether players may log in. The server enforces this; the game ignores the field.
    bool AllowLogin = true;
    std::optional<std::string> LoginDenyMessage;
    bool AllowNewPlayer = true;
    std::optional<std::string> NewPlayerDenyMessage;

    static void Describe(Zorvan::JsonMembers<DistroSetting>& json);
};

/// The root object of the service layer. It owns what all services share, and offers the server's time, announcements,
/// questionnaires and the remote configuration. QuorlimendService creates the only instance.
///
/// Must be held by a shared_ptr and called on the main thread. Each subscription to an observable from this class sends
/// a new request. Results arrive on a background thread, unless the function's comment says something else.
class QuorlimendServiceCore : public std::enable_shared_from_this<QuorlimendServiceCore> {
public:
    std::string Endpoint;
    std::shared_ptr<DuveRed::Config::GameConfig> GameConfig;
    SdkContext Context;
    Core::AgentAdaptor AgentAdaptor;
    SdkCache Cache;
    std::shared_ptr<Core::WebViewClient> WebViewClient;
    QuorlimendSdkHttpClient Client;
    /// The functions below create these clients. The game never touches the fields.
    std::optional<Announcement::V1::AnnouncementClient> Announcement;
    std::optional<Configurator::V1::ConfiguratorClient> Configurator;
    std::optional<Questionnaire::V1::QuestionnaireClient> Questionnaire;
    std::optional<ServerTime::V1::TimeClient> Time;

    /// Connects to the host of `endpoint` with the port from the setting "endpointPort". Throws std::invalid_argument
    /// if config is null, or if the endpoint or the port is invalid.
    QuorlimendServiceCore(std::string endpoint, const std::string& language,
                          std::shared_ptr<DuveRed::Config::GameConfig> config);

    /// Fetches the DistroSetting and waits for the native agents. Succeeds even if the server is unreachable or an
    /// agent never gets ready.
    Zorvan::Task<> EnsureInitialized();
    /// Fetches the DistroSetting. If the request fails, logs a warning and returns the defaults.
    Zorvan::Task<DistroSetting> SyncDistroSetting() const;

    // Each client below is created on first use.

    Announcement::V1::AnnouncementClient& GetAnnouncementClient() { return GetOrMake(Announcement); }
    Configurator::V1::ConfiguratorClient& GetConfiguratorClient() { return GetOrMake(Configurator); }
    Questionnaire::V1::QuestionnaireClient& GetQuestionnaireClient() { return GetOrMake(Questionnaire); }
    ServerTime::V1::TimeClient& GetTimeClient() { return GetOrMake(Time); }

    /// Emits the announcements that are valid at serverTime. If the request fails, emits a failed result.
    Zorvan::Observable<FetchAnnouncementsResult> FetchAnnouncements(Zorvan::DateTimeOffset serverTime);
    Zorvan::Observable<Zorvan::DateTimeOffset> GetUtcDateTimeFromRemoteServer();

    Zorvan::Task<Questionnaire::V1::QuestionnaireInfo> GetQuestionnaireAsync(const std::string& url);
    /// Emits the address of the questionnaire's web page, or an empty string if the server names none.
    Zorvan::Observable<std::string> GetQuestionnaire(std::string url);
    /// Emits on the main thread whether the player has answered the questionnaire. If the request fails, logs the error
    /// and emits false. The game never calls this.
    Zorvan::Observable<bool> IsAnswered(std::string url);

    /// Emits the remote configuration, parsed as a T. If the request fails, emits a failed result. The game never calls
    /// this.
    template<class T> Zorvan::Observable<FetchConfigurationsResult<T>> FetchServerDynamicConfig() {
        return Zorvan::Observable<FetchConfigurationsResult<T>>::FromTask([self = shared_from_this()] {
            return ReadDynamicConfig<T>(self->GetConfiguratorClient().ConfigurationsAsync());
        });
    }

    /// Whether utcTime2 is at least 24 hours later than utcTime1. The game never calls this.
    static bool HasPassedOneDay(Zorvan::DateTime utcTime1, Zorvan::DateTime utcTime2);
    /// Whether utcTime1 is later than utcTime2 on the same date. The game never calls this.
    static bool IsAfterAndSameDay(Zorvan::DateTime utcTime1, Zorvan::DateTime utcTime2);
    /// Whether both times lie in the same week. Weeks begin on Monday. The game never calls this.
    static bool IsInSameWeek(Zorvan::DateTime utcTime1, Zorvan::DateTime utcTime2);

private:
    void CloseRegistration(const std::optional<std::string>& message);
    void ChooseSubDistro();
    Zorvan::Task<bool> AskWhetherAnswered(std::string url);

    template<class T> T& GetOrMake(std::optional<T>& client) {
        return client ? *client : client.emplace("", Client.Client.AsHttpClient());
    }
    template<class T> static Zorvan::Task<FetchConfigurationsResult<T>> ReadDynamicConfig(
        Zorvan::Task<Configurator::V1::ConfigurationInfo> request) {
        Failure<FetchConfigurationsErrorKind> failure;
        try {
            const auto info = co_await request.OnAnyThread();
            if (!info.Configurations) throw std::runtime_error("the reply holds no configuration");
            co_return FetchConfigurationsResult<T>::Ok(Zorvan::FromJson<T>(*info.Configurations));
        } catch (const Zorvan::JsonShapeError&) {
            failure.Error = FetchConfigurationsErrorKind::JsonSerializationError;
            failure.Exception = std::current_exception();
        } catch (...) {
            failure.Error = FetchConfigurationsErrorKind::UnknownError;
            failure.Exception = std::current_exception();
        }
        co_return FetchConfigurationsResult<T>::Err(failure);
    }
};

} // namespace Quorlimend::Services::Core
