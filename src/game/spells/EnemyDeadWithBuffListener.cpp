/*
 * Plays a spell hook on the death of an enemy that carries a listed buff. CreateSpell binds the
 * leaf to the death notification, whose component is the enemy to check.
 */
#include "game/spells/EnemyDeadWithBuffListener.h"

#include "engine/core/Describe.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/enemies/Enemy.h"
#include "game/spells/ListenerFilter.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(EnemyDeadWithBuffListenerSourceBranch) {
    ZORVAN_OPTIONAL(listener, onPlay);
    type.Main("listener");
}

void EnemyDeadWithBuffListenerLeaf::Receive(SkillBranch* component, FProbe* probe) {
    if (CarriesOneOf(*listenerData, Cast<EnemyBranch>(component))) ExecutePlay(probe);
}

SpellLeaf* EnemyDeadWithBuffListenerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<EnemyDeadWithBuffListenerLeaf>(asking);
    // Receive dereferences this pointer, so it is set before the leaf is bound below.
    leaf->listenerData = &listener;
    leaf->Construct();
    if (const auto* player = DungeonPlayerControllerBranch::Get()) player->GetEnemyDeadNotify()->BindListener(leaf);
    return Equip(leaf, asking, probe);
}

} // namespace Zorvan::Game
