#pragma once

#include "game/items/BattleEquip.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/StableEquip.h"
#include "game/stats/ModifierBoard.h"

namespace Zorvan::Game {

class HeroItemDescriptorLeaf;

/// Invisible equipment that every hero has during a run. It carries the runes that strengthen the hero himself.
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

/// The root branch of the item that contains the passive equipment.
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
