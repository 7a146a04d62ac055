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

/// The game instance is the one object that survives every scene. It owns the save files, the current account, the
/// settings and the player's lasting progress, and carries the tables that all scenes share.
class GameSystem : public GameInstanceRootBranch {
    ZORVAN_CLASS(GameSystem, GameInstanceRootBranch)
public:
    CultivateStateLeaf* const cultivateSystemLeaf;

    GameSystem();
    static GameSystem* Get();

    void Edit() override;
    void Construct() override;
    /// Runs at the start of every scene.
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;

    /// These pause the game, which stands still for as long as anybody holds it. The holder is usually `this`. Each
    /// holder counts once, and Resume does nothing for who holds nothing. A new scene begins without holders.
    void Pause(const void* holder);
    void Resume(const void* holder);
    bool IsPaused() const { return !pauseHolders.empty(); }
    /// Ends the program.
    static void Quit();

    /// The service layer asks for consent. The game itself always counts it as given.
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

/// Puts the game into a scene. Each scene has one node with this module, which names the game instance and the game
/// mode of the scene.
class GameModule : public EngineModule {
    ZORVAN_CLASS(GameModule, EngineModule)
};

} // namespace Zorvan::Game
