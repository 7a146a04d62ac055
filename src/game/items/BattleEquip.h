#pragma once

#include "tree/item/Equip.h"

namespace Zorvan::Game {

/// Base class for the leaves of cards.
class BattleEquipLeaf : public EquipLeaf {
    ZORVAN_CLASS(BattleEquipLeaf, EquipLeaf)
};

/// The root branch of an item that exists only during one run: a card or passive equipment.
class BattleEquipBranch : public EquipBranch {
    ZORVAN_CLASS(BattleEquipBranch, EquipBranch)
};

/// Base class for sources of wands and cards.
class BattleEquipSourceBranch : public EquipSourceBranch {
    ZORVAN_CLASS(BattleEquipSourceBranch, EquipSourceBranch)
};

} // namespace Zorvan::Game
