#pragma once

#include <chrono>

#include "LocalBackend.h"
#include "engine/tasks/MainThread.h"
#include "game/GameTest.h"
#include "game/accounts/QuorliCentral.h"
#include "online/OnlineService.h"
#include "service/accounts/flows/AccountSdkController.h"
#include "service/common/ServiceReset.h"
#include "service/config/SdkConfigManager.h"

namespace Zorvan::Online {

/// The real service, except that it answers requests for news before it returns. The game gives up on those after a few
/// seconds, and the driver's seconds pass faster than a server's.
class PromptService final : public OnlineService {
public:
    /// While this is off, a login goes on without the identity check and its views.
    static inline bool checksIdentity = false;

    void InitRealName() override {
        if (checksIdentity) OnlineService::InitRealName();
    }
    void ResumeRealNameLogic() override {
        if (checksIdentity) OnlineService::ResumeRealNameLogic();
    }
    Task<DateTime> GetServerUtcTime() override { return Finished(OnlineService::GetServerUtcTime()); }
    Task<std::vector<Game::AnnouncementOpenAPIModel>> FetchAnnouncements(DateTime utcTime) override {
        return Finished(OnlineService::FetchAnnouncements(utcTime));
    }

private:
    template<class T> static Task<T> Finished(Task<T> request) {
        request.Wait();
        return request;
    }
};

/// The real game with the real service layer, talking to a back end of the test's own.
///
///     TEST_F(OnlineTest, ANewPlayerBeginsInTheFirstBattle) {
///         backend.CreateAccount("ada@example.org", "secret123");
///         ReachTitle();
///         LogInOnline("ada@example.org", "secret123");
///         WaitForDungeon();
///     }
class OnlineTest : public Game::GameTest {
protected:
    LocalBackend backend;

    OnlineTest() { StartService(); }
    ~OnlineTest() override {
        StopGameAndService();
        DateTime::UseRealClock();
    }

    /// Returns the distribution, to be changed before the title is reached. A restart brings back the shipped one.
    static DuveRed::Config::DistroInfo& GetDistro() {
        return DuveRed::Config::SdkConfigManager::GetGameConfig()->Distro;
    }
    static void AllowPhoneAndEmail() {
        using DuveRed::Config::PasswordAuthAccountType;
        const auto grant = DuveRed::Config::GrantTypesExtension::GetPasswordAuth(GetDistro().GrantTypes);
        grant->AllowLogin = grant->AllowRegister->AccountType = PasswordAuthAccountType::PhoneAndEmail;
    }

    /// Ends the program as a kill would and starts it again. The saves and the back end stay.
    static void Restart() {
        StopGameAndService();
        Driver::Open();
        StartService();
    }

    /// Plays at no more than real speed until something is so: use it for whatever needs an answer of the server.
    /// Throws when that takes more than a minute.
    static void WaitUntil(const std::string& what, const std::function<bool()>& isSo) {
        using namespace std::chrono;
        constexpr milliseconds frame{20};
        const auto end = steady_clock::now() + minutes(1);
        while (!MainThread::RunUntil(isSo, frame)) {
            if (steady_clock::now() > end) throw std::runtime_error("waited in vain for " + what);
            Driver::Step(1, duration<float>(frame).count());
        }
    }
    /// Moves the wall clock, by which the click throttles and the back end's limits go.
    static void AdvanceClock(double seconds) { DateTime::SetUtcNow(DateTime::UtcNow().AddSeconds(seconds)); }

    static void ReachTitle() {
        Driver::Load("title");
        WaitUntil("the end of the boot", [] { return !Game::QuorliCentral::Get()->IsBooting(); });
        WaitForTitle();
    }
    /// Logs in from the title, past the forms, and returns when the game has taken the account. Follow it with
    /// WaitForDungeon for a new player, or with WaitForHome.
    static void LogInOnline(const std::string& account, const std::string& password) {
        AdvanceClock(10);
        const auto outcome =
            Quorlimend::Services::Accounts::Sdk::AccountSdkController::EmailOrPhoneLogin(account, password).GetResult();
        if (!outcome.ok) throw std::runtime_error("the login failed: " + outcome.message);
        WaitUntil("the profile", [] { return Game::AccountProcessorLeaf::Get()->GetCurrent() != nullptr; });
    }

private:
    static void StartService() {
        ServiceReset::Run();
        Game::QuorliCentral::Install(std::make_shared<PromptService>());
    }
    static void StopGameAndService() {
        Driver::Close();
        ServiceReset::Run();
        Game::QuorliCentral::Install(nullptr);
    }
};

} // namespace Zorvan::Online
