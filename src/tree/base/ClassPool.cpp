#include "tree/base/ClassPool.h"

#include "tree/domain/GameInstanceRoot.h"

namespace Zorvan::Game {

ClassPoolLeaf& ClassPoolLeaf::Current() {
    // Without a game instance, in tools and small tests, each object still has its turn once.
    static ClassPoolLeaf& without = *NewOwned<ClassPoolLeaf>(PlainHeap::Process());
    GameInstanceRootBranch* instance = GameInstanceRootBranch::Get();
    return instance ? *instance->classPoolLeaf : without;
}

} // namespace Zorvan::Game
