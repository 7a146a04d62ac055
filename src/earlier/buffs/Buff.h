#pragma once

#include <vector>

#include "earlier/buffs/BuffInfo.h"
#include "earlier/effects/SpriteModel.h"
#include "earlier/procedures/ProcedureNode.h"

namespace Zorvan::Game {
class AnimationEffect;
}

namespace Zorvan::Game::Earlier {

class BuffEmitter;

/// What is seen of a buff on its carrier. If it has an AnimationEffect, the buff is detached when that finishes.
class BuffBody : public ActorComponent {
    ZORVAN_CLASS(BuffBody, ActorComponent)
public:
    SpriteModel model;

    void Init(Buff& buff);

private:
    Ptr<Buff> _buff;
    Ptr<AnimationEffect> _animationEffect; ///< Null stands for the one on its node, if any.
};

/// The spells of a buff, by the moment at which they play.
struct BuffSpellList {
    ProcedureSpellHandles affectSpells; ///< These play when it is attached.
    ProcedureSpellHandles hitSpells;    ///< These play after them, and at each refresh.
    ProcedureSpellHandles tickSpells;
    ProcedureSpellHandles maxStackSpells; ///< These play whenever the stack is set to its maximum.
    ProcedureSpellHandles defectSpells;   ///< These play when it is withdrawn.

    ProcedureSpellHandle* Find(const ProcedureSpellPredicate& predicate) const;
};

/// A lasting effect on a fighter, which may tick and stack. While it is attached, its affixes change the carrier's
/// stats and its casters listen to the carrier. A BuffEmitter makes it and gives it its times and limits.
class Buff : public ProcedureNode {
    ZORVAN_CLASS(Buff, ProcedureNode)
public:
    Ptr<BuffBody> body; ///< Init looks below the buff when content names none.
    Ptr<Sprite> icon, background;
    Color iconColor{1, 1, 1, 1}, backgroundColor{1, 1, 1, 1};
    int maxStack = 1;
    std::vector<BuffCategory> buffCategories;
    BuffSpellList buffSpells;
    Ptr<Buff> parentBuff;     ///< If there is one, this buff lasts exactly as long as that one.
    float time = 0;           ///< Seconds since it was attached or refreshed, pauses left out.
    bool pendingKill = false; ///< Lets its ticks pass without effect.

    void Init() override;
    /// Puts it on its target and starts its clock.
    void Attach() override;
    /// Withdraws it and takes it off its carrier, once. Its node stays until Kill.
    void Detach() override;
    /// Starts its time anew and plays its hit spells again.
    void Refresh() override;
    void Affect(Skill* target) override;
    /// Undoes Affect, once, and plays its defect spells.
    void Defect(Skill* target) override;
    void Dead() override;
    using ProcedureNode::Kill;
    /// Destroys its node after its fade duration.
    void Kill(Component* killer) override;
    void PlayFadeEffect() override;
    void AddLocalProcedureSpells(SpellProcedureType type, ProcedureSpellHandle& handle) override;

    /// Returns its emitter, or null.
    BuffEmitter* GetCreater() const;
    Skill* GetAttachTarget() const override { return _parent; }
    float GetDuration() const override { return _duration; }
    void SetDuration(float value) override { _duration = value; }
    /// Returns the seconds that a screen counts down, and 0 for a buff without an end.
    float GetDisplayDuration() const;
    int GetStack() const override { return stackNum; }
    /// Only stores the number; see Stack.
    void SetStack(int value) override { stackNum = value; }
    bool IsMaxStack() const { return stackNum == maxStack; }
    /// Sets the stack, up to the maximum, and passes it on to its affixes and spells.
    void Stack(int value);

    /// Adds a copy of the affix to the buff's node, and returns the copy.
    PropertyAffix& CreatePropertyAffix(PropertyAffix& affix);
    /// Attaches a copy of the affix to the carrier, unless the buff has one of the same key.
    void AddPropertyAffix(PropertyAffix& affix);
    void AddProcedureCaster(Caster& caster);

    void TickAffect(Skill* target);
    void AffectSpell(ProcedureSpellHandle& handle, Skill* target);
    void DefectSpell(Spell* spell, Skill* target);
    void StackSpell(Spell* spell, int num);
    /// Returns whether it is alive and has run for less than so many seconds, if it has a duration.
    bool CheckBuffAlive(float limit) const;
    /// The carrier's body calls it when the carrier dies.
    void NotifyDestroy();
    /// Stops its ticks, and lets it die after so many seconds unless CancelKill comes first.
    void DeadAfter(float seconds);
    void CancelKill();

    /// Returns whether its clock stands still: by hand, or because its owner is not fighting.
    bool IsPaused() const;
    void SetPause(bool value) { paused = value; }
    void Pause() { SetPause(true); }
    void Resume() { SetPause(false); }

protected:
    ProcedureSpellHandle* FindHandle(const ProcedureSpellPredicate& predicate) const override;

private:
    std::vector<Ptr<Caster>> _casters; ///< They are attached to the carrier.
    Ptr<EffectHandler> _emitEffect;    ///< It plays for as long as the buff is attached.
    Ptr<EffectHandler> _fadeEffect;
    float _fadeDuration = 0; ///< Seconds.

    // An emitter replaces these with its own, where they are explained.
    float _duration = 0, _tickSpan = 0;
    int _tickAffectCount = 0, _tickStackStep = 0, _maxAffectDestroy = 0;
    bool _maxStackDestroy = true, _autoDestroy = true, _fadeOnDestroy = true;
    bool _battleTickOnly = false, _battleStateOnly = false;

    std::vector<Ptr<PropertyAffix>> localPropertyAffixes;
    std::vector<Ptr<Caster>> localBuffCasters;
    CoroutineTask affectTask{*this};
    int affectNum = 0, stackNum = 0;
    Ptr<Skill> _parent; ///< The carrier's body while it is attached.
    bool _hasParentBuff = false;
    bool paused = false;
    bool isAffecting = false, isDetached = false;

    void TakeOver(BuffEmitter& emitter);
    Routine AffectJob();
    /// Moves its clock on by this frame, unless it is paused. Returns the seconds that it has added.
    float AdvanceTime();
    void AffectSpells(const ProcedureSpellHandles& handles, Skill* target);
    void StackSpells(int num);
    void End();
    void Report(BuffState state);
};

} // namespace Zorvan::Game::Earlier
