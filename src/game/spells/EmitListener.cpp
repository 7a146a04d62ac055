/*
 * Plays the hook only if a target context is found for the probe, and passes that context on. The
 * source lets its base class create the leaf before Equip.
 */
#include "game/spells/EmitListener.h"

#include "engine/core/Describe.h"
#include "game/ammo/AmmoTarget.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(CommonAmmoEmitListenerSourceBranch, onPlay);

void CommonAmmoEmitListenerLeaf::Play(FProbe* probe) {
    if (auto* hit = FindProbe<FAmmoTargetProbeContext>(probe)) ExecutePlay(hit);
}

SpellLeaf* CommonAmmoEmitListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    return Equip(Cast<CommonAmmoEmitListenerLeaf>(AmmoEmitListenerSourceBranch::CreateSpell(asking, probe)), asking,
                 probe);
}

} // namespace Zorvan::Game
