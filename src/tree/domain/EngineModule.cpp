#include "tree/domain/EngineModule.h"

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "tree/domain/GameInstanceRoot.h"
#include "tree/domain/GameModeRoot.h"

namespace Zorvan::Game {

// The other objects of the scene use the game instance, so the module that creates the instance comes first.
ZORVAN_DESCRIBE(EngineModule) {
    ZORVAN_OPTIONAL(gameInstance, gameMode);
    type.Rank(-100);
}

void EngineModule::OnCreate() {
    if (!GameInstanceRootBranch::Get() && gameInstance) {
        GameInstanceRootBranch& instance = Instantiate(*gameInstance);
        const OwnerScope scope(&instance, OwnerScope::Lends);
        instance.Edit();
        instance.Construct();
    }
    if (GameInstanceRootBranch* instance = GameInstanceRootBranch::Get()) instance->gameModeBranch = gameMode;
}

void EngineModule::OnStart() {
    if (GameInstanceRootBranch* instance = GameInstanceRootBranch::Get()) instance->Init(nullptr);
}

void EngineModule::OnQuit() {
    if (GameInstanceRootBranch* instance = GameInstanceRootBranch::Get()) instance->Clear(nullptr);
}

} // namespace Zorvan::Game
