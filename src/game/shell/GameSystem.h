#pragma once

#include <string>
#include <vector>

#include "game/shell/AssetRegistry.h"
#include "tree/domain/EngineModule.h"
#include "tree/domain/GameInstanceRoot.h"

namespace Zorvan::Runtime {
class CultureText;
class ItemKeywordDictionary;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

class AccountEntrance;
class AccountProcessorLeaf;
class AnnouncementReceiverLeaf;
class CanvasTextLeaf;
class CultivateStateLeaf;
class GameArchiveSystemLeaf;
class GameConfigAsset;
class GameDebugLeaf;
class GameOptionLeaf;
class QuorliCentral;
class TelemetrixClientLeaf;

/// The game instance: the one object that survives every scene. It owns the save files, the current account, the
/// settings and the player's lasting progress, and carries the tables that all scenes share.
class GameSystem : public GameInstanceRootBranch {
    ZORVAN_CLASS(GameSystem, GameInstanceRootBranch)
public:
    GameSystem();
    static GameSystem* Get();

    void Edit() override;
    void Construct() override;
    /// At the start of every scene.
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;

    /// The game stands still for as long as anybody holds it paused; a holder is usually `this`. Each counts once, and
    /// resuming without having paused changes nothing. A new scene begins without holders.
    void Pause(const void* holder);
    void Resume(const void* holder);
    bool IsPaused() const { return !pauseHolders.empty(); }
    /// Ends the program.
    static void Quit();

    /// Consent is the business of the service layer: the game itself counts it as given.
    bool IsPolicyAgreed() const { return true; }
    void SetPolicyAgreed(bool) {}

    const ItemKeywordDictionary& GetItemKeywords() const;
    const CultureText& GetText(const std::string& id) const;

    FAssetRegistryData& GetAssetRegistry() { return _assetRegistry; }
    const FGlobalSlotData& GetGlobalSlot() const { return _globalSlot; }
    GameConfigAsset* GetGameConfigAsset() const { return gameConfig; }
    GameArchiveSystemLeaf* GetArchive() const { return archiveSystemLeaf; }
    AccountProcessorLeaf* GetAccount() const { return accountProcessorLeaf; }
    GameOptionLeaf* GetGameOption() const { return gameOptionLeaf; }
    CultivateStateLeaf* cultivateSystemLeaf;
    AccountEntrance* GetAccountEntrance() const { return accountEntrance; }
    AnnouncementReceiverLeaf* GetAnnouncementReceiver() const { return announcementReceiverLeaf; }
    TelemetrixClientLeaf* GetTelemetrixClient() const { return telemetrixClientLeaf; }
    GameDebugLeaf* GetDebug() const { return gameDebugLeaf; }
    QuorliCentral* GetServiceHub() const { return serviceHub; }

private:
    Ptr<GameConfigAsset> gameConfig;
    FAssetRegistryData _assetRegistry;
    FGlobalSlotData _globalSlot;

    GameArchiveSystemLeaf* archiveSystemLeaf;
    CanvasTextLeaf* canvasTextLeaf;
    AccountProcessorLeaf* accountProcessorLeaf;
    GameOptionLeaf* gameOptionLeaf;
    AccountEntrance* accountEntrance;
    AnnouncementReceiverLeaf* announcementReceiverLeaf;
    TelemetrixClientLeaf* telemetrixClientLeaf;
    GameDebugLeaf* gameDebugLeaf;
    QuorliCentral* serviceHub;

    std::vector<const void*> pauseHolders;
};

/// Starts the game in each of its scenes.
class GameModule : public EngineModule {
    ZORVAN_CLASS(GameModule, EngineModule)
};

} // namespace Zorvan::Game
