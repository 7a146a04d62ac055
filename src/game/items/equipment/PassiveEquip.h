#pragma once

#include "game/items/ItemChunk.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/StableEquip.h"
#include "game/stats/ModifierBoard.h"

namespace Zorvan::Game {

class HeroItemDescriptorLeaf;

/// Equipment that exists for one run. Runes that strengthen the hero, and no wand, attach to it.
class PassiveEquipLeaf : public StableEquipLeaf {
    ZORVAN_CLASS(PassiveEquipLeaf, StableEquipLeaf)
public:
    PassiveEquipLeaf();
    void Construct() override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    const FHeroItemDescribeDefine* descriptionData = nullptr;

private:
    HeroItemDescriptorLeaf* heroItemDescriptorLeaf;
};

/// The root of the item that holds passive equipment.
class PassiveEquipBranch : public BattleEquipBranch, public IModifierBoardProperty {
    ZORVAN_CLASS(PassiveEquipBranch, BattleEquipBranch)
public:
    void Edit() override;
    void Construct() override;
    void EnrolLeaf() { BattleEquipBranch::EnrolLeaf(equipLeaf); }
    ModifierBoardLeaf* GetModifierBoard() const override { return equipLeaf->GetModifierBoard(); }
    PassiveEquipLeaf* GetEquip() const { return equipLeaf; }

private:
    FHeroItemDescribeDefine description;
    PassiveEquipLeaf* equipLeaf = New<PassiveEquipLeaf>();
};

} // namespace Zorvan::Game
