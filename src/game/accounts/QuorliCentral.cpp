/*
 * Starts the online service and turns its login and logout events into changes of the current
 * account and screen. Construct subscribes to the events and runs Boot, which fetches the
 * announcements on success. A login passes from Login through RunLogin to the service and returns
 * through loginResultEvent; EnterWithProfile then hands the user's ids to AccountEntrance. The
 * state field decides which of these requests go through.
 */
#include "game/accounts/QuorliCentral.h"

#include "engine/core/Log.h"
#include "engine/platform/Platform.h"
#include "framework/timers/AwaitTask.h"
#include "game/accounts/AccountEntrance.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/AnnouncementReceiver.h"
#include "game/accounts/GameService.h"
#include "game/shell/GameLayer.h"
#include "game/shell/GameSystem.h"
#include "service/common/ServiceSettings.h"

namespace Zorvan::Game {

namespace {

/// The service for new game instances. It is never destroyed, because at the end of the program the events to which it
/// listens could be destroyed first.
auto& installedService = *new std::shared_ptr<GameService>;

} // namespace

// The fallback to a plain GameService means that _sdk is not null even if nothing is installed.
QuorliCentral::QuorliCentral() : _sdk(installedService ? installedService : std::make_shared<GameService>()) {}

QuorliCentral* QuorliCentral::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetServiceHub() : nullptr;
}

void QuorliCentral::Install(std::shared_ptr<GameService> service) { installedService = std::move(service); }

bool QuorliCentral::IsUseQuorliLogin() const { return _sdk->IsAvailable(); }

void QuorliCentral::Construct() {
    Leaf::Construct();
    // Subscribed before Boot starts, so that events raised during the start already have their
    // listeners.
    _sdk->loginResultEvent.Add({this, &QuorliCentral::LoginFinished});
    _sdk->logoutEvent.Add({this, &QuorliCentral::LogoutFinished});
    GetObject()->StartRoutine(Boot());
}

Routine QuorliCentral::Boot() {
    state = State::Booting;
    const Task<> boot = _sdk->Boot();
    co_await AwaitTask(boot);
    if (!boot.IsDone()) {
        Log::Warning("the service could not be started: ", GetErrorText(boot.GetError()));
        state = State::Failed;
        bootFailedEvent();
        co_return;
    }
    // Must precede StartFetch, which does nothing unless IsConstructed returns true.
    state = State::Ready;
    AnnouncementReceiverLeaf::Get()->StartFetch();
}

void QuorliCentral::Login() {
    // Ignored while booting, because RunLogin may call Boot and two boots must not overlap.
    if (IsUseQuorliLogin() && !IsBooting()) GetObject()->StartRoutine(RunLogin());
}

Routine QuorliCentral::RunLogin() {
    if (HasBootFailed()) co_await Boot();
    // The result arrives through loginResultEvent.
    if (IsConstructed()) _sdk->Login().Forget();
}

void QuorliCentral::LoginFinished(bool isSuccess) {
    if (isSuccess) GetObject()->StartRoutine(EnterWithProfile());
}

Routine QuorliCentral::EnterWithProfile() {
    const Task<SdkState> profile = _sdk->GetUserProfile();
    co_await AwaitTask(profile);
    if (profile.IsDone()) {
        AccountEntrance::Get()->QuorliLogin(profile.GetResult(), [] { GameLayer::Get().StartGame(); });
        co_return;
    }
    Log::Warning("the player's profile did not arrive: ", GetErrorText(profile.GetError()));
    // If the request was cancelled, the user has already logged out. If an account has become current in the meantime,
    // it must stay signed in.
    if (profile.IsCancelled() || AccountProcessorLeaf::Get()->GetCurrent()) co_return;
    Logout();
    profileFailedEvent();
}

// Without a login through the service, no logoutEvent can be expected, so the local part of the
// logout runs directly.
void QuorliCentral::Logout() {
    if (_sdk->IsLoggedIn())
        _sdk->Logout();
    else
        LogoutFinished(true);
}

void QuorliCentral::LogoutFinished(bool isLogout) {
    // After a failed logout the account stays current and the screen does not change.
    if (!isLogout) return;
    AccountEntrance::Get()->EndLogin();
    GameLayer::Get().ReturnToTitle();
}

void QuorliCentral::ShowAccount() {
    if (IsConstructed()) _sdk->ShowAccountData();
}

void QuorliCentral::OpenQuestionnaire() {
    if (IsConstructed() && _sdk->IsAvailable()) GetObject()->StartRoutine(RunQuestionnaire());
}

Routine QuorliCentral::RunQuestionnaire() {
    const Task<std::string> address = _sdk->GetQuestionnaire(ServiceSettings::Get("questionnaireUrl").AsText());
    co_await AwaitTask(address);
    if (!address.IsDone()) Log::Warning("the questionnaire could not be looked up: ", GetErrorText(address.GetError()));
    // The order of the conditions matters: GetResult is read only if the request is done.
    if (!address.IsDone() || !OpenWebAddress(address.GetResult())) questionnaireFailedEvent();
}

} // namespace Zorvan::Game
