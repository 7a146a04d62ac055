#pragma once

#include "game/items/wands/HeroWand.h"

namespace Zorvan::Game {

class RoleBranch;

/// The wand of a card. If the card is an amulet, the wand fires automatically during fights. Otherwise it fires
/// together with the main wand of its group.
class CardWandLeaf : public HeroWandLeafBase {
    ZORVAN_CLASS(CardWandLeaf, HeroWandLeafBase)
public:
    RoleBranch* GetRoleObject() const override;
};

} // namespace Zorvan::Game
