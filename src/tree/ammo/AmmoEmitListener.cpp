/*
 * Plays a spell when the template of an emitted ammo is in a configured list. The source component
 * creates the leaf, gives it the list and binds it to the player controller's listener. Emitted
 * ammo then arrives in Receive, which filters it.
 */
#include "tree/ammo/AmmoEmitListener.h"

#include "engine/core/Describe.h"
#include "tree/domain/PlayerController.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(AmmoEmitListenerBranch);
ZORVAN_DESCRIBE(AmmoEmitListenerSourceBranch) {
    ZORVAN_OPTIONAL(listener);
    type.Main("listener");
}

void AmmoEmitListenerLeaf::Receive(SkillBranch* component, FProbe* probe) {
    auto* ammo = Cast<AmmoBranch>(component);
    AmmoAbility* ability = ammo ? ammo->ammoAbility.Get() : nullptr;
    if (ability && listenerData.Contains(ability->GetObjectClass())) Play(probe);
}

SpellLeaf* AmmoEmitListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    AmmoEmitListenerLeaf* leaf = NewAmmoEmitListenerLeaf();
    leaf->SetObject(asking ? asking->GetObject() : nullptr);
    leaf->listenerData = listener;
    leaf->Construct();
    // Without a player controller, the spell is still returned but is not bound here.
    if (PlayerControllerRootBranch* player = PlayerControllerRootBranch::Get())
        player->GetAmmoEmitListener()->BindListener(leaf);
    return leaf;
}

} // namespace Zorvan::Game
