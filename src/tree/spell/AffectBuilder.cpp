/*
 * Adds the spells of a builder to the hooks of an affector. Build accepts only ammo components and
 * passes their affector on to BuildAffector, which ignores null.
 */
#include "tree/spell/AffectBuilder.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Ammo.h"
#include "tree/ticker/PeriodTicker.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AffectBuilderBranch, AffectBuilderSourceBranchBase);
ZORVAN_FIELDS(FAffectBuilderDefine, start, tick, finish, stop);
ZORVAN_DESCRIBE(AffectBuilderSourceBranch) {
    ZORVAN_OPTIONAL(affectBuilder);
    type.Main("affectBuilder");
}

void AffectBuilderLeaf::Build(SkillBranch* component, FProbe*) {
    if (auto* ammo = Cast<AmmoBranch>(component)) BuildAffector(ammo->GetAffector());
}

void AffectBuilderLeaf::BuildAffector(AffectorLeaf* affector) {
    if (!affector) return;
    Merge(affector->onStart, OnStart());
    // Only a PeriodTickerLeaf has a tick hook, so for other affectors the tick spells are left
    // out.
    if (auto* ticker = affector->As<PeriodTickerLeaf>()) Merge(ticker->onTick, OnTick());
    Merge(affector->onFinish, OnFinish());
    Merge(affector->onStop, OnStop());
}

void AffectBuilderSourceBranch::DataLoaded() {
    // The order must match the hook indexes 0 to 3 that OnStart, OnTick, OnFinish and OnStop read.
    hookSources = {affectBuilder->start, affectBuilder->tick, affectBuilder->finish, affectBuilder->stop};
    AffectBuilderSourceBranchBase::DataLoaded();
}

} // namespace Zorvan::Game
