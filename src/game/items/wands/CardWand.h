#pragma once

#include "game/items/wands/HeroWand.h"

namespace Zorvan::Game {

class RoleBranch;

/// The wand of a card. It fires together with the main wand of its group. The wand of an amulet fires by itself.
class CardWandLeaf : public HeroWandLeafBase {
    ZORVAN_CLASS(CardWandLeaf, HeroWandLeafBase)
public:
    RoleBranch* GetRoleObject() const override;
};

} // namespace Zorvan::Game
