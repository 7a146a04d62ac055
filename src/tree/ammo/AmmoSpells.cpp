/*
 * Implements a spell that ends an ammo and a listener spell that plays for listed ammo. Each
 * source branch creates a leaf, fills it and then constructs it. A listener leaf is also bound to
 * the player's emit listener, and its Receive filters by the ammo's owner before it calls Play.
 */
#include "tree/ammo/AmmoSpells.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Particle.h"
#include "tree/domain/PlayerController.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AmmoFinishSpellSourceBranch, AmmoEmitListenerBranch);
ZORVAN_DESCRIBE(AmmoEmitListenerSourceBranch) {
    ZORVAN_OPTIONAL(listener);
    type.Main("listener");
}

void AmmoFinishSpellLeaf::Play(FProbe* probe) {
    ExecutePlay(probe);
    auto* ammo = probe ? Cast<AmmoBranch>(probe->GetObject()) : nullptr;
    // A null probe, an object that is not an ammo, or a leaf that is not a particle ends nothing,
    // but ExecutePlay has already run by then.
    if (auto* particle = ammo ? Cast<ParticleLeaf>(ammo->GetLeaf()) : nullptr) particle->Finish(probe);
}

SpellLeaf* AmmoFinishSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<AmmoFinishSpellLeaf>(asking);
    leaf->Construct();
    return leaf;
}

void AmmoEmitListenerLeaf::Receive(SkillBranch* component, FProbe* probe) {
    auto* ammo = Cast<AmmoBranch>(component);
    AmmoAbility* ability = ammo ? ammo->GetAmmoOwner() : nullptr;
    // A component that is not an ammo, or an ammo without an owner, is ignored.
    if (ability && listenerData.Contains(ability->GetObjectClass())) Play(probe);
}

SpellLeaf* AmmoEmitListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    AmmoEmitListenerLeaf* leaf = NewAmmoEmitListenerLeaf();
    leaf->SetObject(asking ? asking->GetObject() : nullptr);
    leaf->listenerData = listener;
    leaf->Construct();
    // Binding comes last, so the listener is bound with its list already set. Without a player,
    // the leaf is returned unbound.
    if (PlayerControllerRootBranch* player = PlayerControllerRootBranch::Get())
        player->GetAmmoEmitListener()->BindListener(leaf);
    return leaf;
}

} // namespace Zorvan::Game
