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

/// One announcement of the maker, which is valid for a while.
struct AnnouncementOpenAPIModel {
    Guid id;
    int kind = 1; ///< 0 or less for one that opens by itself and blocks the game.
    std::string title;
    AnnouncementPayloadKind payloadKind = AnnouncementPayloadKind::Text;
    std::string payload;
    DateTime validFrom{}, validTo{};
};

/// Holds what the identity service knows of an account.
struct RealNameRecord {
    bool isSuccess = false;
    std::string message;
};

/// Answers everything that the game asks of its maker's servers, about accounts, announcements and identity checks.
/// This base stands for the game without servers: it is not available, and each request fails. Events are raised on the
/// main thread.
class GameService {
public:
    CallbackList<bool> loginResultEvent, logoutEvent; ///< Raised with true after a success.
    CallbackList<> verifyRealNameResultEvent, getRealNameEvent;

    virtual ~GameService() = default;

    virtual bool IsAvailable() const { return false; }
    virtual Task<> Boot() { return Task<>::FromResult(); }

    // These concern accounts. The service shows screens of its own for them.

    virtual Task<> Login() { return Missing<void>(); }
    /// Fetches who has logged in. The task is cancelled when the login ends before that arrives.
    virtual Task<SdkState> GetUserProfile() { return Missing<SdkState>(); }
    /// Returns whether the service has logged somebody in, and so must log him out.
    virtual bool IsLoggedIn() const { return false; }
    virtual void Logout() {}
    virtual void ShowAccountData() {}
    virtual std::optional<std::string> GetLocalDeviceId() const { return std::nullopt; }

    // These concern news.

    virtual Task<DateTime> GetServerUtcTime() { return Missing<DateTime>(); }
    virtual Task<std::vector<AnnouncementOpenAPIModel>> FetchAnnouncements(DateTime utcTime) {
        return Missing<std::vector<AnnouncementOpenAPIModel>>();
    }
    /// Returns the address at which this player can answer a questionnaire.
    virtual Task<std::string> GetQuestionnaire(const std::string& url) { return Missing<std::string>(); }

    // These concern the identity of the player and the limits of his play time.

    virtual void SetRealNameUid(const std::string& uid) {}
    virtual bool IsRealNameInit() const { return false; }
    virtual void InitRealName() {}
    virtual void ResumeRealNameLogic() {}
    /// Follows a logout. Nothing is checked or shown until the next login.
    virtual void PauseRealNameLogic() {}
    virtual Task<RealNameRecord> GetRealNameInfo() { return Missing<RealNameRecord>(); }
    virtual void CheckCADPALimit(const RealNameRecord& record) {}
    /// Returns false when no view about the identity check is shown. Otherwise the view's confirm button hides it and
    /// runs the callback.
    virtual bool AwaitRealNameGuide(std::function<void()> onConfirm) { return false; }

private:
    template<class T> static Task<T> Missing() { return Task<T>::FromError(std::runtime_error("there is no service")); }
};

} // namespace Zorvan::Game
