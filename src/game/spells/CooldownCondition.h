#pragma once

#include "game/spells/FlipbookSpell.h"
#include "game/stats/CommonFormula.h"
#include "tree/spell/Cooldown.h"

namespace Zorvan::Game {

class CommonItemChunk;
class FHeroWandStatisticDefine;

/// How much the hero's cooldown speed shortens a cooldown.
struct FCooldownConditionData {
    /// The fraction by which each point of cooldown speed makes the cooldown faster. 0 means that the speed has no
    /// effect.
    float cooldownScale = 0;

    static void Describe(RecordBuilder<FCooldownConditionData>& record);
};

/// A cooldown that runes and the hero's cooldown speed can shorten. It lasts for this number of seconds:
///
///     (duration - "cooldownReduce") / (1 + cooldown speed * scale)
///
/// For a hero's wand, the duration and the scale come from wandStatisticData.
class CooldownConditionLeaf : public FlipbookSpell<SpellConditionLeaf>,
                              public IFormulaCombinable,
                              public IPropertyDescribable {
    ZORVAN_CLASS(CooldownConditionLeaf, FlipbookSpell<SpellConditionLeaf>)
public:
    /// The stats of the hero's wand, such as its cooldown. Null if the cooldown does not belong to a wand of the hero.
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
    /// Starts the cooldown without playing the hook.
    void StartCooldown(FProbe* probe = nullptr);

    /// Returns true for amulets, which cool down only while the hero fights.
    bool IsCooldownFightOnly() const;
    CommonItemChunk* GetItemOwner() const;
    /// Returns how long the cooldown lasts, in seconds.
    float GetDuration() const;
    /// Returns how long the cooldown would last if nothing shortened it, in seconds.
    float GetDurationInitial() const;
    float GetCooldownScaleInitial() const;
    Percent GetReverseProgress() const { return cooldownLeaf->GetReverseProgress(); }

private:
    CooldownLeaf* cooldownLeaf = New<CooldownLeaf>();
    AccumulateExpressLeaf* cooldownReduceAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Creates cooldowns. For a cooldown that is a spell of a hook, content must set "autoUpdate". Otherwise this cooldown
/// never ends.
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
