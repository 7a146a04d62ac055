#pragma once

#include <vector>

#include "earlier/procedures/ProcedureSpellList.h"
#include "earlier/skills/SkillComponent.h"
#include "earlier/skills/SkillControlState.h"
#include "earlier/spells/AimType.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class CasterTargetCollector;

/// What every event of a cast tells.
struct CastArg {
    Ptr<Caster> caster;
    bool use = false; ///< True for a real use of the skill, false for a cast that a caster makes or ends by itself.
};
using CastEvent = TypeEvent<CastArg>;

/// Turns a use of its skill into a cast: it asks the magic, waits for the preparation, pays, and lets the spell affect
/// the targets. This base does all that within one call; its subclasses take time, repeat, or answer events.
///
/// A subclass that overrides Cast also says "using Caster::Cast".
class Caster : public SkillComponent {
    ZORVAN_CLASS(Caster, SkillComponent)
public:
    CastEvent onCastBegin, onCastEnd;
    CastEvent onPreCast, onCast;                        ///< These are raised before and after each affect.
    std::vector<Ptr<CasterTargetCollector>> collectors; ///< Empty until Init.
    std::vector<CastEvent::Listener> tempOnCastEndList; ///< See AddTempCastEndListener.
    bool isSubCaster = false;                           ///< It sits on a child of its skill's node.

    void Init() override;
    virtual void InitSub() { isSubCaster = true; }
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    /// Undoes all that Attach did, so that a removed item stops firing. It may be attached again afterwards.
    void DetachAll() override;
    /// Follows a change of its owner's stats.
    virtual void Refresh() {}

    // The steps of a cast, in their order. The user may be null.

    /// Begins the cast or its preparation, if the magic allows it.
    virtual void StartCast(Skill* user);
    /// Begins the cast without asking the magic.
    virtual void ImmediateCast();
    void EnergyCost(bool use);
    virtual void CastBegin(bool use);
    virtual void StartCooldown();
    /// Lets the spell affect the targets.
    virtual void Cast(bool use);
    void Cast() { Cast(true); }
    void ManaCost(bool use);
    virtual void RepeatCast() {}
    /// Ends its cast and those of its sub casters, as when a button is let go.
    virtual void StopCast(Skill* user);
    /// Ends its own cast, which has run its course.
    virtual void FinishCast();
    virtual void CastEnd(bool use);

    virtual bool CanCast() const;
    virtual bool CanRepeat() const;
    virtual bool IsCasting() const { return true; }
    /// Returns its turn in the owner's queue of actions, or null when it casts without taking one.
    virtual SkillControlState* GetControlState() { return nullptr; }

    // What serves the cast. Each is the skill's, unless the caster or its spell has its own, and may be null.

    Spell* GetSpell() const;
    /// Null goes back to the skill's spell.
    void SetSpell(Spell* value);
    FunctionAffix* GetFunctionAffix() const;
    void SetFunctionAffix(FunctionAffix* value);
    virtual Attacker* GetAttacker() const;
    virtual void SetAttacker(Attacker* value);
    Magic* GetMagic() const;
    void SetMagic(Magic* value);
    /// Returns the node at which the spell takes effect: its own, unless another was set.
    Node& GetSpellPivot() const { return localSpellPivot ? *localSpellPivot : GetNode(); }
    void SetSpellPivot(Node* value) { localSpellPivot = value; }

    // Its aim. Kinds that lack a value ignore what is set.

    virtual AimType GetAimType() const { return AimType::skill; }
    virtual void SetAimType(AimType value) {}
    /// Returns the widest angle, in degrees, by which a bullet emitter turns from the owner's aim to the target.
    virtual float GetAimAngle() const { return 360; }
    virtual void SetAimAngle(float value) {}
    Skill* GetNextAimTarget() { return GetNextAimTargetByAimType(GetAimType()); }
    /// With "all", each call moves on to the owner's next target. May return null.
    Skill* GetNextAimTargetByAimType(AimType aimType);

    // Only a condition caster knows the skill on whose behalf it listens.

    virtual Skill* GetParent() const { return nullptr; }
    virtual void SetParent(Skill* value) {}
    virtual ProcedureNode* GetParentProcedure() const { return nullptr; }
    virtual void SetParentProcedure(ProcedureNode* value) {}
    /// Keeps a spell of its procedure that has no moment of its own. Only a BodyCollisonCaster plays these.
    virtual void AddProcedureSpell(Spell& spell);

    // Its listeners.

    virtual void AddCastBeginListener(CastEvent::Listener action, bool copyable = false);
    virtual void RemoveCastBeginListener(const CastEvent::Listener& action);
    virtual void AddPreCastListener(CastEvent::Listener action, bool copyable = false);
    virtual void RemovePreCastListener(const CastEvent::Listener& action);
    virtual void AddCastListener(CastEvent::Listener action);
    virtual void RemoveCastListener(const CastEvent::Listener& action);
    virtual void AddCastEndListener(CastEvent::Listener action);
    virtual void RemoveCastEndListener(const CastEvent::Listener& action);
    /// Parks a listener until the caster of a new procedure takes it over.
    virtual void AddTempCastEndListener(CastEvent::Listener action);
    /// Takes a parked listener back. Returns false when a caster has taken it over.
    bool RemoveTempCastEndListener(const CastEvent::Listener& action) { return std::erase(tempOnCastEndList, action); }
    /// Takes over the listeners that are parked on the other caster, for the end of its own cast.
    virtual void MoveTempCastListeners(Caster& other);

protected:
    std::vector<Ptr<Caster>> _subCasters; ///< They start and stop together with this one.
    ProcedureSpellHandles procedureSpellList;

    /// These raise the event of the cast, and for a use also that of the owner's body.
    void AnnounceBegin(bool use);
    void AnnounceEnd(bool use);
    /// Lets the spell, if there is one, affect a target at a node's place, and withdraws it.
    void AffectAt(Skill* target, const Node& place) const;
    void DefectSpell(Skill* target) const;
    void StartSubCasters(Skill* user) const;
    void StopSubCasters(Skill* user) const;
    /// Returns whether the magic's preparation has begun and the cast has not.
    bool IsPreparing() const;
    /// Returns whether the hero whom the skill serves is in a battle; a monster always is.
    bool IsInBattle() const;
    /// Returns the emitter that has made its skill, if that is a procedure, and else null.
    Emitter* GetCreatingEmitter() const;
    /// Returns where the caster keeps its stats: the table of the skill or else of its root, or for a procedure that of
    /// the root of its emitter. May return null.
    PropertyHandler* GetStatTable() const;
    /// Returns a control state that the caster owns, which is made at the first call.
    template<class State, class Held> State* MakeOnce(Ptr<Held>& held) {
        if (!held) {
            held = NewOwned<State>(this);
            held->Construct(*this);
        }
        return static_cast<State*>(held.Get());
    }

private:
    Ptr<Spell> _spell;                                   ///< Goes before the skill's spell.
    std::vector<Ptr<CasterTargetCollector>> _collectors; ///< An empty list stands for those on its node.
    Ptr<Spell> localSpell;
    Ptr<FunctionAffix> localFunctionAffix;
    bool overrideSpell = false, overrideFunctionAffix = false;
    int currentAimIndex = 0;
    Ptr<Node> localSpellPivot;

    FunctionAffix* GetCostAffix() const;
    void SetPreparing(bool value) const;
    void ResetPreparation();
    void AffectCollected();
};

/// A caster whose aim content chooses.
class AimCaster : public Caster {
    ZORVAN_CLASS(AimCaster, Caster)
public:
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }
    float GetAimAngle() const override { return _aimAngle; }
    void SetAimAngle(float value) override { _aimAngle = value; }

private:
    AimType _aim = AimType::skill;
    float _aimAngle = 180; ///< Degrees.
};

/// A caster's turn in its owner's queue of actions.
class CasterControlState : public SkillControlState {
    ZORVAN_CLASS(CasterControlState, SkillControlState)
public:
    /// Seconds for which a use of a caster that takes time waits for its turn.
    static constexpr float WaitDuration = 0.15f;

    Ptr<Caster> caster;

    virtual void Construct(Caster& newCaster) { caster = &newCaster; }
    bool CanExecute() const override { return caster && caster->CanCast(); }
    bool Execute() override;
    void Cast();
    /// Pushes it into the queue of the caster's owner, with the caster's skill as the user.
    void PushToOwner();

protected:
    /// Returns whether no animation cast runs, or only one of a lower priority.
    bool MayCutIn(int castPrior) const;
    bool IsChargeWaiting() const;
};

} // namespace Zorvan::Game::Earlier
