#pragma once

#include <memory>

#include "online/IdentityService.h"
#include "service/accounts/state/SdkEvents.h"

namespace Generated::QuorlimendSdkClient {
class QuorlimendService;
}

namespace Zorvan::Online {

/// The game's service when the settings name a server. It boots the service layer in the game's language, passes the
/// game's requests on to it, and converts the answers into the game's own records. It must be held by a shared_ptr.
class OnlineService : public IdentityService, public std::enable_shared_from_this<OnlineService> {
public:
    OnlineService();
    ~OnlineService() override;

    bool IsAvailable() const override { return true; }
    /// A dead server does not fail the boot; a configuration that cannot be read does.
    Task<> Boot() override;

    /// Always asks for the password: a stored session is not renewed.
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
    /// Null until a boot has succeeded.
    std::shared_ptr<Generated::QuorlimendSdkClient::QuorlimendService> sdk;

    void OnLoginResult(const Quorlimend::Services::Accounts::AccountEventResult& result);
    void OnLogout(bool isLogout);
};

} // namespace Zorvan::Online
