#include "game/accounts/AccountProcessor.h"

#include "engine/core/Log.h"
#include "game/analytics/TelemetrixClient.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/saves/LocalUserAccountArchive.h"
#include "game/shell/GameConfig.h"
#include "game/shell/GameSystem.h"
#include "game/tutorials/UserGuide.h"

namespace Zorvan::Game {

AccountProcessorLeaf::AccountProcessorLeaf() : localUserArchiveContent(New<FLocalUserAccountArchiveContent>()) {}

AccountProcessorLeaf* AccountProcessorLeaf::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetAccount() : nullptr;
}

void AccountProcessorLeaf::Construct() {
    SkillLeaf::Construct();
    ConstructLeaf(localUserArchiveContent);
}

void AccountProcessorLeaf::SetCurrent(std::optional<Account> value) {
    if (value && !value->HasUsableFolder()) {
        Log::Error("the name of this account cannot name a save folder; nobody is signed in");
        value.reset();
    }
    if (!value || !currentAccount || value->GetUidString() != currentAccount->GetUidString()) {
        loadedFlag = false;
        CultivateStateLeaf::Get()->StopWisdomRecovery();
    }
    currentAccount = std::move(value);
}

const Account& AccountProcessorLeaf::SetUser(const SdkState& userState) {
    Account account;
    account.SetUserState(userState);
    SetCurrent(std::move(account));
    // Reads the Player file first, because SetAccount reports the player's best level from it.
    if (!loadedFlag && GameConfigAsset::IsRootFramework()) ReadPlayerFile();
    TelemetrixClientLeaf::Get()->SetAccount(*currentAccount);
    return *currentAccount;
}

void AccountProcessorLeaf::DropAccount() {
    GameArchiveSystemLeaf::Get()->SaveAll(GetPlaying());
    SetCurrent(std::nullopt);
}

void AccountProcessorLeaf::LoadPlayer() {
    if (!currentAccount) SetCurrent(Account::admin);
    if (loadedFlag) return;
    CultivateStateLeaf* state = CultivateStateLeaf::Get();
    state->UnloadPlayer();
    const bool isKnown = ReadPlayerFile();
    localUserArchiveContent->lastUserAccount = currentAccount->GetUidString();
    if (!isKnown) return InitNewPlayer(*currentAccount, nullptr);
    state->PlayerLoaded();
    loadedFlag = true;
}

void AccountProcessorLeaf::InitNewPlayer(const Account& account, FProbe* probe) {
    GameArchiveSystemLeaf::Get()->SetAsideProgress(account);
    CultivateStateLeaf::Get()->InitNewPlayer(probe);
    loadedFlag = true;
    GameArchiveSystemLeaf::Get()->SaveAll(&account, probe);
}

bool AccountProcessorLeaf::ReadPlayerFile() {
    if (!loadedFlag) CultivateStateLeaf::Get()->ResetPlayerState();
    return GameArchiveSystemLeaf::Get()->LoadPlayer(GetCurrent());
}

void AccountProcessorLeaf::SavePlayer(SaveTime time) { GameArchiveSystemLeaf::Get()->SavePlayer(GetPlaying(), time); }

bool AccountProcessorLeaf::IsNewPlayer() const { return !GameArchiveSystemLeaf::Get()->HasPlayer(GetCurrent()); }

bool AccountProcessorLeaf::IsFirstBattlePlayer() {
    return !ReadPlayerFile() || CultivateStateLeaf::Get()->GetUserGuide()->HasJob(UserGuideLeaf::FirstBattle);
}

bool AccountProcessorLeaf::ShouldEnterDungeon() {
    return IsFirstBattlePlayer() || CultivateStateLeaf::Get()->dungeonLevelStateLeaf->dungeonPlaying;
}

AccountEntrance* AccountProcessorLeaf::GetAccountEntrance() const { return GameSystem::Get()->GetAccountEntrance(); }

} // namespace Zorvan::Game
