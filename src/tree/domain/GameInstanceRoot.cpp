/*
 * Holds the one global instance. Edit claims the static pointer, Get reads it, and OnFrame gives
 * the shaders the real time.
 */
#include "tree/domain/GameInstanceRoot.h"

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "tree/domain/EngineConfig.h"
#include "tree/domain/GameModeRoot.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(GameInstanceRootBranch, engineConfig);

namespace {
Ptr<GameInstanceRootBranch> staticInstance;
}

GameInstanceRootBranch* GameInstanceRootBranch::Get() { return staticInstance; }

void GameInstanceRootBranch::Edit() {
    // The first instance wins. A later one neither replaces the pointer nor is kept when scenes
    // change.
    if (staticInstance) return;
    staticInstance = this;
    Scenes::Keep(GetNode());
}

void GameInstanceRootBranch::OnFrame() {
    Material::SetGlobalFloat("_UnscaledTime", static_cast<float>(Time::GetRealNow()));
}

EngineConfigAsset* GameInstanceRootBranch::GetEngineConfig() const { return engineConfig; }

} // namespace Zorvan::Game
