#pragma once

#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

enum class PickupType;

/// Casts its spell when the player has chosen something from a pickup, such as a chest. Only certain types of pickups
/// count.
class SelectPickupConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(SelectPickupConditionCaster, ConditionCaster)
public:
    Ptr<Pickup> pickup; ///< The last pickup from which the player has chosen, whatever its type. May be null.

    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    void ReceiveSelectPickup(Pickup* selected);

private:
    std::vector<PickupType> _pickupTypes;
};

} // namespace Zorvan::Game::Earlier
