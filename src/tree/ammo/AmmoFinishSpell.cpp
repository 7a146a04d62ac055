/*
 * Provides a spell that first runs its own play step and then finishes the particle whose root
 * branch is the probe's object. With another object or no probe, only the play step runs.
 */
#include "tree/ammo/AmmoFinishSpell.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Particle.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AmmoFinishSpellSourceBranch);

void AmmoFinishSpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    auto* ammo = probe ? Cast<AmmoBranch>(probe->GetObject()) : nullptr;
    if (auto* particle = ammo ? Cast<ParticleLeaf>(ammo->GetLeaf()) : nullptr) particle->Finish(probe);
}

SpellLeaf* AmmoFinishSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<AmmoFinishSpellLeaf>(asking);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
