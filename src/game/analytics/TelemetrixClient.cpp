/*
 * Turns moments of the game into analytics events. Construct starts the service only if the
 * settings name an endpoint. The methods for single events create a pack and give it to Send,
 * which checks the current account, lets the pack read the game's state and tracks the result.
 * SetAccount signs in and sends a user profile instead of an event.
 */
#include "game/analytics/TelemetrixClient.h"

#include "engine/core/Log.h"
#include "engine/net/HttpClient.h"
#include "engine/storage/Preferences.h"
#include "game/accounts/AccountProcessor.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/shell/GameConfig.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

TelemetrixClientLeaf* TelemetrixClientLeaf::Get() {
    GameSystem* game = GameSystem::Get();
    // Returns null while there is no game system, so callers must check the result.
    return game ? game->GetTelemetrixClient() : nullptr;
}

void TelemetrixClientLeaf::Construct() {
    Leaf::Construct();
    const FTelemetrixSetting& setting = GameConfigAsset::Get()->telemetrix;
    // Without an endpoint, the install key also stays unset, so the first start with an endpoint
    // still counts as an installation.
    if (setting.endpoint.empty()) return;
    if (!setting.timeServer.empty()) analytics.CalibrateClock(setting.timeServer);
    analytics.Start(setting.appId, setting.endpoint);

    const std::string installedKey = "telemetrix.installed";
    // The key must be read before the next line writes it. Otherwise no start would count as the
    // first one.
    analytics.EnableAutomaticEvents(Analytics::ApplicationStart | Analytics::ApplicationEnd | Analytics::FirstInstall,
                                    !Preferences::Get().Has(installedKey));
    Preferences::Get().SetInt(installedKey, 1);
    analytics.EnableLog(true);
}

void TelemetrixClientLeaf::Post(const std::string& endpoint, const Data& record) {
    // never destroyed, because its requests may run until the program ends
    static HttpClient& client = *new HttpClient();
    HttpRequest request("POST", endpoint);
    request.SetBody(record.ToJson(), "application/json");
    // The function returns before the answer arrives. The callback captures nothing, so it does
    // not depend on the caller's data, and it only logs an error.
    client.Send(request).OnFinished([](const Task<HttpResponse>& sent) {
        if (const auto error = sent.GetError()) Log::Info("analytics: ", GetErrorText(error));
    });
}

void TelemetrixClientLeaf::SetAccount(const Account& account) {
    // The login comes first, because the profile is sent without naming an account.
    analytics.Login(account._userName);
    SendUser(account);
}

void TelemetrixClientLeaf::SendUser(const Account& account) {
    analytics.SetUserProfile(UserProfileTelemetrixPack(account).GetData());
}

void TelemetrixClientLeaf::SendGameStart() { Send(GameStartTelemetrixPack()); }

void TelemetrixClientLeaf::SendDungeonStart() { Send(DungeonStartTelemetrixPack()); }

void TelemetrixClientLeaf::SendArenaLoot() {
    CardDirectorLeaf* cards = CardDirectorLeaf::Get();
    if (!cards || cards->GetPickedCards().empty()) return;
    // The pack reads the picked cards while Send runs, so they are cleared only afterwards. They
    // are also cleared if Send drops the event because of the account.
    Send(ArenaLootTelemetrixPack());
    cards->ClearPicked();
}

void TelemetrixClientLeaf::SendArenaClear(ClearType clearType) { Send(ArenaClearTelemetrixPack(clearType)); }

void TelemetrixClientLeaf::Send(const TelemetrixPack& pack) {
    const Account* account = AccountProcessorLeaf::Get()->GetCurrent();
    // Returns before GetData, so no game state is collected for an event that is not reported.
    if (!account || account->IsAdmin()) return;
    // Signs out the previous account. A local account never signs in at the analytics service, so its events would
    // otherwise be assigned to the previous account.
    if (!account->userState) analytics.Login("");
    analytics.Track(pack.GetName(), pack.GetData());
}

} // namespace Zorvan::Game
