/*
 * Puts the game's account and server calls on top of the service layer. The constructor subscribes
 * to the static login and logout events, Boot creates the service object and stores it in sdk, and
 * the other calls go through that object. Apart from IsLoggedIn and GetLocalDeviceId, they need
 * Boot to have succeeded. Login results and logouts reach the game as events, while queries return
 * tasks with converted records.
 */
#include "online/OnlineService.h"

#include "engine/core/Assert.h"
#include "engine/platform/Platform.h"
#include "framework/texts/CultureText.h"
#include "online/PrivacyPolicy.h"
#include "service/accounts/flows/AccountSdk.h"
#include "service/accounts/flows/GenericLoginResultExtensions.h"
#include "service/accounts/utils/CommonUiUtil.h"
#include "service/facade/QuorlimendService.h"

namespace Zorvan::Online {

using Generated::QuorlimendSdkClient::QuorlimendService;
using Quorlimend::Services::Accounts::AccountSdk;
using Quorlimend::Services::Accounts::SdkEvents;

namespace {

// Fills the gaps that the server may leave: a missing title or payload becomes an empty text, and
// a missing end date becomes the latest possible time, so such an announcement does not expire.
Game::AnnouncementOpenAPIModel ToGameAnnouncement(const Quorlimend::Announcement::V1::AnnouncementOpenAPIModel& sent) {
    return {
        .id = sent.Id,
        .kind = sent.AnnouncementKind,
        .title = sent.Title.value_or(""),
        // Both enumerations have the same values. The game ignores values that it does not know.
        .payloadKind = static_cast<Game::AnnouncementPayloadKind>(sent.AnnouncementMultiLangKind),
        .payload = sent.Payload.value_or(""),
        .validFrom = sent.AvailableSince.GetUtc(),
        .validTo = sent.AvailableUntil ? sent.AvailableUntil->GetUtc() : DateTime{DateTime::MaxTicks},
    };
}

} // namespace

OnlineService::OnlineService() {
    SdkEvents::LoginResultAction.Add({this, &OnlineService::OnLoginResult});
    SdkEvents::LogoutAction.Add({this, &OnlineService::OnLogout});
}

// The events are static, so both handlers must be taken out before this object is gone.
OnlineService::~OnlineService() {
    SdkEvents::LoginResultAction.Remove({this, &OnlineService::OnLoginResult});
    SdkEvents::LogoutAction.Remove({this, &OnlineService::OnLogout});
}

Task<> OnlineService::Boot() {
    // The coroutine writes to sdk after waiting. This reference keeps the object alive until then,
    // even if its owner lets go of it meanwhile.
    const auto keptAlive = shared_from_this();
    PrepareIdentity();
    const SystemLanguage language =
        Runtime::CultureText::IsEnglish() ? SystemLanguage::English : SystemLanguage::Chinese;
    const auto booted = co_await QuorlimendService::Bootstrap(language);
    booted->AddAccountsIntegration();
    // The title and the home menu have account buttons of their own.
    booted->Accounts->HideAccountInformationBtn();
    Quorlimend::Services::Accounts::Utils::CommonUiUtil::OpenUrlAction = OpenWebAddress;
    // The callback holds only the core, not this object. It cannot wait for a task, so the task is
    // started and left to run by itself.
    SdkEvents::OnShowPrivacyPolicy = [core = booted->Core] { ShowPrivacyPolicy(core).Forget(); };
    // Stored last: if a step above throws, sdk stays null and IsLoggedIn keeps returning false.
    sdk = booted;
}

Task<> OnlineService::Login() {
    ZORVAN_ASSERT(sdk); // the title offers the login only after Boot has succeeded
    const auto login = sdk->Accounts->Login({.AutoRenew = false}).First();
    // If the task has already ended, the login was refused before a form was shown, so the error must be displayed
    // here. The forms display all later errors themselves.
    const bool isRefused = login.IsFinished();
    const Quorlimend::Services::Accounts::LoginResult result = co_await login;
    if (isRefused) Quorlimend::Services::Accounts::GenericLoginResultExtensions::ShowUINotification(result);
}

// This event tells the game whether the login worked. Login itself returns no result.
void OnlineService::OnLoginResult(const Quorlimend::Services::Accounts::AccountEventResult& result) {
    loginResultEvent(result.IsOk());
}

// Asks for the remote profile and keeps just the three ids that the game needs.
Task<Game::SdkState> OnlineService::GetUserProfile() {
    const auto state = co_await sdk->Accounts->GetUserProfile(AccountSdk::GetUserProfileMode::Remote).First();
    co_return Game::SdkState{state.User.Id, state.User.PlayerId, state.UniqueId};
}

// May be called before Boot has finished, and then answers false.
bool OnlineService::IsLoggedIn() const { return sdk && sdk->Accounts->StateManager->HasLoggedIn(); }

void OnlineService::Logout() { sdk->Accounts->Logout(nullptr, false); }

void OnlineService::OnLogout(bool isLogout) { logoutEvent(isLogout); }

void OnlineService::ShowAccountData() { sdk->Accounts->ShowAccountData(); }

// Does not use sdk, so the id can be read before Boot.
std::optional<std::string> OnlineService::GetLocalDeviceId() const { return SdkEvents().GetLocalDeviceId(); }

Task<DateTime> OnlineService::GetServerUtcTime() {
    const DateTimeOffset time = co_await sdk->Core->GetUtcDateTimeFromRemoteServer().First();
    co_return time.GetUtc();
}

Task<std::vector<Game::AnnouncementOpenAPIModel>> OnlineService::FetchAnnouncements(DateTime utcTime) {
    const auto result = co_await sdk->Core->FetchAnnouncements(DateTimeOffset::FromUtc(utcTime)).First();
    std::vector<Game::AnnouncementOpenAPIModel> announcements;
    // Keeps the order in which the server sent the announcements.
    for (const auto& sent : result.Unwrap()) announcements.push_back(ToGameAnnouncement(sent));
    co_return announcements;
}

Task<std::string> OnlineService::GetQuestionnaire(const std::string& url) {
    return sdk->Core->GetQuestionnaire(url).First();
}

} // namespace Zorvan::Online
