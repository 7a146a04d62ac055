/*
 * Describes the fields of the configuration and finds the active one through the game instance.
 */
#include "tree/domain/EngineConfig.h"

#include "engine/core/Describe.h"
#include "tree/domain/GameInstanceRoot.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(EngineConfigAsset, debug);
void EngineDebugSetting::Describe(RecordBuilder<EngineDebugSetting>& record) {
    record.Field("_showDebugInfo", &EngineDebugSetting::showDebugInfo);
}

// The result is also null if the instance exists but has no configuration assigned.
EngineConfigAsset* EngineConfigAsset::Get() {
    GameInstanceRootBranch* instance = GameInstanceRootBranch::Get();
    return instance ? instance->GetEngineConfig() : nullptr;
}

} // namespace Zorvan::Game
