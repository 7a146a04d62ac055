#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "earlier/buildings/PickupType.h"
#include "framework/actors/ActorComponent.h"
#include "framework/basics/TypeEvent.h"
#include "framework/texts/CultureText.h"

namespace Zorvan {
class Animator;
class Sprite;
class SpriteRenderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

class ItemGenerator;

/// One offer of a room: the content of a chest, the goods of a shop's slot, or the destination of a gate. It keeps the
/// items that were generated for it, so that they are the same when it is opened again.
class Pickup : public ActorComponent {
    ZORVAN_CLASS(Pickup, ActorComponent)
public:
    Ptr<SpriteRenderer> model;
    PickupType type = PickupType::count;
    Ptr<Sprite> buttonIcon;
    bool repickable = false;
    std::vector<Ptr<EffectPlayer>> activeEffects; ///< They play while the hero stands at the chest.
    CultureText title, description;

    TypeEvent<Pickup*> action; ///< Asks the item generator for the offer.
    VoidEvent selectAction, cancelAction, clearAction;

    Ptr<Pickup> source;               ///< The template that it was made from.
    Ptr<ItemGenerator> itemGenerator; ///< Null for a gate's pickup.
    std::vector<Ptr<Item>> items;
    bool regenerate = false; ///< The next offer is made of new items.
    bool hasPicked = false;

    void OnCreate() override;
    virtual void Init(ItemGenerator* generator);

    void Generate() { action.Invoke(this); }
    void Regenerate();
    void RemoveAt(int index);
    /// Destroys the items that were not taken.
    void ClearItems();

private:
    Ptr<Animator> _animator;

    void Offer();
};

} // namespace Zorvan::Game::Earlier
