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

} // namespace Zorvan::Game::Earlier
