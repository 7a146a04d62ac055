/*
 * Plays a spell hook when an enemy hit has the element in the source's data and comes from none of
 * the excluded bullets. CreateSpell binds the leaf to the hurt notification, through which Receive
 * gets the hits.
 */
#include "game/spells/ElementalHitListener.h"

#include "engine/core/Describe.h"
#include "framework/basics/ScopeGuard.h"
#include "game/ammo/BulletAmmo.h"
#include "game/damage/DungeonDamage.h"
#include "game/player/DungeonPlayerController.h"
#include "game/spells/ListenerFilter.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FElementalHitData, elemental, excludeBullets);
ZORVAN_DESCRIBE(ElementalHitListenerSourceBranch) {
    ZORVAN_OPTIONAL(listener, onPlay);
    type.Main("listener");
}

void ElementalHitListenerLeaf::Receive(SkillBranch*, FProbe* probe) {
    auto* hit = Cast<FAmmoTargetProbeContext>(probe);
    // A hit during the leaf's own play counts as having no damage, so a chain of hits ends here.
    FDungeonDamage* damage = hit && !isPlaying ? hit->GetDamage() : nullptr;
    if (!damage || damage->elementalType != listenerData->elemental || IsHitByOneOf(listenerData->excludeBullets, *hit))
        return;

    isPlaying = true;
    // The spells can replace the damage record of the hit. The original record is restored at the end, because the next
    // listeners need it.
    const ScopeGuard finish([this, hit, first = Ref(damage)] {
        isPlaying = false;
        hit->SetDamage(first);
    });
    // The hook gets the hit itself, not a copy, so changes by the spells reach the shared context.
    ExecutePlay(hit);
}

SpellLeaf* ElementalHitListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<ElementalHitListenerLeaf>(asking);
    leaf->listenerData = &listener;
    leaf->Construct();
    if (const auto* player = DungeonPlayerControllerBranch::Get()) player->GetEnemyHurtNotify()->BindListener(leaf);
    return Equip(leaf, asking, probe);
}

} // namespace Zorvan::Game
