#include "tree/domain/GameInstanceRoot.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "tree/domain/EngineConfig.h"
#include "tree/domain/EngineModule.h"
#include "tree/domain/GameModeRoot.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(GameInstanceRootBranch, engineConfig);
ZORVAN_FIELDS(EngineConfigAsset, debug);
void EngineDebugSetting::Describe(RecordBuilder<EngineDebugSetting>& record) {
    record.Field("_showDebugInfo", &EngineDebugSetting::showDebugInfo);
}
// The module comes before every other object of its scene, which all reach for the game instance.
ZORVAN_DESCRIBE(EngineModule) {
    ZORVAN_OPTIONAL(gameInstance, gameMode);
    type.Rank(-100);
}

namespace {
Ptr<GameInstanceRootBranch> staticInstance;
}

GameInstanceRootBranch* GameInstanceRootBranch::Get() { return staticInstance; }

void GameInstanceRootBranch::Edit() {
    if (staticInstance) return;
    staticInstance = this;
    Scenes::Keep(GetNode());
}

void GameInstanceRootBranch::OnFrame() {
    Material::SetGlobalFloat("_UnscaledTime", static_cast<float>(Time::GetRealNow()));
}

EngineConfigAsset* GameInstanceRootBranch::GetEngineConfig() const { return engineConfig; }
GameModeRootBranch* GameInstanceRootBranch::GetGameMode() const { return gameModeBranch; }
void GameInstanceRootBranch::SetGameMode(GameModeRootBranch* value) { gameModeBranch = value; }

ClassPoolLeaf& ClassPoolLeaf::Current() {
    // Without a game instance, in tools and small tests, each object still has its turn once.
    static ClassPoolLeaf& without = *NewOwned<ClassPoolLeaf>(PlainHeap::Process());
    return staticInstance ? *staticInstance->classPoolLeaf : without;
}

EngineConfigAsset* EngineConfigAsset::Get() { return staticInstance ? staticInstance->GetEngineConfig() : nullptr; }

void EngineModule::OnCreate() {
    if (!staticInstance && gameInstance) {
        GameInstanceRootBranch& instance = Instantiate(*gameInstance);
        const OwnerScope scope(&instance, OwnerScope::Lends);
        instance.Edit();
        instance.Construct();
    }
    if (staticInstance) staticInstance->SetGameMode(gameMode);
}

void EngineModule::OnStart() {
    if (staticInstance) staticInstance->Init(nullptr);
}

void EngineModule::OnQuit() {
    if (staticInstance) staticInstance->Clear(nullptr);
}

} // namespace Zorvan::Game
