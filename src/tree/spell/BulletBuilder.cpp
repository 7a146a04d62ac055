/*
 * Hands four hook sources from content to the base class, in the order in which BulletBuilderLeaf
 * reads its hooks by index. Build merges the hooks at index 0 and 2 into the bullet.
 */
#include "tree/spell/BulletBuilder.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Bullet.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BulletBuilderBranch, BulletBuilderSourceBranchBase);
ZORVAN_FIELDS(FBulletBuilderDefine, emit, enter, penetrate, exit);
ZORVAN_DESCRIBE(BulletBuilderSourceBranch) {
    ZORVAN_OPTIONAL(_bulletBuilder);
    type.Main("_bulletBuilder");
}

void BulletBuilderLeaf::Build(SkillBranch* component, FProbe*) {
    auto* branch = Cast<BulletBranch>(component);
    BulletLeaf* bullet = branch ? branch->GetLeaf() : nullptr;
    // A component that is not a BulletBranch, or that has no leaf, is left unchanged.
    if (!bullet) return;
    Merge(bullet->onEmit, GetEmitProcedure());
    Merge(bullet->onPenetrate, GetPenetrateProcedure());
}

void BulletBuilderSourceBranch::DataLoaded() {
    hookSources = {_bulletBuilder->emit, _bulletBuilder->enter, _bulletBuilder->penetrate, _bulletBuilder->exit};
    BulletBuilderSourceBranchBase::DataLoaded();
}

} // namespace Zorvan::Game
