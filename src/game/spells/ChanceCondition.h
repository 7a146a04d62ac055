#pragma once

#include "game/spells/FlipbookSpell.h"
#include "game/stats/ItemAffixCollector.h"

namespace Zorvan::Game {

class ChanceConditionSourceBranch;

/// How likely a condition holds, and how soon it is tried again.
struct FChanceConditionDefine {
    /// The chance, from 0 to 1.
    float _rate = 1;
    /// Seconds after a success in which the condition does not hold again.
    float _cooldown = 0;
    Ptr<ChanceConditionSourceBranch> sourceBranch;

    static void Describe(RecordBuilder<FChanceConditionDefine>& record);
};

/// Plays its hook by chance: a random number decides each time that it is played. Runes can raise the chance.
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
    /// The game time from which on the condition is tried again. A timer would not do, since it ends when the owner is
    /// switched off.
    double proceedGuard = 0;
};

/// Creates a condition that holds by chance.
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
