#include "tree/spell/SkillBuilder.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Buff.h"
#include "tree/ammo/Bullet.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SkillBuilderLeaf) {}
ZORVAN_DESCRIBE(SkillBuilderBranch) {}
ZORVAN_DESCRIBE(SkillBuilderSourceBranch) {}
ZORVAN_DESCRIBE(SkillBuilderAgentLeaf) {}
ZORVAN_DESCRIBE(AffectBuilderLeaf) {}
ZORVAN_DESCRIBE(AffectBuilderConcreteLeaf) {}
ZORVAN_DESCRIBE(BuffBuilderLeaf) {}
ZORVAN_DESCRIBE(BuffBuilderConcreteLeaf) {}
ZORVAN_DESCRIBE(BulletBuilderLeaf) {}
ZORVAN_DESCRIBE(BulletBuilderConcreteLeaf) {}
ZORVAN_DESCRIBE(AffectBuilderBranch) {}
ZORVAN_DESCRIBE(BuffBuilderBranch) {}
ZORVAN_DESCRIBE(BulletBuilderBranch) {}
ZORVAN_DESCRIBE(AttachBuilderBranch) { type.Field("component", &AttachBuilderBranch::component); }
ZORVAN_DESCRIBE(AffectBuilderSourceBranchBase) {}
ZORVAN_DESCRIBE(BuffBuilderSourceBranchBase) {}
ZORVAN_DESCRIBE(BulletBuilderSourceBranchBase) {}
ZORVAN_DESCRIBE(FAffectBuilderDefine) {
    type.Field("start", &FAffectBuilderDefine::start);
    type.Field("tick", &FAffectBuilderDefine::tick);
    type.Field("finish", &FAffectBuilderDefine::finish);
    type.Field("stop", &FAffectBuilderDefine::stop);
}
ZORVAN_DESCRIBE(AffectBuilderSourceBranch) { type.Field("affectBuilder", &AffectBuilderSourceBranch::affectBuilder); }
ZORVAN_DESCRIBE(FBuffBuilderDefine) {
    type.Field("affixes", &FBuffBuilderDefine::affixes);
    type.Field("affect", &FBuffBuilderDefine::affect);
    type.Field("stack", &FBuffBuilderDefine::stack);
    type.Field("suffice", &FBuffBuilderDefine::suffice);
    type.Field("refresh", &FBuffBuilderDefine::refresh);
    type.Field("reduce", &FBuffBuilderDefine::reduce);
    type.Field("defect", &FBuffBuilderDefine::defect);
}
ZORVAN_DESCRIBE(BuffBuilderSourceBranch) { type.Field("buffBuilder", &BuffBuilderSourceBranch::buffBuilder); }
ZORVAN_DESCRIBE(FBulletBuilderDefine) {
    type.Field("emit", &FBulletBuilderDefine::emit);
    type.Field("enter", &FBulletBuilderDefine::enter);
    type.Field("penetrate", &FBulletBuilderDefine::penetrate);
    type.Field("exit", &FBulletBuilderDefine::exit);
}
ZORVAN_DESCRIBE(BulletBuilderSourceBranch) { type.Field("_bulletBuilder", &BulletBuilderSourceBranch::bulletBuilder); }

namespace {

/// Lets the hook of a new object also play what the builder's hook holds.
void Merge(FProcedure* hook, FProcedure* added) {
    if (hook) hook->AddProcedure(added);
}

} // namespace

SkillBuilderLeaf* SkillBuilderSourceBranch::CreateAgent(SkillLeaf* leaf, FProbe*) {
    auto* agent = NewFor<SkillBuilderAgentLeaf>(leaf);
    agent->SetBuilderSource(this);
    agent->Construct();
    return agent;
}

void SkillBuilderAgentLeaf::Build(SkillBranch* component, FProbe* probe) {
    if (builderSource) builderSource->Build(component, probe);
}
SpellSourceBranch* SkillBuilderAgentLeaf::GetSource() const { return builderSource; }

void AffectBuilderLeaf::Build(SkillBranch* component, FProbe*) {
    if (auto* ammo = Cast<AmmoBranch>(component)) BuildAffector(ammo->GetAffector());
}

void AffectBuilderLeaf::BuildAffector(AffectorLeaf* affector) {
    if (!affector) return;
    Merge(affector->OnStart(), OnStart());
    if (auto* ticker = affector->As<PeriodTickerLeaf>()) Merge(ticker->OnTick(), OnTick());
    Merge(affector->OnFinish(), OnFinish());
    Merge(affector->OnStop(), OnStop());
}

void BuffBuilderLeaf::Build(SkillBranch* component, FProbe*) {
    auto* branch = Cast<BuffBranch>(component);
    BuffLeaf* buff = branch ? branch->GetLeaf() : nullptr;
    if (!buff) return;
    for (AffixLeaf* affix : affixList) buff->AddAffix(affix);
    Merge(buff->OnAffect(), OnAffect());
    Merge(buff->OnStack(), OnStack());
    Merge(buff->OnSuffice(), OnSuffice());
    Merge(buff->OnRefresh(), OnRefresh());
    Merge(buff->OnReduce(), OnReduce());
    Merge(buff->OnDefect(), OnDefect());
}

std::string BuffBuilderLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                              FProbe* probe) {
    std::string answer = DescribeFirstOf(affixList, propertyName, className, probe);
    return answer != NoProperty ? answer : HookBuilderLeaf::DescribeProperty(propertyName, className, probe);
}

void BulletBuilderLeaf::Build(SkillBranch* component, FProbe*) {
    auto* bullet = Cast<BulletBranch>(component);
    if (!bullet) return;
    Merge(bullet->OnEmit(), GetEmitProcedure());
    Merge(bullet->OnPenetrate(), GetPenetrateProcedure());
}

void BuffBuilderSourceBranchBase::DataLoaded() {
    for (const Ptr<AffixSourceBranch>& source : affixSourceList)
        if (source) source->LoadData();
    HookBuilderSource::DataLoaded();
}

void BuffBuilderSourceBranchBase::Equip(BuffBuilderLeaf& builder, SkillLeaf* asking, FProbe* probe) {
    for (const Ptr<AffixSourceBranch>& source : affixSourceList)
        if (AffixLeaf* affix = source ? source->GetAffix(asking, probe) : nullptr) builder.AddAffix(affix);
}

std::string BuffBuilderSourceBranchBase::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                          FProbe* probe) {
    std::string answer = DescribeFirstOf(affixSourceList, propertyName, className, probe);
    return answer != NoProperty ? answer : HookBuilderSource::DescribeProperty(propertyName, className, probe);
}

// The sources take their hooks from the authored record before its data is loaded, so that nothing in it is left out.

void AffectBuilderSourceBranch::DataLoaded() {
    hookSources = {affectBuilder->start, affectBuilder->tick, affectBuilder->finish, affectBuilder->stop};
    AffectBuilderSourceBranchBase::DataLoaded();
}

void BuffBuilderSourceBranch::DataLoaded() {
    affixSourceList = buffBuilder->affixes;
    hookSources = {buffBuilder->affect,  buffBuilder->stack,  buffBuilder->suffice,
                   buffBuilder->refresh, buffBuilder->reduce, buffBuilder->defect};
    BuffBuilderSourceBranchBase::DataLoaded();
}

void BulletBuilderSourceBranch::DataLoaded() {
    hookSources = {bulletBuilder->emit, bulletBuilder->enter, bulletBuilder->penetrate, bulletBuilder->exit};
    BulletBuilderSourceBranchBase::DataLoaded();
}

} // namespace Zorvan::Game
