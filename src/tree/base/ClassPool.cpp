#include "tree/base/ClassPool.h"

#include "tree/domain/GameInstanceRoot.h"

namespace Zorvan::Game {

ClassPoolLeaf& ClassPoolLeaf::Current() {
    // Tools and small tests have no game instance. This pool replaces the one of the game instance there.
    static ClassPoolLeaf& without = *NewOwned<ClassPoolLeaf>(PlainHeap::Process());
    GameInstanceRootBranch* instance = GameInstanceRootBranch::Get();
    return instance ? *instance->classPoolLeaf : without;
}

} // namespace Zorvan::Game
