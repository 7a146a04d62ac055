#pragma once

#include "tree/item/Equip.h"

namespace Zorvan::Game {

/// The base of cards and passive equipment at run time.
class BattleEquipLeaf : public EquipLeaf {
    ZORVAN_CLASS(BattleEquipLeaf, EquipLeaf)
};

/// The root of an item that exists for one run: a card or passive equipment.
class BattleEquipBranch : public EquipBranch {
    ZORVAN_CLASS(BattleEquipBranch, EquipBranch)
};

/// The base of the sources of wands and cards.
class BattleEquipSourceBranch : public EquipSourceBranch {
    ZORVAN_CLASS(BattleEquipSourceBranch, EquipSourceBranch)
};

} // namespace Zorvan::Game
