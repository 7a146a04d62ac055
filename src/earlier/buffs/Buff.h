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

/// The visible part of a buff on a fighter. If it has an AnimationEffect, the buff ends when that effect finishes.
class BuffBody : public ActorComponent {
    ZORVAN_CLASS(BuffBody, ActorComponent)
public:
    SpriteModel model;

    void Init(Buff& buff);

private:
    Ptr<Buff> _buff;                       ///< Written, but never read.
    Ptr<AnimationEffect> _animationEffect; ///< If null, the AnimationEffect on this node is used, if there is one.
};

/// The spells of a buff, grouped by the moment at which they play.
struct BuffSpellList {
    ProcedureSpellHandles affectSpells; ///< Played when the buff is attached.
    ProcedureSpellHandles hitSpells;    ///< Played after affectSpells, and whenever the buff is refreshed.
    ProcedureSpellHandles tickSpells;
    ProcedureSpellHandles maxStackSpells; ///< Played whenever the stack count is set to its maximum.
    ProcedureSpellHandles defectSpells;   ///< Played when the buff ends.

    ProcedureSpellHandle* Find(const ProcedureSpellPredicate& predicate) const;
};

/// A lasting effect on a fighter, such as burning. A buff can stack, and can act again with every tick. While it is
/// attached, its affixes change the fighter's stats, and its casters react to events. Buffs are created by a
/// BuffEmitter, which sets their duration and limits.
class Buff : public ProcedureNode {
    ZORVAN_CLASS(Buff, ProcedureNode)
public:
    Ptr<BuffBody> body;           ///< If null, Init searches for it below this node.
    Ptr<Sprite> icon, background; ///< Content may set the background and its color, but nothing uses them.
    Color iconColor{1, 1, 1, 1}, backgroundColor{1, 1, 1, 1};
    int maxStack = 1;
    std::vector<BuffCategory> buffCategories;
    BuffSpellList buffSpells;
    /// The buff that this one depends on. If set, this buff lasts exactly as long as the parent buff.
    Ptr<Buff> parentBuff;
    float time = 0; ///< Seconds since the buff was attached or refreshed, without pauses.
    /// Set to true by DeadAfter, and to false by CancelKill. While true, the buff's ticks do nothing.
    bool pendingKill = false;

    void Init() override;
    /// Puts the buff on its target and starts its duration.
    void Attach() override;
    /// Ends everything that the buff does to its fighter, and removes the buff from the fighter. Only the first call
    /// does anything. The buff's node exists until Kill is called.
    void Detach() override;
    /// Restarts the duration and plays the hit spells again.
    void Refresh() override;
    void Affect(Skill* target) override;
    /// Undoes what Affect has done to the target: detaches the affixes and casters, and ends the spells. Then plays the
    /// defectSpells. Does nothing if Affect has not been called before.
    void Defect(Skill* target) override;
    void Dead() override;
    using ProcedureNode::Kill;
    /// Destroys the buff's node after _fadeDuration seconds.
    void Kill(Component* killer) override;
    void PlayFadeEffect() override;
    void AddLocalProcedureSpells(SpellProcedureType type, ProcedureSpellHandle& handle) override;

    /// Returns the emitter that created the buff, or null.
    BuffEmitter* GetCreater() const;
    Skill* GetAttachTarget() const override { return _parent; }
    float GetDuration() const override { return _duration; }
    void SetDuration(float value) override { _duration = value; }
    /// Returns the duration for a countdown on the screen, in seconds. Returns 0 if the buff has no end.
    float GetDisplayDuration() const;
    int GetStack() const override { return stackNum; }
    /// Only stores the stack count. Call Stack to apply it.
    void SetStack(int value) override { stackNum = value; }
    bool IsMaxStack() const { return stackNum == maxStack; }
    /// Sets the stack count, which cannot exceed the maximum, and applies it to the buff's affixes and spells.
    void Stack(int value);

    /// Adds a copy of the affix to the buff's node, and returns the copy.
    PropertyAffix& CreatePropertyAffix(PropertyAffix& affix);
    /// Attaches a copy of the affix to the fighter that has this buff. Does nothing if the buff already has an affix
    /// with the same key.
    void AddPropertyAffix(PropertyAffix& affix);
    void AddProcedureCaster(Caster& caster);

    void TickAffect(Skill* target);
    void AffectSpell(ProcedureSpellHandle& handle, Skill* target);
    void DefectSpell(Spell* spell, Skill* target);
    void StackSpell(Spell* spell, int num);
    /// Returns false if the buff has ended, or if its time has reached `limit` seconds. The limit is ignored if the
    /// buff has no duration or depends on a parent buff.
    bool CheckBuffAlive(float limit) const;
    /// Called when the fighter that has this buff dies.
    void NotifyDestroy();
    /// Stops the ticks, and ends the buff after some seconds, unless CancelKill is called before.
    void DeadAfter(float seconds);
    void CancelKill();

    /// Returns whether the buff's time stands still, because of SetPause or because the fighter that cast the buff is
    /// not fighting.
    bool IsPaused() const;
    /// Pauses the buff's time, or lets it continue. Nothing calls SetPause, Pause or Resume.
    void SetPause(bool value) { paused = value; }
    void Pause() { SetPause(true); }
    void Resume() { SetPause(false); }

protected:
    ProcedureSpellHandle* FindHandle(const ProcedureSpellPredicate& predicate) const override;

private:
    /// Casters that the buff attaches to its fighter, so that they react to the fighter's events, such as a hit.
    std::vector<Ptr<Caster>> _casters;
    Ptr<EffectHandler> _emitEffect; ///< The visual effect that plays for as long as the buff is attached.
    Ptr<EffectHandler> _fadeEffect;
    float _fadeDuration = 0; ///< Seconds from the end of the buff until its node is destroyed.

    // A BuffEmitter overwrites these values with its own members, where they are described.
    float _duration = 0, _tickSpan = 0;
    int _tickAffectCount = 0, _tickStackStep = 0, _maxAffectDestroy = 0;
    bool _maxStackDestroy = true, _autoDestroy = true, _fadeOnDestroy = true;
    bool _battleTickOnly = false, _battleStateOnly = false;

    std::vector<Ptr<PropertyAffix>> localPropertyAffixes;
    std::vector<Ptr<Caster>> localBuffCasters;
    CoroutineTask affectTask{*this};
    int affectNum = 0, stackNum = 0;
    Ptr<Skill> _parent; ///< The body of the fighter that has this buff. Null unless the buff is attached.
    bool _hasParentBuff = false;
    bool paused = false;
    bool isAffecting = false, isDetached = false;

    void TakeOver(BuffEmitter& emitter);
    Routine AffectJob();
    /// Adds the time of this frame to the buff's time, unless the buff is paused. Returns the added seconds.
    float AdvanceTime();
    void AffectSpells(const ProcedureSpellHandles& handles, Skill* target);
    void StackSpells(int num);
    void End();
    void Report(BuffState state);
};

} // namespace Zorvan::Game::Earlier
