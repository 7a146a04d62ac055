/*
 * Takes two users in turn through login, battle, home and logout on one running game, and checks
 * that neither gets the other's saves. In the first round each account is new, goes straight into
 * a battle and gains its own amount of experience at home. In the second round each logs in again
 * and must find that amount.
 */
#include <filesystem>

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/player/PlayerInventory.h"
#include "earlier/shell/ArchiveFile.h"
#include "earlier/shell/EarlierLayer.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/shell/HomeGameMode.h"
#include "earlier/shell/TitleGameMode.h"
#include "online/OnlineTest.h"

namespace Zorvan::Game::Earlier {
namespace {

class ServiceUsersTest : public Online::OnlineTest {
protected:
    ServiceUsersTest() { EarlierLayer::Install(); }
    ~ServiceUsersTest() override {
        // The game is closed while its layer is still installed, and the layer goes afterwards.
        Driver::Close();
        GameLayer::Install(nullptr);
    }

    template<class Mode> static Mode& Await() {
        // The mode can be there before its loading has ended, so both waits are needed, in this
        // order.
        WaitUntil("the next scene", [] { return Mode::GetMain() != nullptr; });
        PlayUntil("the end of its loading", [] { return !Scenes::Find<LoadingWindow>(); });
        return *Mode::GetMain();
    }
};

TEST_F(ServiceUsersTest, TwoUsersPlayInTurnAndEachFindsTheirOwnSaves) {
    const std::pair<const char*, int> users[] = {{"ada@example.org", 11}, {"bo@example.org", 22}};
    Driver::Load("earlier_title");
    WaitUntil("the end of the boot", [] { return !QuorliCentral::Get()->IsBooting(); });

    for (const auto& [address, exp] : users) {
        backend.CreateAccount(address, "ember1234");
        Await<TitleGameMode>();
        LogInOnline(address, "ember1234");
        // A new account starts in a battle and reaches home by finishing it; in the second round
        // the login leads straight home.
        Await<BattleGameMode>().FinishBattle();
        Await<HomeGameMode>();
        PlayerInventory::GetMain()->AddExp(exp);
        QuorliCentral::Get()->Logout();
    }
    for (const auto& [address, exp] : users) {
        Await<TitleGameMode>();
        LogInOnline(address, "ember1234");
        Await<HomeGameMode>().OpenBattle();
        Await<BattleGameMode>();
        EXPECT_EQ(PlayerInventory::GetMain()->exp, exp) << address;
        const std::string folder = ArchiveSystem::GetAccountDirectory(Game_Deprecate::GetCurrentAccount());
        // Nothing but saves may lie in the folder, so a backup left behind would fail here.
        for (const auto& file : std::filesystem::directory_iterator(folder)) EXPECT_EQ(file.path().extension(), ".sav");
        QuorliCentral::Get()->Logout();
    }
    Await<TitleGameMode>();
}

} // namespace
} // namespace Zorvan::Game::Earlier
