#pragma once

#include "game/items/BattleEquip.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/StableEquip.h"
#include "game/stats/ModifierBoard.h"

namespace Zorvan::Game {

class HeroItemDescriptorLeaf;

/// The equipment to which runes attach that strengthen the hero rather than a wand. It exists for one run.
class PassiveEquipLeaf : public StableEquipLeaf {
    ZORVAN_CLASS(PassiveEquipLeaf, StableEquipLeaf)
public:
    const FHeroItemDescribeDefine* descriptionData = nullptr;

    PassiveEquipLeaf();
    void Construct() override;
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;

private:
    HeroItemDescriptorLeaf* heroItemDescriptorLeaf;
};

/// The root of the item that holds the passive equipment.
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
