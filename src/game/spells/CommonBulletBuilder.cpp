/*
 * Adds the content's spells to the hooks of a bullet, with an extra hook for the first target. The
 * source branch leaves emit, enter, penetrate and exit to its base class through hookSources, and
 * handles firstEnter itself in each step. On Build, the leaf merges enter, first enter and exit
 * into a common bullet after the base class has run.
 */
#include "game/spells/CommonBulletBuilder.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCommonBulletBuilderDefine, emit, enter, firstEnter, penetrate, exit);
ZORVAN_DESCRIBE(CommonBulletBuilderSourceBranch) {
    ZORVAN_OPTIONAL(_bulletBuilder);
    type.Main("_bulletBuilder");
}

void CommonBulletBuilderLeaf::Build(SkillBranch* component, FProbe* probe) {
    BulletBuilderLeaf::Build(component, probe);
    const auto* bullet = Cast<CommonBulletBranch>(component);
    // Emit and penetrate are not merged below, so a new hook of CommonBulletBranch needs its own
    // Merge here.
    if (!bullet) return;
    Merge(bullet->OnEnter(), GetEnterProcedure());
    Merge(bullet->OnFirstEnter(), firstEnterFlipbookProcedure);
    Merge(bullet->OnExit(), GetExitProcedure());
}

std::string CommonBulletBuilderLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                      FProbe* probe) {
    std::string answer = firstEnterFlipbookProcedure->DescribeProperty(propertyName, className, probe);
    return answer != NoProperty ? answer : BulletBuilderLeaf::DescribeProperty(propertyName, className, probe);
}

void CommonBulletBuilderSourceBranch::DataLoaded() {
    // A source added to this list must not also be loaded below, as firstEnter is.
    hookSources = {_bulletBuilder.emit, _bulletBuilder.enter, _bulletBuilder.penetrate, _bulletBuilder.exit};
    BulletBuilderSourceBranchBase::DataLoaded();
    _bulletBuilder.firstEnter->LoadData();
}

SpellLeaf* CommonBulletBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* builder = Cast<CommonBulletBuilderLeaf>(BulletBuilderSourceBranchBase::CreateSpell(asking, probe));
    // Fills the hook that Build later merges into the bullet. Without this call, the first-enter
    // spells from content would never reach it.
    _bulletBuilder.firstEnter->CreateAction(builder->GetFirstEnterProcedure(), asking, probe);
    return builder;
}

std::string CommonBulletBuilderSourceBranch::DescribeProperty(const std::string& propertyName,
                                                              const std::string& className, FProbe* probe) {
    // NoProperty means that firstEnter has no such property, and only then is the base class
    // asked.
    std::string answer = _bulletBuilder.firstEnter->DescribeProperty(propertyName, className, probe);
    return answer != NoProperty ? answer
                                : BulletBuilderSourceBranchBase::DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game
