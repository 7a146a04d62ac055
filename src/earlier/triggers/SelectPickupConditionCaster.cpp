/*
 * Listens to the item generator of the main game mode and casts when a chosen pickup has one of
 * the listed types. The generator is looked up once, in Attach; if there is none at that time, no
 * listener is added.
 */
#include "earlier/triggers/SelectPickupConditionCaster.h"

#include <algorithm>

#include "earlier/buildings/Pickup.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/items/ItemGenerator.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SelectPickupConditionCaster, _pickupTypes);

void SelectPickupConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (ItemGenerator* generator = mode ? mode->itemGenerator.Get() : nullptr)
        subscriptions.Add(*generator, generator->onSelectPickup,
                          {this, &SelectPickupConditionCaster::ReceiveSelectPickup});
}

void SelectPickupConditionCaster::Detach(Skill* parent) {
    ConditionCaster::Detach(parent);
    subscriptions.Clear();
}

void SelectPickupConditionCaster::ReceiveSelectPickup(Pickup* selected) {
    // Stored before Answer, so that whatever the cast runs can already read it.
    pickup = selected;
    // An empty _pickupTypes matches no pickup, so the caster then stays silent.
    if (selected && std::ranges::count(_pickupTypes, selected->type) > 0) Answer();
}

} // namespace Zorvan::Game::Earlier
