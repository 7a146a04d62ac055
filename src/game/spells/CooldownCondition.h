#pragma once

#include "game/spells/FlipbookSpell.h"
#include "game/stats/CommonFormula.h"
#include "tree/spell/Cooldown.h"

namespace Zorvan::Game {

class CommonItemChunk;
class FHeroWandStatisticDefine;

/// How much the hero's cooldown speed hastens a cooldown.
struct FCooldownConditionData {
    /// The weight of one point of cooldown speed. With 0 the cooldown speed has no effect.
    float cooldownScale = 0;

    static void Describe(RecordBuilder<FCooldownConditionData>& record);
};

/// Keeps a skill from being used again too soon. Runes and the hero's cooldown speed shorten the wait. It lasts
///
///     (seconds - "cooldownReduce") / (1 + cooldown speed * scale)
///
/// where a wand with a statistic takes the seconds and the scale from there.
class CooldownConditionLeaf : public FlipbookSpell<SpellConditionLeaf>,
                              public IFormulaCombinable,
                              public IPropertyDescribable {
    ZORVAN_CLASS(CooldownConditionLeaf, FlipbookSpell<SpellConditionLeaf>)
public:
    /// Null if the cooldown is not that of a hero's wand.
    FHeroWandStatisticDefine* wandStatisticData = nullptr;
    FCooldownData* cooldownData = nullptr;
    FCooldownConditionData conditionData;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Update(float deltaTime, FProbe* probe) override;
    bool CanUse(FProbe* probe = nullptr) override { return cooldownLeaf->CanUse(probe); }
    void Play(FProbe* probe) override;
    void AttachFormula(CommonFormulaLeaf* formula, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Starts the wait at once, without playing the hook.
    void StartCooldown(FProbe* probe = nullptr);

    /// Returns true for amulets, which cool down only while the hero fights.
    bool IsCooldownFightOnly() const;
    CommonItemChunk* GetItemOwner() const;
    /// Returns the whole wait in seconds.
    float GetDuration() const;
    /// Returns the seconds of the wait before anything shortens it.
    float GetDurationInitial() const;
    float GetCooldownScaleInitial() const;
    Percent GetReverseProgress() const { return cooldownLeaf->GetReverseProgress(); }

private:
    CooldownLeaf* cooldownLeaf = New<CooldownLeaf>();
    AccumulateExpressLeaf* cooldownReduceAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Creates a cooldown. In a hook, where nobody updates the cooldown, content must set "autoUpdate".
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
