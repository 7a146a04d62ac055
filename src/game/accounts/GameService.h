#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/DateTime.h"
#include "engine/core/Event.h"
#include "engine/core/Guid.h"
#include "engine/tasks/Task.h"
#include "game/accounts/Account.h"

namespace Zorvan::Game {

enum class AnnouncementPayloadKind { Text, Link, Html };

/// News from the maker, valid for a while.
struct AnnouncementOpenAPIModel {
    Guid id;
    /// One of kind 0 or below opens by itself and blocks the screen.
    int kind = 1;
    std::string title;
    AnnouncementPayloadKind payloadKind = AnnouncementPayloadKind::Text;
    std::string payload;
    DateTime validFrom{}, validTo{};
};

/// What the identity service knows of an account.
struct RealNameRecord {
    bool isSuccess = false;
    std::string message;
};

/// All that the game asks of the maker's servers: accounts, announcements, identity checks. This base is the game
/// without them: it is not available, and has nothing to tell. Events are raised on the main thread.
class GameService {
public:
    virtual ~GameService() = default;

    virtual bool IsAvailable() const { return false; }
    virtual Task<> Boot() { return Task<>::FromResult(); }

    // Accounts. The service shows its own screens.

    virtual Task<> Login() { return Missing<void>(); }
    /// The task is cancelled when the login has ended before the profile arrives.
    virtual Task<SdkState> GetUserProfile() { return Missing<SdkState>(); }
    /// Whether a logout is the service's to make.
    virtual bool IsLoggedIn() const { return false; }
    virtual void Logout() {}
    virtual void ShowAccountData() {}
    virtual std::optional<std::string> GetLocalDeviceId() const { return std::nullopt; }
    /// Both tell whether it succeeded.
    CallbackList<bool> loginResultEvent, logoutEvent;

    // News.

    virtual Task<DateTime> GetServerUtcTime() { return Missing<DateTime>(); }
    virtual Task<std::vector<AnnouncementOpenAPIModel>> FetchAnnouncements(DateTime utcTime) {
        return Missing<std::vector<AnnouncementOpenAPIModel>>();
    }
    /// The address at which this player answers a questionnaire.
    virtual Task<std::string> GetQuestionnaire(const std::string& url) { return Missing<std::string>(); }

    // Identity and the limits of play time.

    virtual void SetRealNameUid(const std::string& uid) {}
    virtual bool IsRealNameInit() const { return false; }
    virtual void InitRealName() {}
    virtual void ResumeRealNameLogic() {}
    /// The player has logged out: nothing is checked or shown until the next login.
    virtual void PauseRealNameLogic() {}
    virtual Task<RealNameRecord> GetRealNameInfo() { return Missing<RealNameRecord>(); }
    virtual void CheckCADPALimit(const RealNameRecord& record) {}
    /// False when no guide view is shown. Else its confirm button hides it and runs the action.
    virtual bool AwaitRealNameGuide(std::function<void()> onConfirm) { return false; }
    CallbackList<> verifyRealNameResultEvent, getRealNameEvent;

private:
    template<class T> static Task<T> Missing() { return Task<T>::FromError(std::runtime_error("there is no service")); }
};

} // namespace Zorvan::Game
