#pragma once

#include "game/items/wands/HeroWand.h"

namespace Zorvan::Game {

class RoleBranch;

/// The wand of a card. It fires when the main wand of its group fires. The wand of an amulet fires automatically.
class CardWandLeaf : public HeroWandLeafBase {
    ZORVAN_CLASS(CardWandLeaf, HeroWandLeafBase)
public:
    RoleBranch* GetRoleObject() const override;
};

} // namespace Zorvan::Game
