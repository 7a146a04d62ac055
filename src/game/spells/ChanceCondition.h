#pragma once

#include "game/spells/FlipbookSpell.h"
#include "game/stats/ItemAffixCollector.h"

namespace Zorvan::Game {

class ChanceConditionSourceBranch;

/// The chance that a condition holds, and its cooldown.
struct FChanceConditionDefine {
    /// The chance, from 0 to 1.
    float _rate = 1;
    /// After the condition has held, it does not hold again for this number of seconds.
    float _cooldown = 0;
    Ptr<ChanceConditionSourceBranch> sourceBranch;

    static void Describe(RecordBuilder<FChanceConditionDefine>& record);
};

/// A spell that plays its hook only with a certain chance. Runes can raise the chance.
class ChanceConditionLeaf : public FlipbookSpell<SpellConditionLeaf>,
                            public IAttachmentPort,
                            public IPropertyDescribable {
    ZORVAN_CLASS(ChanceConditionLeaf, FlipbookSpell<SpellConditionLeaf>)
public:
    FChanceConditionDefine defineData;

    void Construct() override;
    void Mounted(FProbe* probe) override;
    void Play(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

    float GetRate(FProbe* probe = nullptr) { return rateAttributeLeaf->GetValue(probe); }
    ItemAffixCollectorLeaf* GetItemAffixCollector() const { return itemAffixCollectorLeaf; }

private:
    AccumulateExpressLeaf* rateAttributeLeaf = New<AccumulateExpressLeaf>();
    CommonFormulaLeaf* formulaLeaf = New<CommonFormulaLeaf>();
    ItemAffixCollectorLeaf* itemAffixCollectorLeaf = New<ItemAffixCollectorLeaf>();
    /// The game time at which the cooldown ends, in seconds. A routine cannot count the cooldown, because routines stop
    /// when the owner is deactivated.
    double proceedGuard = 0;
};

/// Creates a condition that is fulfilled only with a certain chance.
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
