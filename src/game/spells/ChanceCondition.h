#pragma once

#include "game/spells/FlipbookSpell.h"
#include "game/stats/ItemAffixCollector.h"

namespace Zorvan::Game {

class ChanceConditionSourceBranch;

/// A chance from 0 to 1, and the seconds after a success in which there is no new try.
struct FChanceConditionDefine {
    float _rate = 1, _cooldown = 0;
    Ptr<ChanceConditionSourceBranch> sourceBranch;

    ChanceConditionSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(ChanceConditionSourceBranch* value) { sourceBranch = value; }
    static void Describe(RecordBuilder<FChanceConditionDefine>& record);
};

/// Plays its hook by chance. Attributes that are pushed into it raise the chance.
class ChanceConditionLeaf : public FlipbookSpell<SpellConditionLeaf>,
                            public IAttachmentPort,
                            public IPropertyDescribable {
    ZORVAN_CLASS(ChanceConditionLeaf, FlipbookSpell<SpellConditionLeaf>)
public:
    void Construct() override;
    void Mounted(FProbe* probe) override;
    void Play(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    float GetRate(FProbe* probe = nullptr) { return rateAttributeLeaf->GetValue(probe); }
    ItemAffixCollectorLeaf* GetItemAffixCollector() const { return itemAffixCollectorLeaf; }
    void SetDefine(const FChanceConditionDefine& value) { defineData = value; }

private:
    AccumulateExpressLeaf* rateAttributeLeaf = New<AccumulateExpressLeaf>();
    CommonFormulaLeaf* formulaLeaf = New<CommonFormulaLeaf>();
    ItemAffixCollectorLeaf* itemAffixCollectorLeaf = New<ItemAffixCollectorLeaf>();
    FChanceConditionDefine defineData;
    /// The game time at which it tries again. A time needs no routine, which would end with a switched-off owner.
    double proceedGuard = 0;
};

/// Makes chances.
class ChanceConditionSourceBranch : public SpellConditionSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(ChanceConditionSourceBranch, SpellConditionSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FChanceConditionDefine chance;
    FFlipbookProcedureSourceData* playProcedure = New<FFlipbookProcedureSourceData>();
    std::vector<FBattleModifierDefine> affixes;
};

} // namespace Zorvan::Game
