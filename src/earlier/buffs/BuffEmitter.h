#pragma once

#include <vector>

#include "earlier/buffs/BuffInfo.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/stats/PropertyNode.h"

namespace Zorvan::Game::Earlier {

class ConditionCaster;

/// What happens to a buff that is applied again and does not stack.
enum class BuffOverrideType {
    none = 0,
    refresh = 1,   ///< Its time starts anew.
    noRefresh = 2, ///< Its time runs on, even when it stacks.
    force = 10,    ///< A new one takes its place.
    stronger = 20,
};

/// Puts a buff on its target, or in the local space on its own fighter. A buff that is there already is stacked,
/// refreshed or replaced. Withdrawing the spell lowers the stack or ends the buff.
class BuffEmitter : public Emitter {
    ZORVAN_CLASS(BuffEmitter, Emitter)
public:
    float affectSpeed = 0;        ///< Ticks per second at the usual attack speed; above 0 it replaces the tick span.
    int tickAffectCount = 0;      ///< The buff dies after so many ticks; 0 for never.
    int tickStackStep = 0;        ///< What each tick adds to the stack.
    int defectStackStep = 0;      ///< What a withdrawal takes off the stack; with 0 it ends the buff.
    float fadeDelay = 0;          ///< Seconds that a withdrawn buff lingers.
    int maxAffectDestroy = 0;     ///< With 1 the buff ends as soon as it has affected its carrier.
    bool maxStackDestroy = false; ///< Ends the buff at its maximum stack.
    bool autoDestroy = true;      ///< Destroys the node of a buff that has died.
    bool fadeOnDestroy = false;   ///< Withdraws the buff in the moment of its carrier's death.
    bool battleTickOnly = false;  ///< Pauses the buff while its owner has no target.
    bool battleStateOnly = false; ///< Pauses it while its owner, a hero, is not in a battle.
    /// On an item, this caster withdraws the buff when it fires. It is enabled only while the buff is applied.
    Ptr<ConditionCaster> detachCaster;
    std::vector<Ptr<PropertyAffix>> propertyAffixes; ///< Each buff gets copies of these.
    std::vector<BuffCategory> buffCategories;
    Ptr<Buff> parentBuff; ///< Its buffs last as long as this one. May be null.

    Ptr<Rune> rune; ///< The rune that owns it, or null.
    BuffEvent onBuffTarget;

    Ref<IntPropertyNode> stackStepNode, maxStackNode;
    Ref<PropertyNode> maxStackShared, durationShared; ///< What another spell of the item adds.
    Ref<FloatPropertyNode> durationNode;
    Ref<PropertyNode> durationScaleNode;             ///< The percentage of the usual pace at which its buffs run out.
    Ref<FloatPropertyNode> durationAttackSpeedScale; ///< The share that the hero's attack speed has in that.
    Ref<PropertyNode> affectNode;                    ///< Ticks per second with the hero's stats; null for others.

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

    // These return the values with all stats that bear on them, and set the base values. Times are in seconds.

    float GetDuration() const;
    void SetDuration(float value) { durationNode->Set(value); }
    float GetTickSpan() const;
    void SetTickSpan(float value);
    int GetStackStep() const { return stackStepNode->GetInt(); }
    void SetStackStep(int value) { stackStepNode->Set(value); }
    int GetMaxStack() const { return maxStackNode->GetInt() + maxStackShared->GetInt(); }
    void SetMaxStack(int value) { maxStackNode->Set(value); }

    /// Returns the living buff of its template on the target, or null.
    Buff* GetBuff(Skill* target) const;
    /// Applies itself to the given buff, or to a new one if that is null. Returns the buff that the target then has.
    Buff* StackBuff(Buff* buff, Skill* target);
    /// Returns null when there is no fighter to carry the buff, or the template is none.
    Buff* InstantiateBuff(Skill* target);
    void DefectBuff(Buff& buff);
    void KillBuff(Buff& buff);
    /// A buff that is killed calls it, so that the emitter forgets it.
    void ResetLocal(const Buff& buff);

private:
    int _stackStep = 0; ///< What each application adds to the stack.
    int _maxStack = 1;
    BuffOverrideType _overrideType = BuffOverrideType::none;
    float _duration = 0, _tickSpan = 0; ///< With 0 the buff has no end, or no ticks.
    std::vector<Ptr<ConditionCaster>> _extraDetachCasters;
    Ptr<CompositeAffix> _compositeAffix; ///< Each buff gets copies of its property affixes.

    Ref<FloatPropertyNode> affectSpeedNode;
    Ptr<Buff> localBuff; ///< The one buff of an emitter in the local space.
    int emitCountValue = 0;

    void BuildHeroEquation(SpellPropertyHandler& table, const HeroPropertyHandler& hero);
    void InitDetachCaster(ConditionCaster* caster, Item& item);
    Buff* GetLocalBuff() const;
    std::string GetDurationText() const;
};

} // namespace Zorvan::Game::Earlier
