#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Arranges the nodes of a fighter's buffs in a row that is centered on this component's node.
class CharacterHorizontalLayout : public ActorComponent {
    ZORVAN_CLASS(CharacterHorizontalLayout, ActorComponent)
public:
    static constexpr float Spacing = 0.75f;

    void AddBuff(Buff& buff);
    void RemoveBuff(Buff& buff);
    /// Removes buffs that have ended from the row, and arranges the remaining buffs.
    void UpdateSlot();

private:
    std::vector<Ptr<Buff>> childBuffList;
};

} // namespace Zorvan::Game::Earlier
