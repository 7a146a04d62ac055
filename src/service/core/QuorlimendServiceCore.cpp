/*
 * Builds the objects that the service layer shares, and turns server replies into checked values.
 * EnsureInitialized applies the server's setting first, then waits for the agents, and finally may
 * switch to a sub-distribution. Both of the steps that change something write to the shared
 * GameConfig, so its other holders see the result. The request functions capture shared_from_this,
 * which keeps the core and its clients alive while a request is being started.
 */
#include "service/core/QuorlimendServiceCore.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/platform/Platform.h"
#include "service/agents/AgentHub.h"
#include "service/common/ConcreteDataFileAgent.h"
#include "service/common/ConcreteJson.h"
#include "service/common/ConcreteLog.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"
#include "service/core/WebViewClient.h"

namespace Quorlimend::Services::Core {

using Zorvan::DateTime;
using Zorvan::DateTimeOffset;
using Zorvan::Observable;
using Zorvan::Task;

namespace {

using Announcements = std::vector<Announcement::V1::AnnouncementOpenAPIModel>;

void InstallCoreBackEnds() {
    Libs::LogHelper::GetInstance().Init(std::make_shared<Libs::ConcreteLog>(), false);
    Libs::LogHelper::SetShowLog(true);
    Libs::JsonHelper::GetInstance().Inject(std::make_shared<Libs::ConcreteJson>());
    // One storage object fills both storage parameters of Init.
    const auto storage = std::make_shared<Libs::ConcreteDataFileAgent>();
    Libs::DataHelper::GetInstance().Init(storage, storage, false);
}

/// Lets the next QuorlimendServiceCore install its own log and storage. Called by ServiceReset.
void ReleaseCoreBackEnds() {
    Libs::LogHelper::GetInstance().SetInit(false);
    Libs::DataHelper::GetInstance().SetInit(false);
}

ZORVAN_AT_START(Zorvan::ServiceReset::Add(&ReleaseCoreBackEnds));

// Runs inside the constructor's initializer list, so a null configuration is refused before the
// later initializers dereference GameConfig.
std::shared_ptr<DuveRed::Config::GameConfig> RequireConfig(std::shared_ptr<DuveRed::Config::GameConfig> config) {
    if (!config) throw std::invalid_argument("the service cannot start without a game configuration");
    return config;
}

std::uint16_t ReadEndpointPort() {
    const Zorvan::Data port = Zorvan::ServiceSettings::Get("endpointPort");
    // The range is tested before the cast, which would otherwise wrap: 65536 would become 0 and
    // pass for the scheme's default port.
    if (!port.IsNone() && (!port.IsInteger() || !std::in_range<std::uint16_t>(port.AsInteger())))
        throw std::invalid_argument("the setting \"endpointPort\" must be a number from 0 to 65535");
    return static_cast<std::uint16_t>(port.AsInteger());
}

// Takes the shared_ptr by value, so the coroutine owns a reference to the client across its
// suspensions. A status other than 200 and a thrown std::exception both end at the last line. The
// defaults returned there allow login and new players, so a server failure doesn't close
// registration.
Task<DistroSetting> RequestDistroSetting(std::shared_ptr<Zorvan::HttpClient> client) {
    try {
        Zorvan::HttpRequest request("POST", "Distro/Setting");
        request.SetBody(std::string_view(), "text/plain; charset=utf-8");
        const Zorvan::HttpResponse response = co_await client->Send(request);
        if (response.status == 200) {
            Zorvan::Log::Info("SyncDistroSetting completed: ", response.GetStatusName());
            co_return Zorvan::FromJson<DistroSetting>(co_await response.ReadText());
        }
        Zorvan::Log::Warning("SyncDistroSetting failed: ", response.GetStatusName());
    } catch (const std::exception& error) {
        Zorvan::Log::Warning("SyncDistroSetting failed: ", error.what());
    }
    co_return DistroSetting();
}

Task<FetchAnnouncementsResult> KeepValidAnnouncements(Task<Announcements> request, DateTimeOffset now) {
    Failure<FetchAnnouncementsErrorKind> failure;
    try {
        Announcements all = co_await request.OnAnyThread();
        // Both limits are inclusive: news valid from 10:00 to 12:00 is kept at exactly 10:00 and
        // at exactly 12:00. News without AvailableUntil never expires.
        std::erase_if(all, [&](const auto& news) {
            return news.AvailableSince > now || (news.AvailableUntil && *news.AvailableUntil < now);
        });
        co_return FetchAnnouncementsResult::Ok(std::move(all));
    } catch (const Zorvan::TaskCancelled&) {
        // Exception stays null here, so the failure's ToString gives only the name of the error
        // kind. The handler below keeps the exception, whose text is then added.
        Zorvan::Log::Error("the request for announcements was cancelled");
        failure.Error = FetchAnnouncementsErrorKind::UnknownError;
    } catch (...) {
        failure.Error = FetchAnnouncementsErrorKind::InternalError;
        failure.Exception = std::current_exception();
    }
    co_return FetchAnnouncementsResult::Err(failure);
}

// Reads the reply's text as milliseconds since the Unix epoch and converts them to calendar ticks.
// For example, "1000" gives one second after the epoch, and a negative number gives a time before
// it.
DateTimeOffset ReadServerTime(const ServerTime::V1::UtcNowResponse& reply) {
    constexpr std::int64_t TicksPerMillisecond = DateTime::TicksPerSecond / 1000;
    // Earliest and Latest are the limits of DateTime, counted in milliseconds from the epoch.
    constexpr std::int64_t Earliest = -DateTime::UnixEpochTicks / TicksPerMillisecond;
    constexpr std::int64_t Latest = (DateTime::MaxTicks - DateTime::UnixEpochTicks) / TicksPerMillisecond;
    std::int64_t milliseconds = 0;
    if (!reply.Time || !Zorvan::Detail::ParseWhole(Zorvan::Trim(*reply.Time), milliseconds))
        throw std::invalid_argument("the server's time is no number");
    // This test must come before the multiplication below. Within these limits the product and the
    // sum fit into 64 bits; an unchecked number from the server could overflow them.
    if (milliseconds < Earliest || milliseconds > Latest)
        throw std::out_of_range("the server's time lies outside the calendar");
    return DateTimeOffset::FromUtc({DateTime::UnixEpochTicks + milliseconds * TicksPerMillisecond});
}

// Goes back to midnight of the date, then back to Monday. Days are counted from Sunday as 0, so
// adding 6 modulo 7 gives the days since Monday: Monday (1) gives 0, Wednesday (3) gives 2 and
// Sunday (0) gives 6.
DateTime GetMondayOf(DateTime time) {
    return {time.GetDate().ticks - (time.GetDayOfWeek() + 6) % 7 * DateTime::TicksPerDay};
}

} // namespace

void DistroSetting::Describe(Zorvan::JsonMembers<DistroSetting>& json) {
    json.Member("allowLogin", &DistroSetting::AllowLogin);
    json.Member("loginDenyMessage", &DistroSetting::LoginDenyMessage, Zorvan::JsonNotNull);
    json.Member("allowNewPlayer", &DistroSetting::AllowNewPlayer);
    json.Member("newPlayerDenyMessage", &DistroSetting::NewPlayerDenyMessage, Zorvan::JsonNotNull);
}

// Members are initialized in the order of their declaration in the class, not in the order written
// here. Endpoint and GameConfig must stay declared before Context, Cache, WebViewClient and
// Client, which read them. The initializers use the members because the parameters have been moved
// from.
QuorlimendServiceCore::QuorlimendServiceCore(std::string endpoint, const std::string& language,
                                             std::shared_ptr<DuveRed::Config::GameConfig> config)
    : Endpoint(std::move(endpoint)), GameConfig(RequireConfig(std::move(config))),
      Context(SdkContext::From(GameConfig->Distro.Id, language,
                               GameConfig->Version.empty() ? Zorvan::Platform::Get().version : GameConfig->Version,
                               GameConfig->Id)),
      Cache(GameConfig->Id),
      WebViewClient(std::make_shared<Core::WebViewClient>(GameConfig->Distro.BuildConfig.usePDns)),
      Client(Endpoint, GameConfig->Distro.BuildConfig.usePDns, ReadEndpointPort()) {
    // Runs after all members are built, so a constructor that throws on a bad port or endpoint
    // leaves the global back ends untouched.
    InstallCoreBackEnds();
}

Task<> QuorlimendServiceCore::EnsureInitialized() {
    // The coroutine uses members after each suspension, so it holds its own reference to the core
    // until it ends.
    const auto keepAlive = shared_from_this();
    // Tries again to create the agents, in case the hub could not load the configuration at program start.
    if (AgentAdaptor.AgentHub) AgentAdaptor.AgentHub->CreateAgents();
    const DistroSetting setting = co_await SyncDistroSetting();
    if (!setting.AllowNewPlayer) CloseRegistration(setting.NewPlayerDenyMessage);
    // The sub-distribution depends on the channel id that the agents report, so this wait must
    // come before ChooseSubDistro.
    co_await AgentAdaptor.EnsureInitialized().First();
    if (GameConfig->Distro.IsBlendDistro()) ChooseSubDistro();
}

Task<DistroSetting> QuorlimendServiceCore::SyncDistroSetting() const {
    return RequestDistroSetting(Client.Client.AsHttpClient());
}

// Changes the password grant inside the shared GameConfig. A distribution without that grant is
// left alone. Nothing in this class sets Disabled back to false, so a later SyncDistroSetting
// doesn't reopen registration.
void QuorlimendServiceCore::CloseRegistration(const std::optional<std::string>& message) {
    const auto grant = DuveRed::Config::GrantTypesExtension::GetPasswordAuth(GameConfig->Distro.GrantTypes);
    if (!grant) return;
    // A grant without an AllowRegister record gets an empty one, since Disabled and its warning
    // need a place to be stored.
    if (!grant->AllowRegister) grant->AllowRegister.emplace();
    grant->AllowRegister->Disabled = true;
    grant->AllowRegister->DisabledWarning = message;
}

// Needs distro.SubDistroInfos to be set; EnsureInitialized calls this only for a blend
// distribution. An empty or unlisted channel id keeps the current distribution.
void QuorlimendServiceCore::ChooseSubDistro() {
    if (!AgentAdaptor.AgentHub) return;
    auto& distro = GameConfig->Distro;
    const std::string channelId = AgentAdaptor.AgentHub->callGetChannelId();
    const auto chosen = distro.SubDistroInfos->find(channelId);
    if (channelId.empty() || chosen == distro.SubDistroInfos->end()) return;
    // Context was built from the former id, so both places must change together, or the
    // configuration and the context would name different distributions.
    distro.Id = chosen->second.Id;
    Context.SetDistroId(distro.Id);
}

Observable<FetchAnnouncementsResult> QuorlimendServiceCore::FetchAnnouncements(DateTimeOffset serverTime) {
    // The lambda keeps the serverTime of this call. A later subscription fetches a new list but
    // filters it by the same old time, so call the function again to filter by a newer one.
    return Observable<FetchAnnouncementsResult>::FromTask([self = shared_from_this(), serverTime] {
        return KeepValidAnnouncements(self->GetAnnouncementClient().AnnouncementsAsync(), serverTime);
    });
}

Observable<DateTimeOffset> QuorlimendServiceCore::GetUtcDateTimeFromRemoteServer() {
    const auto ask = [self = shared_from_this()] { return self->GetTimeClient().UtcNowAsync(); };
    return Observable<ServerTime::V1::UtcNowResponse>::FromTask(ask).Select(&ReadServerTime);
}

Task<Questionnaire::V1::QuestionnaireInfo> QuorlimendServiceCore::GetQuestionnaireAsync(const std::string& url) {
    return GetQuestionnaireClient().GetByUrlAsync({url});
}

Observable<std::string> QuorlimendServiceCore::GetQuestionnaire(std::string url) {
    using Questionnaire::V1::QuestionnaireInfo;
    // The lambda owns the address and a reference to the core, because it runs at subscription,
    // when the caller's string may be gone.
    const auto ask = [self = shared_from_this(), url = std::move(url)] { return self->GetQuestionnaireAsync(url); };
    return Observable<QuestionnaireInfo>::FromTask(ask).Select(
        [](const QuestionnaireInfo& info) { return info.Url.value_or(""); });
}

Observable<bool> QuorlimendServiceCore::IsAnswered(std::string url) {
    return Observable<bool>::FromTask(
        [self = shared_from_this(), url = std::move(url)] { return self->AskWhetherAnswered(url); });
}

// Takes the address by value, since a reference could dangle once the coroutine is suspended.
Task<bool> QuorlimendServiceCore::AskWhetherAnswered(std::string url) {
    if (url.empty()) co_return false;
    const auto keepAlive = shared_from_this();
    const std::string tag = "questionnaire_" + url;
    try {
        // Any text under the tag counts as a yes, and then no request is sent.
        if (!Cache.GetString(tag).empty()) co_return true;
        const Questionnaire::V1::QuestionnaireRequest request{url};
        // Awaited without OnAnyThread, unlike the announcements, because the Cache used afterwards
        // belongs to the main thread.
        const auto reply = co_await GetQuestionnaireClient().AnswerStatusAsync(request);
        // Only a yes is remembered. A no can still change, so the next call asks the server again.
        if (reply.Answered) Cache.SetString(tag, "1");
        co_return reply.Answered;
    } catch (const std::exception& error) {
        Zorvan::Log::Exception(error);
        co_return false;
    }
}

bool QuorlimendServiceCore::HasPassedOneDay(DateTime utcTime1, DateTime utcTime2) {
    // Measures elapsed time, not dates: Monday 23:00 to Tuesday 01:00 gives false, and exactly 24
    // hours gives true. If utcTime2 is the earlier one, the difference is negative and the result
    // is false.
    return utcTime2.ticks - utcTime1.ticks >= DateTime::TicksPerDay;
}

bool QuorlimendServiceCore::IsAfterAndSameDay(DateTime utcTime1, DateTime utcTime2) {
    // Here the first argument is the later time, the reverse of HasPassedOneDay. Equal times give
    // false.
    return utcTime1.GetDate() == utcTime2.GetDate() && utcTime1 > utcTime2;
}

bool QuorlimendServiceCore::IsInSameWeek(DateTime utcTime1, DateTime utcTime2) {
    // Comparing the Mondays instead of week numbers keeps a week together when it spans the turn
    // of the year. A Sunday and the day after it give false.
    return GetMondayOf(utcTime1) == GetMondayOf(utcTime2);
}

} // namespace Quorlimend::Services::Core
