/*
 * Holds the builders that add content's spells to the hooks of affectors, buffs and bullets. Each
 * source branch puts its hook sources into hookSources before it calls the DataLoaded of its base
 * class. The builders then work on a new component in Build: the affect builder may first supply
 * an affector, and the bullet builder merges its own hooks into those of a common bullet. The
 * first-enter hook of bullets stays outside hookSources, so the bullet classes load, fill and
 * describe it themselves.
 */
#include "game/spells/CommonBuilders.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCommonAffectBuilderData, start, tick, finish, stop);
ZORVAN_DESCRIBE(CommonAffectBuilderSourceBranch) {
    ZORVAN_OPTIONAL(affectBuilder);
    type.Main("affectBuilder");
}
ZORVAN_REGISTER(PoseAffectBuilderSourceBranch);
ZORVAN_RECORD(FCommonBuffBuilderDefine, affixes, affect, stack, suffice, refresh, reduce, defect);
ZORVAN_DESCRIBE(CommonBuffBuilderSourceBranch) {
    ZORVAN_OPTIONAL(buffBuilder);
    type.Main("buffBuilder");
}
ZORVAN_RECORD(FCommonBulletBuilderDefine, emit, enter, firstEnter, penetrate, exit);
ZORVAN_DESCRIBE(CommonBulletBuilderSourceBranch) {
    ZORVAN_OPTIONAL(_bulletBuilder);
    type.Main("_bulletBuilder");
}

void CommonAffectBuilderLeaf::Build(SkillBranch* component, FProbe* probe) {
    auto* ammo = Cast<AmmoBranch>(component);
    // The test of ammo comes first, because the component may be of another type and the cast then
    // gives null.
    if (auto* particle = ammo && !ammo->GetAffector() ? Cast<ParticleLeaf>(ammo->GetLeaf()) : nullptr) {
        CommonAffectorLeaf* affector = GetAffectorFor(*ammo);
        // Init runs on each build that gets here, also for a kept affector, so a reused one is
        // prepared again with the current probe.
        affector->Init(probe);
        particle->SetAffector(affector);
    }
    AffectBuilderLeaf::Build(component, probe);
}

CommonAffectorLeaf* CommonAffectBuilderLeaf::GetAffectorFor(SkillBranch& ammo) {
    std::erase_if(keptAffectors, [](const auto& kept) { return !kept || !kept->GetObject(); });
    // An affector belongs to one ammo object. When the same object comes back, it gets its old
    // affector, so the list grows by at most one entry for each living ammo.
    for (CommonAffectorLeaf* kept : keptAffectors)
        if (kept->GetObject() == &ammo) return kept;
    return keptAffectors.emplace_back(ammo.NewLeaf<CommonAffectorLeaf>());
}

SpellSourceBranch* CommonAffectBuilderLeaf::GetSource() const { return sourceBranch; }

void FCommonAffectBuilderData::LoadData() const {
    for (FProcedureSourceData* hook : {start, tick, finish, stop}) hook->LoadData();
}

std::string FCommonAffectBuilderData::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                       FProbe* probe) const {
    return DescribeFirst(propertyName, className, probe, start, tick, finish, stop);
}

void CommonAffectBuilderSourceBranch::DataLoaded() {
    hookSources = {affectBuilder.start, affectBuilder.tick, affectBuilder.finish, affectBuilder.stop};
    AffectBuilderSourceBranchBase::DataLoaded();
}

AffectBuilderLeaf* CommonAffectBuilderSourceBranch::NewAffectBuilder() {
    auto* builder = New<CommonAffectBuilderLeaf>();
    // GetSource returns this pointer, so it must be set on each new builder.
    builder->sourceBranch = this;
    return builder;
}

void CommonBuffBuilderSourceBranch::DataLoaded() {
    // The affixes go to a list of their own, since they are not hooks. Both lists must be complete
    // before the base class handles the loaded data.
    affixSourceList = buffBuilder.affixes;
    hookSources = {buffBuilder.affect,  buffBuilder.stack,  buffBuilder.suffice,
                   buffBuilder.refresh, buffBuilder.reduce, buffBuilder.defect};
    BuffBuilderSourceBranchBase::DataLoaded();
}

void CommonBulletBuilderLeaf::Build(SkillBranch* component, FProbe* probe) {
    BulletBuilderLeaf::Build(component, probe);
    const auto* bullet = Cast<CommonBulletBranch>(component);
    // Other bullets get only what the base class has done above.
    if (!bullet) return;
    Merge(bullet->OnEnter(), GetEnterProcedure());
    // Kept apart from the enter hook, so spells for the first target do not mix with those for
    // every target.
    Merge(bullet->OnFirstEnter(), firstEnterFlipbookProcedure);
    Merge(bullet->OnExit(), GetExitProcedure());
}

std::string CommonBulletBuilderLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                      FProbe* probe) {
    // The base class does not know the first-enter hook, so it is asked here. Its answer comes
    // before that of the other hooks.
    std::string answer = firstEnterFlipbookProcedure->DescribeProperty(propertyName, className, probe);
    return answer != NoProperty ? answer : BulletBuilderLeaf::DescribeProperty(propertyName, className, probe);
}

void CommonBulletBuilderSourceBranch::DataLoaded() {
    hookSources = {_bulletBuilder.emit, _bulletBuilder.enter, _bulletBuilder.penetrate, _bulletBuilder.exit};
    BulletBuilderSourceBranchBase::DataLoaded();
    // Not part of hookSources, so it needs its own call.
    _bulletBuilder.firstEnter->LoadData();
}

SpellLeaf* CommonBulletBuilderSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    // The next line needs the type that NewBulletBuilder creates here. A subclass that overrides
    // NewBulletBuilder must return a CommonBulletBuilderLeaf or a type derived from it.
    auto* builder = Cast<CommonBulletBuilderLeaf>(BulletBuilderSourceBranchBase::CreateSpell(asking, probe));
    _bulletBuilder.firstEnter->CreateAction(builder->GetFirstEnterProcedure(), asking, probe);
    return builder;
}

std::string CommonBulletBuilderSourceBranch::DescribeProperty(const std::string& propertyName,
                                                              const std::string& className, FProbe* probe) {
    std::string answer = _bulletBuilder.firstEnter->DescribeProperty(propertyName, className, probe);
    return answer != NoProperty ? answer
                                : BulletBuilderSourceBranchBase::DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game
