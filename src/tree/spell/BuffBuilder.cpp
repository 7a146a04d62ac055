/*
 * Carries affixes and hook spells from content to a new buff. When its data is loaded, a source
 * copies its settings into the lists of its base classes. Equip then fills a builder with affixes,
 * and Build passes the affixes and hooks on to the buff.
 */
#include "tree/spell/BuffBuilder.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Buff.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BuffBuilderBranch, BuffBuilderSourceBranchBase);
ZORVAN_FIELDS(FBuffBuilderDefine, affixes, affect, stack, suffice, refresh, reduce, defect);
ZORVAN_DESCRIBE(BuffBuilderSourceBranch) {
    ZORVAN_OPTIONAL(buffBuilder);
    type.Main("buffBuilder");
}

void BuffBuilderLeaf::Build(SkillBranch* component, FProbe*) {
    auto* branch = Cast<BuffBranch>(component);
    BuffLeaf* buff = branch ? branch->GetLeaf() : nullptr;
    // A component that is not a BuffBranch, or that has no leaf yet, is left as it is.
    if (!buff) return;
    for (AffixLeaf* affix : affixList)
        if (affix) buff->AddAffix(affix);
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
    // The base class is asked only if no affix knows the property.
    return answer != NoProperty ? answer : HookBuilderLeaf::DescribeProperty(propertyName, className, probe);
}

void BuffBuilderSourceBranchBase::DataLoaded() {
    for (const Ptr<AffixSourceBranch>& source : affixSourceList)
        if (source) source->LoadData();
    HookBuilderSource::DataLoaded();
}

void BuffBuilderSourceBranchBase::Equip(BuffBuilderLeaf& builder, SkillLeaf* asking, FProbe* probe) {
    // Empty entries and sources that return no affix are left out, so a builder can have fewer
    // affixes than there are sources.
    for (const Ptr<AffixSourceBranch>& source : affixSourceList)
        if (AffixLeaf* affix = source ? source->GetAffix(asking, probe) : nullptr) builder.AddAffix(affix);
}

std::string BuffBuilderSourceBranchBase::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                          FProbe* probe) {
    std::string answer = DescribeFirstOf(affixSourceList, propertyName, className, probe);
    return answer != NoProperty ? answer : HookBuilderSource::DescribeProperty(propertyName, className, probe);
}

void BuffBuilderSourceBranch::DataLoaded() {
    // The lists must be filled before the base class call below, which loads the sources in
    // affixSourceList.
    affixSourceList = buffBuilder->affixes;
    // The position decides the hook, because BuffBuilderLeaf reads its hooks by index: `reduce` is
    // at index 4, which is the one that OnReduce returns.
    hookSources = {buffBuilder->affect,  buffBuilder->stack,  buffBuilder->suffice,
                   buffBuilder->refresh, buffBuilder->reduce, buffBuilder->defect};
    BuffBuilderSourceBranchBase::DataLoaded();
}

} // namespace Zorvan::Game
