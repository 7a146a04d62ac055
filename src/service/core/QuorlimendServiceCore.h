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

/// Options for a service core. The core itself takes them from the build configuration.
struct QuorlimendServiceCoreOptions {
    bool EnableCustomDNSResolver = false;
};

/// What the server currently allows the players of this distribution.
struct DistroSetting {
    /// The server enforces this itself; the game does not act on it.
    bool AllowLogin = true;
    std::optional<std::string> LoginDenyMessage;
    bool AllowNewPlayer = true;
    std::optional<std::string> NewPlayerDenyMessage;

    static void Describe(Zorvan::JsonMembers<DistroSetting>& json);
};

/// The heart of the service layer. It owns what all services share, and offers the small ones itself: the server's
/// time, announcements, questionnaires and the remote configuration. The facade makes the only one.
///
/// It must be held by a shared_ptr and is called on the main thread. Its observables start their work anew for each
/// subscription, and deliver on a background thread unless they say otherwise.
class QuorlimendServiceCore : public std::enable_shared_from_this<QuorlimendServiceCore> {
public:
    std::string Endpoint;
    std::shared_ptr<DuveRed::Config::GameConfig> GameConfig;
    SdkContext Context;
    Core::AgentAdaptor AgentAdaptor;
    SdkCache Cache;
    std::shared_ptr<Core::WebViewClient> WebViewClient;
    QuorlimendSdkHttpClient Client;

    /// The port comes from the setting "endpointPort". Throws std::invalid_argument when there is no configuration, or
    /// when endpoint or port cannot be used.
    QuorlimendServiceCore(std::string endpoint, const std::string& language,
                          std::shared_ptr<DuveRed::Config::GameConfig> config);

    /// Fetches the distribution setting and waits for the native agents. Neither a dead server nor an agent that never
    /// gets ready makes it fail.
    Zorvan::Task<> EnsureInitialized();
    /// Gives the defaults, with a warning in the log, when the request fails.
    Zorvan::Task<DistroSetting> SyncDistroSetting() const;

    // Each client is made on first use.

    Announcement::V1::AnnouncementClient& GetAnnouncementClient() { return GetOrMake(announcement); }
    Configurator::V1::ConfiguratorClient& GetConfiguratorClient() { return GetOrMake(configurator); }
    Questionnaire::V1::QuestionnaireClient& GetQuestionnaireClient() { return GetOrMake(questionnaire); }
    ServerTime::V1::TimeClient& GetTimeClient() { return GetOrMake(time); }

    /// Gives the announcements that are valid at that time. A failure comes as a result, never as an error.
    Zorvan::Observable<FetchAnnouncementsResult> FetchAnnouncements(Zorvan::DateTimeOffset serverTime);
    Zorvan::Observable<Zorvan::DateTimeOffset> GetUtcDateTimeFromRemoteServer();

    Zorvan::Task<Questionnaire::V1::QuestionnaireInfo> GetQuestionnaireAsync(const std::string& url);
    /// Gives the address of the page to open, which is empty when the server names none.
    Zorvan::Observable<std::string> GetQuestionnaire(std::string url);
    /// Delivers on the main thread. A yes is remembered for good; a failure is logged and gives false.
    Zorvan::Observable<bool> IsAnswered(std::string url);

    /// Gives the remote configuration as a record of the caller's. A failure comes as a result, never as an error.
    template<class T> Zorvan::Observable<FetchConfigurationsResult<T>> FetchServerDynamicConfig() {
        return Zorvan::Observable<FetchConfigurationsResult<T>>::FromTask([self = shared_from_this()] {
            return ReadDynamicConfig<T>(self->GetConfiguratorClient().ConfigurationsAsync());
        });
    }

    /// Whether the second time lies at least 24 hours after the first.
    static bool HasPassedOneDay(Zorvan::DateTime utcTime1, Zorvan::DateTime utcTime2);
    /// Whether the first time lies after the second, on the same date.
    static bool IsAfterAndSameDay(Zorvan::DateTime utcTime1, Zorvan::DateTime utcTime2);
    /// Weeks begin on Monday.
    static bool IsInSameWeek(Zorvan::DateTime utcTime1, Zorvan::DateTime utcTime2);

private:
    std::optional<Announcement::V1::AnnouncementClient> announcement;
    std::optional<Configurator::V1::ConfiguratorClient> configurator;
    std::optional<Questionnaire::V1::QuestionnaireClient> questionnaire;
    std::optional<ServerTime::V1::TimeClient> time;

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
