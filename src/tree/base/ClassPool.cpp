#include "tree/base/ClassPool.h"

#include "tree/domain/GameInstanceRoot.h"

namespace Zorvan::Game {

ClassPoolLeaf& ClassPoolLeaf::Current() {
    // Used if there is no game instance, as in tools and small tests.
    static ClassPoolLeaf& without = *NewOwned<ClassPoolLeaf>(PlainHeap::Process());
    GameInstanceRootBranch* instance = GameInstanceRootBranch::Get();
    return instance ? *instance->classPoolLeaf : without;
}

} // namespace Zorvan::Game
