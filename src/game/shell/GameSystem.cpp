/*
 * Creates the objects that outlive a scene and brings them up in stages. The constructor allocates
 * them, Edit sets versions and loads data, Construct readies the parts, and Init resets what must
 * not carry over into a new scene. The class also keeps the list of pause holders, which decides
 * whether the time scale is 0 or 1.
 */
#include "game/shell/GameSystem.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/texts/StringTableList.h"
#include "game/accounts/AccountEntrance.h"
#include "game/accounts/AccountProcessor.h"
#include "game/accounts/AnnouncementReceiver.h"
#include "game/accounts/QuorliCentral.h"
#include "game/analytics/TelemetrixClient.h"
#include "game/cultivation/CultivateState.h"
#include "game/debug/GameDebug.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/saves/LocalUserAccountArchive.h"
#include "game/saves/PlayerArchive.h"
#include "game/screens/CanvasText.h"
#include "game/shell/GameConfig.h"
#include "game/shell/GameOption.h"

namespace Zorvan::Game {

// Edit dereferences gameConfig without a test, so it has to be set.
ZORVAN_DESCRIBE(GameSystem) {
    ZORVAN_REQUIRED(gameConfig);
    ZORVAN_OPTIONAL(_assetRegistry, _globalSlot);
}
ZORVAN_REGISTER(GameModule);

// The list follows the order in which the class declares these members, which is the order C++
// uses to initialise them.
GameSystem::GameSystem()
    : cultivateSystemLeaf(New<CultivateStateLeaf>()), archiveSystemLeaf(New<GameArchiveSystemLeaf>()),
      canvasTextLeaf(New<CanvasTextLeaf>()), accountProcessorLeaf(New<AccountProcessorLeaf>()),
      gameOptionLeaf(New<GameOptionLeaf>()), accountEntrance(New<AccountEntrance>()),
      announcementReceiverLeaf(New<AnnouncementReceiverLeaf>()), telemetrixClientLeaf(New<TelemetrixClientLeaf>()),
      gameDebugLeaf(New<GameDebugLeaf>()), serviceHub(New<QuorliCentral>()) {}

GameSystem* GameSystem::Get() { return Cast<GameSystem>(GameInstanceRootBranch::Get()); }

void GameSystem::Edit() {
    GameInstanceRootBranch::Edit();
    cultivateSystemLeaf->SetObject(this);
    _assetRegistry.PreConstruct();
    // The version for the files UserAccount and UserSetting, which PreConstruct creates if they do not exist yet.
    accountProcessorLeaf->localUserArchiveContent->version = gameConfig->archiveVersion;
    gameOptionLeaf->GetUserSettingArchive()->version = gameConfig->archiveVersion;
    // Must stay below the two version assignments, because files created here would otherwise miss
    // the configured version.
    archiveSystemLeaf->PreConstruct();
    cultivateSystemLeaf->PreConstruct();
    gameConfig->LoadData();
}

void GameSystem::Construct() {
    GameInstanceRootBranch::Construct();
    CultureText::SetStaticStringTables(_assetRegistry._stringTableList);
    canvasTextLeaf->ConstructKeywords();
    ConstructLeaf(accountProcessorLeaf);
    ConstructLeaf(cultivateSystemLeaf);
    ConstructLeaf(gameOptionLeaf);
    ConstructLeaf(announcementReceiverLeaf);
    ConstructLeaf(gameDebugLeaf);
    ConstructLeaf(accountEntrance);
    accountEntrance->SetRealNameWrapper();
    ConstructLeaf(serviceHub);
    ConstructLeaf(telemetrixClientLeaf);
}

void GameSystem::Init(FProbe* probe) {
    GameInstanceRootBranch::Init(probe);
    // A holder from the last scene may be gone without having called Resume. Its entry would keep
    // the list from ever becoming empty, and the new scene could not end a pause. Since clearing
    // the list bypasses Resume, the time scale is reset separately.
    pauseHolders.clear();
    Time::SetScale(1);
    // The settings are applied only if the current GameLayer reports that it is live. An installed
    // layer whose IsLive returns false skips this step.
    if (GameConfigAsset::IsRootFramework()) gameOptionLeaf->Init(probe);
}

void GameSystem::Clear(FProbe* probe) {
    archiveSystemLeaf->Clear(probe);
    GameInstanceRootBranch::Clear(probe);
}

void GameSystem::Pause(const void* holder) {
    // A holder is entered once, however often it pauses, so a single Resume releases it. Holders
    // are only compared by address and never dereferenced.
    if (std::ranges::find(pauseHolders, holder) == pauseHolders.end()) pauseHolders.push_back(holder);
    Time::SetScale(0);
}

void GameSystem::Resume(const void* holder) {
    // std::erase returns the number of entries removed. If A and B both pause, Resume(A) removes
    // one entry but B remains, so time stands still until Resume(B) empties the list. A call by
    // something that holds no pause removes nothing and leaves the time scale alone.
    if (std::erase(pauseHolders, holder) > 0 && pauseHolders.empty()) Time::SetScale(1);
}

void GameSystem::Quit() { Scenes::Quit(); }

const ItemKeywordDictionary& GameSystem::GetItemKeywords() const { return canvasTextLeaf->GetItemKeywords(); }

const CultureText& GameSystem::GetText(const std::string& id) const { return canvasTextLeaf->GetText(id); }

} // namespace Zorvan::Game
