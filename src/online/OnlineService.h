#pragma once

#include <memory>

#include "online/IdentityService.h"
#include "service/accounts/state/SdkEvents.h"

namespace Generated::QuorlimendSdkClient {
class QuorlimendService;
}

namespace Zorvan::Online {

/// Implements GameService with a server, if the settings contain one. It starts the service layer in the game's
/// language, forwards the game's calls to it, and converts the results to the game's own records. Objects of this class
/// must be owned by a shared_ptr.
class OnlineService : public IdentityService, public std::enable_shared_from_this<OnlineService> {
public:
    OnlineService();
    ~OnlineService() override;

    bool IsAvailable() const override { return true; }
    /// Starts the service layer. The task fails if the configuration cannot be read, but not if the server is
    /// unreachable.
    Task<> Boot() override;

    /// Always asks for the password, because stored sessions are not renewed.
    Task<> Login() override;
    Task<Game::SdkState> GetUserProfile() override;
    bool IsLoggedIn() const override;
    void Logout() override;
    void ShowAccountData() override;
    std::optional<std::string> GetLocalDeviceId() const override;

    Task<DateTime> GetServerUtcTime() override;
    Task<std::vector<Game::AnnouncementOpenAPIModel>> FetchAnnouncements(DateTime utcTime) override;
    Task<std::string> GetQuestionnaire(const std::string& url) override;

private:
    /// Null until Boot has succeeded.
    std::shared_ptr<Generated::QuorlimendSdkClient::QuorlimendService> sdk;

    void OnLoginResult(const Quorlimend::Services::Accounts::AccountEventResult& result);
    void OnLogout(bool isLogout);
};

} // namespace Zorvan::Online
