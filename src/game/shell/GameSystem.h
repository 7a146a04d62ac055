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

/// The game instance, which exists in all scenes. It owns the save files, the current account, the settings, the
/// player's lasting progress and the tables that all scenes use.
class GameSystem : public GameInstanceRootBranch {
    ZORVAN_CLASS(GameSystem, GameInstanceRootBranch)
public:
    CultivateStateLeaf* const cultivateSystemLeaf;

    GameSystem();
    static GameSystem* Get();

    void Edit() override;
    void Construct() override;
    /// Called at the start of each scene.
    void Init(FProbe* probe = nullptr) override;
    void Clear(FProbe* probe = nullptr) override;

    /// Pauses the game until each holder that has called Pause has also called Resume. The holder identifies the caller
    /// and is usually the caller's `this`. Several calls by the same holder count as one. When a new scene starts, all
    /// holders are removed.
    void Pause(const void* holder);
    /// Ends the pause that `holder` has started, if any. The game continues unless another holder still pauses it.
    void Resume(const void* holder);
    bool IsPaused() const { return !pauseHolders.empty(); }
    /// Ends the program.
    static void Quit();

    /// Always returns true, because the login forms of the service ask the player to agree to the terms.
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

/// Starts the game in a scene. Each scene has one node with this component, which refers to the template of the game
/// instance and to the scene's game mode.
class GameModule : public EngineModule {
    ZORVAN_CLASS(GameModule, EngineModule)
};

} // namespace Zorvan::Game
