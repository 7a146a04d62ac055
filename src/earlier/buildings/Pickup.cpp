/*
 * Connects an object that can be picked up to the item generator, and manages the list of items it
 * holds. Init stores the generator and adds Offer as a listener of the action, and Offer then
 * calls the generator's function for the type of the pickup. Regenerate, RemoveAt and ClearItems
 * change what is offered.
 */
#include "earlier/buildings/Pickup.h"

#include "earlier/effects/EffectPlayer.h"
#include "earlier/items/Item.h"
#include "earlier/items/ItemGenerator.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteRenderer.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(Pickup) {
    type.Field("_type", &Pickup::type);
    ZORVAN_OPTIONAL(model, buttonIcon, buttonText, repickable, activeEffects, title, description);
}

// Without a model, _animator stays as it was.
void Pickup::OnCreate() {
    if (model) _animator = model->Get<Animator>();
}

void Pickup::Init(ItemGenerator* generator) {
    itemGenerator = generator;
    action.AddListener(this, &Pickup::Offer);
    for (EffectPlayer* effect : activeEffects)
        if (effect) effect->Init();
}

// Does nothing until Init has supplied a generator. Several types can share one function:
// `finalPlant` and `finalExp` both lead to Final, which receives the pickup and so can tell them
// apart.
void Pickup::Offer() {
    if (!itemGenerator) return;
    switch (type) {
    case PickupType::equip: return itemGenerator->Equip(this);
    case PickupType::spell: return itemGenerator->Spell(this);
    case PickupType::amulet: return itemGenerator->Amulet(this);
    case PickupType::element: return itemGenerator->Element(this);
    case PickupType::stele: return itemGenerator->Stele(this);
    case PickupType::crystal: return itemGenerator->Crystal(this);
    case PickupType::plant: return itemGenerator->Plant(this);
    case PickupType::elixir: return itemGenerator->Elixir(this);
    case PickupType::rune: return itemGenerator->Rune(this);
    case PickupType::vessel: return itemGenerator->Vessel(this);
    case PickupType::stone: return itemGenerator->Stone(this);
    case PickupType::shop: return itemGenerator->Shop(this);
    case PickupType::enter: return itemGenerator->Enter(this);
    case PickupType::finalWeapon:
    case PickupType::finalSuite:
    case PickupType::finalPlant:
    case PickupType::finalExp: return itemGenerator->Final(this);
    // These two values offer nothing. They are listed so that the switch covers them without a
    // default.
    case PickupType::finalExpFree:
    case PickupType::count: return;
    }
}

// The flag is set before the call, so that Generate can already see it.
void Pickup::Regenerate() {
    regenerate = true;
    Generate();
}

// An invalid index is ignored. Later items move down by one: after removing index 1 of three, the
// item from index 2 is at index 1. The item is only taken from the list and, unlike in ClearItems,
// not unloaded.
void Pickup::RemoveAt(int index) {
    if (NumberExtention::IsValidIndex(index, items)) items.erase(items.begin() + index);
}

void Pickup::ClearItems() {
    // The list is emptied before the loop starts, so code that runs during Unload or Dead can
    // change `items` without disturbing the iteration.
    for (Item* item : std::exchange(items, {})) {
        if (!item) continue;
        item->Unload();
        item->Dead();
    }
}

} // namespace Zorvan::Game::Earlier
