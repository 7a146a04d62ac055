/*
 * Adds the content's spells to the start, tick, finish and stop hooks of an ammo. A particle
 * without an affector first gets one from GetAffectorFor, and then the base class does its part of
 * the build. The source branch lists the four hook sources for its base class and gives each new
 * builder a pointer back to itself.
 */
#include "game/spells/CommonAffectBuilder.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Particle.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCommonAffectBuilderData, start, tick, finish, stop);
ZORVAN_DESCRIBE(CommonAffectBuilderSourceBranch) {
    ZORVAN_OPTIONAL(affectBuilder);
    type.Main("affectBuilder");
}
ZORVAN_REGISTER(PoseAffectBuilderSourceBranch);

void CommonAffectBuilderLeaf::Build(SkillBranch* component, FProbe* probe) {
    auto* ammo = Cast<AmmoBranch>(component);
    // Stays null for a component that is no ammo, an ammo that has an affector, or a leaf that is
    // no particle. These go straight to the base class.
    if (auto* particle = ammo && !ammo->GetAffector() ? Cast<ParticleLeaf>(ammo->GetLeaf()) : nullptr) {
        CommonAffectorLeaf* affector = GetAffectorFor(*ammo);
        affector->Init(probe);
        particle->SetAffector(affector);
    }
    AffectBuilderLeaf::Build(component, probe);
}

CommonAffectorLeaf* CommonAffectBuilderLeaf::GetAffectorFor(SkillBranch& ammo) {
    // Drops entries that are null or have lost their object. This must come before the loop, which
    // dereferences each entry.
    std::erase_if(keptAffectors, [](const auto& kept) { return !kept || !kept->GetObject(); });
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
    // The hooks are asked in this order, and the first answer wins.
    return DescribeFirst(propertyName, className, probe, start, tick, finish, stop);
}

void CommonAffectBuilderSourceBranch::DataLoaded() {
    hookSources = {affectBuilder.start, affectBuilder.tick, affectBuilder.finish, affectBuilder.stop};
    AffectBuilderSourceBranchBase::DataLoaded();
}

AffectBuilderLeaf* CommonAffectBuilderSourceBranch::NewAffectBuilder() {
    auto* builder = New<CommonAffectBuilderLeaf>();
    builder->sourceBranch = this;
    return builder;
}

} // namespace Zorvan::Game
