#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/ActorComponent.h"

namespace Zorvan::Game::Earlier {

/// Lines up a fighter's buffs in a row that is centred on its node.
class CharacterHorizontalLayout : public ActorComponent {
    ZORVAN_CLASS(CharacterHorizontalLayout, ActorComponent)
public:
    static constexpr float Spacing = 0.75f;

    void AddBuff(Buff& buff);
    void RemoveBuff(Buff& buff);
    /// Lets go of the buffs that have ended, and places the others.
    void UpdateSlot();

private:
    std::vector<Ptr<Buff>> childBuffList;
};

} // namespace Zorvan::Game::Earlier
