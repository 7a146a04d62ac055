#include "game/spells/TargetBuffStopSpell.h"

#include "engine/core/Describe.h"
#include "game/roles/BattleRole.h"
#include "tree/emitter/Barrel.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(TargetBuffStopSpellSourceBranch) {
    ZORVAN_OPTIONAL(filter, onPlay);
    type.Main("filter");
}

void TargetBuffStopSpellLeaf::Attach(FProbe* probe) {
    IntentSpellLeaf::Attach(probe);
    if (const auto* barrel = Cast<FBarrelProbeContext>(probe))
        thisAmmo = barrel->GetAmmoObject() ? Cast<ParticleLeaf>(barrel->GetAmmoObject()->GetLeaf()) : nullptr;

    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    if (!hit || !hit->GetTargetRole()) return;
    for (const BuffAmmoChunk* debuff : hit->GetTargetRole()->GetBuffBoard()->GetDebuffs()) {
        if (!debuff || !filterData->Contains(debuff->GetObjectClass())) continue;
        const AffectorLeaf* affector = debuff->GetAmmoRoot()->GetAffector();
        if (affector && affector->OnStop()) affector->OnStop()->AddSpell(this);
    }
}

void TargetBuffStopSpellLeaf::Play(FProbe*) {
    if (!thisAmmo) return;
    ammoContextLeaf->SetObject(thisAmmo->GetObject());
    ExecutePlay(ammoContextLeaf);
}

void TargetBuffStopSpellSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    onPlay->LoadData();
}

SpellLeaf* TargetBuffStopSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<TargetBuffStopSpellLeaf>(asking);
    leaf->SetFilterData(&filter);
    leaf->Construct();
    onPlay->CreateAction(leaf->OnPlay(), asking, probe);
    return leaf;
}

} // namespace Zorvan::Game
