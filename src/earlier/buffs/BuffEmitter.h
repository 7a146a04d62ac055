#pragma once

#include <vector>

#include "earlier/buffs/BuffInfo.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

class ConditionCaster;

/// What happens when a fighter gets a buff that it already has. In all modes except noRefresh, a new stack also
/// restarts the buff's duration.
enum class BuffOverrideType {
    none = 0,
    refresh = 1,   ///< The duration of the buff starts again.
    noRefresh = 2, ///< The duration does not start again, even if the buff gains a stack.
    force = 10,    ///< If the old buff gains no stack, a new buff replaces it.
    stronger = 20, ///< Not implemented. Works like "none".
};

/// A spell that puts a buff on its target, or on its owner if emitSpace is local. If the fighter already has the buff,
/// the buff can be stacked, refreshed or replaced. When the spell ends, the buff ends or loses stacks.
class BuffEmitter : public Emitter {
    ZORVAN_CLASS(BuffEmitter, Emitter)
public:
    /// Ticks per second at the normal attack speed. If above 0, it is used instead of _tickSpan.
    float affectSpeed = 0;
    int tickAffectCount = 0; ///< The buff ends after this many ticks. 0 means no limit.
    int tickStackStep = 0;   ///< How much each tick adds to the stack count.
    int defectStackStep = 0; ///< The number of stacks that the buff loses when the spell ends. 0 ends the whole buff.
    float fadeDelay = 0;     ///< Seconds that the buff remains after the spell has ended.
    /// If 1, the buff ends as soon as its affixes and spells have been applied to the fighter. Other values have no
    /// effect.
    int maxAffectDestroy = 0;
    bool maxStackDestroy = false; ///< If true, the buff ends when its stack count reaches the maximum.
    bool autoDestroy = true;      ///< If true, the buff's node is destroyed when the buff ends.
    bool fadeOnDestroy = false;   ///< If true, the buff's changes to its fighter end as soon as the fighter dies.
    /// If true, the buff's time runs only while the fighter that cast the buff hits something with its spells.
    bool battleTickOnly = false;
    /// If true, the buff's time runs only while the hero that cast the buff is in a battle.
    bool battleStateOnly = false;
    /// The buff ends when this ConditionCaster is triggered. Works only if the emitter belongs to an Item.
    Ptr<ConditionCaster> detachCaster;
    std::vector<Ptr<PropertyAffix>> propertyAffixes; ///< Each emitted buff gets copies of these affixes.
    std::vector<BuffCategory> buffCategories;
    Ptr<Buff> parentBuff; ///< If set, the emitted buffs last as long as this buff.

    Ptr<Rune> rune; ///< The rune that this emitter belongs to, or null.
    BuffEvent onBuffTarget;

    Ref<IntPropertyNode> stackStepNode, maxStackNode;
    /// Stats of another spell. They increase the maximum stack count and the duration of this emitter's buffs.
    Ref<PropertyNode> maxStackShared, durationShared;
    Ref<FloatPropertyNode> durationNode;
    Ref<PropertyNode> durationScaleNode; ///< How fast the buffs run out, in percent of the normal speed.
    /// The percentage of the hero's attack speed that makes the buffs run out faster.
    Ref<FloatPropertyNode> durationAttackSpeedScale;
    /// Ticks per second, including the hero's attack speed. Null unless a hero owns the skill.
    Ref<PropertyNode> affectNode;

    BuffEmitter();

    void Init() override;
    void Reset() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    using Emitter::Affect;
    using Emitter::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    FloatPropertyNode* GetAffectSpeedNode() const override { return affectSpeedNode; }
    void SetAffectSpeedNode(FloatPropertyNode* value) override;

    // The getters include all stats that influence the value. The setters change the base value, but nothing calls
    // them. Times are in seconds.

    float GetDuration() const;
    void SetDuration(float value) { durationNode->Set(value); }
    float GetTickSpan() const;
    void SetTickSpan(float value);
    int GetStackStep() const { return stackStepNode->GetInt(); }
    void SetStackStep(int value) { stackStepNode->Set(value); }
    int GetMaxStack() const { return maxStackNode->GetInt() + maxStackShared->GetInt(); }
    void SetMaxStack(int value) { maxStackNode->Set(value); }

    /// Searches the target for a living buff that was made from this emitter's template. Returns null if there is none.
    Buff* GetBuff(Skill* target) const;
    /// Stacks, refreshes or replaces the given buff. If the buff is null, a new one is created. Returns the buff that
    /// the target then has, or null.
    Buff* StackBuff(Buff* buff, Skill* target);
    /// Creates a buff and attaches it. Returns null if there is no fighter to carry the buff, or if the template is not
    /// a Buff.
    Buff* InstantiateBuff(Skill* target);
    /// Lowers the stack count of the buff by defectStackStep, or ends the buff.
    void DefectBuff(Buff& buff);
    void KillBuff(Buff& buff);
    /// Called when a buff is destroyed, so that the emitter no longer refers to it.
    void ResetLocal(const Buff& buff);

private:
    int _stackStep = 0; ///< How much the stack count rises each time the buff is applied.
    int _maxStack = 1;
    BuffOverrideType _overrideType = BuffOverrideType::none;
    /// Both in seconds. If _duration is 0, the buff has no end. If _tickSpan is 0, the buff has no ticks.
    float _duration = 0, _tickSpan = 0;
    std::vector<Ptr<ConditionCaster>> _extraDetachCasters;
    Ptr<CompositeAffix> _compositeAffix; ///< Each emitted buff gets copies of the property affixes in this composite.

    Ref<FloatPropertyNode> affectSpeedNode;
    Ptr<Buff> localBuff; ///< The current buff, if emitSpace is local. Otherwise null.
    int emitCountValue = 0;

    void BuildHeroEquation(SpellPropertyHandler& table, const HeroPropertyHandler& hero);
    void InitDetachCaster(ConditionCaster* caster, Item& item);
    Buff* GetLocalBuff() const;
    std::string GetDurationText() const;
};

} // namespace Zorvan::Game::Earlier
