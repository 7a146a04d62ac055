#pragma once

#include "game/spells/FlipbookSpell.h"
#include "game/stats/CommonFormula.h"
#include "tree/spell/Cooldown.h"

namespace Zorvan::Game {

class CommonItemChunk;
class FHeroWandStatisticDefine;

/// How much one point of the hero's cooldown speed counts; with 0 it does not.
struct FCooldownConditionData {
    float cooldownScale = 0;

    static void Describe(RecordBuilder<FCooldownConditionData>& record);
};

/// A cooldown that runes shorten and the hero's cooldown speed hastens. It lasts
/// (seconds - "cooldownReduce") / (1 + cooldown speed * scale). A wand's statistic, when it has one, gives both
/// numbers.
class CooldownConditionLeaf : public FlipbookSpell<SpellConditionLeaf>,
                              public IFormulaCombinable,
                              public IPropertyDescribable {
    ZORVAN_CLASS(CooldownConditionLeaf, FlipbookSpell<SpellConditionLeaf>)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    bool CanUse(FProbe* probe = nullptr) override { return cooldownLeaf->CanUse(probe); }
    void Play(FProbe* probe) override;
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// At once, without the hook.
    void StartCooldown(FProbe* probe = nullptr);

    /// Amulets cool down only while the hero fights.
    bool IsCooldownFightOnly() const;
    CommonItemChunk* GetItemOwner() const;
    float GetDuration() const;
    float GetDurationInitial() const;
    float GetCooldownScaleInitial() const;
    Percent GetReverseProgress() const { return cooldownLeaf->GetReverseProgress(); }
    FHeroWandStatisticDefine* wandStatisticData = nullptr;
    FCooldownData* cooldownData = nullptr;
    FCooldownConditionData conditionData;

private:
    CooldownLeaf* cooldownLeaf = New<CooldownLeaf>();
    AccumulateExpressLeaf* cooldownReduceAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Makes cooldowns. One that stands in a hook, where nobody ticks it, needs "autoUpdate".
class CooldownConditionSourceBranch : public SpellConditionSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CooldownConditionSourceBranch, SpellConditionSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FCooldownData* cooldown = New<FCooldownData>();
    FCooldownConditionData condition;
    FFlipbookProcedureSourceData* onPlay = New<FFlipbookProcedureSourceData>();
};

} // namespace Zorvan::Game
