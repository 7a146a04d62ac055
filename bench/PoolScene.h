#pragma once

#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "tree/domain/GameInstanceRoot.h"
#include "tree/domain/GameModeRoot.h"
#include "tree/pool/ActorPool.h"

namespace Zorvan::Game {

/// Makes a scene with nothing but a pool, and returns the pool.
inline ActorPool& MakePoolScene() {
    Node::Make("Game").Add<GameInstanceRootBranch>().Edit();
    Node& mode = Node::Make("Mode");
    auto& root = mode.Add<GameModeRootBranch>();
    ActorPool& pool = Node::Make("Pool", &mode).Add<ActorPool>();
    pool.Edit();
    const Ptr<ActorPool> reference = &pool;
    root.GetType().FindField("actorPool")->Set(&root, &reference);
    GameInstanceRootBranch::Get()->gameModeBranch = &root;
    return pool;
}

} // namespace Zorvan::Game
