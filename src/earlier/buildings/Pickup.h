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

/// Something that a room offers: the content of a chest, the goods of a shop, or the destination of a gate. The
/// generated items are stored, so that the player finds the same items when opening the chest again.
class Pickup : public ActorComponent {
    ZORVAN_CLASS(Pickup, ActorComponent)
public:
    Ptr<SpriteRenderer> model;
    PickupType type = PickupType::count;
    Ptr<Sprite> buttonIcon;
    CultureText buttonText; ///< What the button says that uses it, such as "Open [F]".
    bool repickable = false;
    std::vector<Ptr<EffectPlayer>> activeEffects; ///< Played while the hero stands at the chest.
    CultureText title, description;

    TypeEvent<Pickup*> action; ///< Raised by Generate. The pickup then asks its ItemGenerator to offer items.
    VoidEvent selectAction, cancelAction, clearAction;

    Ptr<Pickup> source;               ///< The template from which this pickup was made.
    Ptr<ItemGenerator> itemGenerator; ///< Null for the pickup of a gate.
    std::vector<Ptr<Item>> items;
    bool regenerate = false; ///< If true, new items are generated for the next offer.
    bool hasPicked = false;

    void OnCreate() override;
    virtual void Init(ItemGenerator* generator);

    void Generate() { action.Invoke(this); }
    void Regenerate();
    void RemoveAt(int index);
    /// Destroys the items that were not taken.
    void ClearItems();

private:
    Ptr<Animator> _animator; ///< Written, but never read.

    void Offer();
};

} // namespace Zorvan::Game::Earlier
