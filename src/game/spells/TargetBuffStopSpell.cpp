/*
 * Connects a hit with the later end of the target's debuffs. Attach adds the spell to the stop
 * events of debuffs that the filter contains, and notes each of them together with the ammo. When
 * such a debuff stops, Play looks up the note and plays with that ammo as the context.
 */
#include "game/spells/TargetBuffStopSpell.h"

#include <algorithm>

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
    const auto* barrel = Cast<FBarrelProbeContext>(probe);
    AmmoAbility* ammo = barrel && barrel->ammoObject.Get() ? barrel->ammoObject->ammoAbility.Get() : nullptr;
    if (!ammo) return;
    // The ammo may come from the pool. Then the entries from its previous life must be removed.
    std::erase_if(watchList, [&](const Watch& watch) { return watch.ammo == ammo || !IsLive(watch.ammo); });

    const auto* hit = FindProbe<FAmmoTargetProbeContext>(probe);
    if (!hit || !hit->GetTargetRole()) return;
    for (BuffAmmoChunk* debuff : hit->GetTargetRole()->GetBuffBoard()->GetDebuffs()) {
        if (!debuff || !filterData->Contains(debuff->GetObjectClass())) continue;
        const AffectorLeaf* affector = debuff->GetAmmoRoot()->GetAffector();
        if (!affector || !affector->onStop) continue;
        affector->onStop->AddSpell(this);
        watchList.push_back({debuff, ammo});
    }
}

void TargetBuffStopSpellLeaf::Play(FProbe* probe) {
    const auto* debuff = probe ? Cast<AmmoBranch>(probe->GetObject()) : nullptr;
    const auto watch = std::ranges::find_if(watchList, [&](const Watch& entry) {
        return debuff && entry.debuff == debuff->ammoAbility && IsLive(entry.ammo);
    });
    // The end of a debuff has no effect if its entry is gone or the ammo no longer lives.
    if (watch == watchList.end()) return;
    ammoContextLeaf->SetObject(watch->ammo->GetAmmoRoot());
    // The entry is removed before the spell plays, so it is used at most once. The iterator is
    // invalid afterwards, which is why the ammo is read first.
    watchList.erase(watch);
    ExecutePlay(ammoContextLeaf);
}

void TargetBuffStopSpellSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    onPlay->LoadData();
}

SpellLeaf* TargetBuffStopSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<TargetBuffStopSpellLeaf>(asking);
    // The leaf points to the filter of this source instead of copying it, so the source must
    // outlive the leaf.
    leaf->filterData = &filter;
    leaf->Construct();
    onPlay->CreateAction(leaf->onPlay, asking, probe);
    return leaf;
}

} // namespace Zorvan::Game
