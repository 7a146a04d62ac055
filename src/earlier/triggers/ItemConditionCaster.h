#pragma once

#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

enum class PickupType;

/// Casts when the player has chosen from a pickup of certain kinds.
class SelectPickupConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(SelectPickupConditionCaster, ConditionCaster)
public:
    Ptr<Pickup> pickup; ///< The last one of any kind.

    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void ReceiveSelectPickup(Pickup* selected);

private:
    std::vector<PickupType> _pickupTypes;
};

/// Casts when one of the hero's runes has run out.
class OutOfRuneConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(OutOfRuneConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void CastForRune() { Answer(); }
};

} // namespace Zorvan::Game::Earlier
