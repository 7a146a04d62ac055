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

/// Says what the payload of an announcement is: plain text, an address to open, or a page in HTML.
enum class AnnouncementPayloadKind { Text, Link, Html };

/// An announcement to the players. It is shown from validFrom to validTo.
struct AnnouncementOpenAPIModel {
    Guid id;
    int kind = 1; ///< 0 or less if the announcement opens by itself and blocks the game.
    std::string title;
    AnnouncementPayloadKind payloadKind = AnnouncementPayloadKind::Text;
    std::string payload;
    DateTime validFrom{}, validTo{};
};

/// The answer of the identity service about an account.
struct RealNameRecord {
    bool isSuccess = false;
    std::string message;
};

/// Connects the game to its online service for accounts, announcements and identity checks. This base class is used if
/// there is no service: IsAvailable returns false, and all requests fail. Events are raised on the main thread.
class GameService {
public:
    CallbackList<bool> loginResultEvent, logoutEvent; ///< The argument is true if the login or logout has succeeded.
    CallbackList<> verifyRealNameResultEvent, getRealNameEvent;

    virtual ~GameService() = default;

    virtual bool IsAvailable() const { return false; }
    virtual Task<> Boot() { return Task<>::FromResult(); }

    // Functions for accounts. The service shows its own screens for them.

    virtual Task<> Login() { return Missing<void>(); }
    /// Fetches the ids of the user who has logged in. If the user logs out before the ids arrive, the task is
    /// cancelled.
    virtual Task<SdkState> GetUserProfile() { return Missing<SdkState>(); }
    /// Returns true if a user has logged in through the service. This user must also log out through the service.
    virtual bool IsLoggedIn() const { return false; }
    virtual void Logout() {}
    virtual void ShowAccountData() {}
    virtual std::optional<std::string> GetLocalDeviceId() const { return std::nullopt; }

    // Functions for announcements. FetchAnnouncements needs the time that GetServerUtcTime returns.

    virtual Task<DateTime> GetServerUtcTime() { return Missing<DateTime>(); }
    virtual Task<std::vector<AnnouncementOpenAPIModel>> FetchAnnouncements(DateTime utcTime) {
        return Missing<std::vector<AnnouncementOpenAPIModel>>();
    }
    /// Looks up the questionnaire that the service lists under `url`. Returns the address at which this player can
    /// answer it.
    virtual Task<std::string> GetQuestionnaire(const std::string& url) { return Missing<std::string>(); }

    // Functions for the identity of the player and the limits of the play time.

    virtual void SetRealNameUid(const std::string& uid) {}
    virtual bool IsRealNameInit() const { return false; }
    virtual void InitRealName() {}
    virtual void ResumeRealNameLogic() {}
    /// Called after a logout. Stops all identity checks until the next login.
    virtual void PauseRealNameLogic() {}
    virtual Task<RealNameRecord> GetRealNameInfo() { return Missing<RealNameRecord>(); }
    virtual void CheckCADPALimit(const RealNameRecord& record) {}
    /// Returns true if the service is showing a view about the identity check. In this case, onConfirm is called when
    /// the player confirms the view.
    virtual bool AwaitRealNameGuide(std::function<void()> onConfirm) { return false; }

private:
    template<class T> static Task<T> Missing() { return Task<T>::FromError(std::runtime_error("there is no service")); }
};

} // namespace Zorvan::Game
