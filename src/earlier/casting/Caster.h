#pragma once

#include <vector>

#include "earlier/procedures/ProcedureSpellList.h"
#include "earlier/skills/SkillComponent.h"
#include "earlier/skills/SkillControlState.h"
#include "earlier/spells/AimType.h"
#include "engine/core/Assert.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

class CasterTargetCollector;

/// The argument of all cast events.
struct CastArg {
    Ptr<Caster> caster;
    /// True if a player or an AI used the skill, false if the caster began or ended the cast by itself.
    bool use = false;
};
using CastEvent = TypeEvent<CastArg>;

/// Casts a skill: checks cooldown and mana, waits for the preparation, pays the mana, and plays the spell on the
/// targets. Subclasses play an attack clip first, repeat the cast, or react to events.
///
/// A subclass that overrides Cast(bool) needs the line "using Caster::Cast;". Otherwise the overload without parameters
/// is hidden.
class Caster : public SkillComponent {
    ZORVAN_CLASS(Caster, SkillComponent)
public:
    CastEvent onCastBegin, onCastEnd;
    CastEvent onPreCast, onCast; ///< Raised before and after the spell is played on the targets.
    /// If there are collectors, the spell is played on the targets that the collectors have found. Empty until Init.
    std::vector<Ptr<CasterTargetCollector>> collectors;
    /// Listeners that wait until MoveTempCastListeners registers them with another caster.
    std::vector<CastEvent::Listener> tempOnCastEndList;
    bool isSubCaster = false; ///< True if the caster lies on a child of its skill's node.

    void Init() override;
    virtual void InitSub() { isSubCaster = true; }
    void Attach(Skill* parent) override;
    void Detach(Skill* parent) override;
    /// Undoes every Attach, so that a removed item stops firing. Attach may be called again afterwards.
    void DetachAll() override;
    /// Called after the owner's stats have changed.
    virtual void Refresh() {}

    // The steps of a cast, in order. The user is the skill that asks for the cast, and may be null.

    /// Starts the cast or its preparation, if cooldown, mana and energy allow it.
    virtual void StartCast(Skill* user);
    /// Starts the cast without checking cooldown, mana or energy.
    virtual void ImmediateCast();
    void EnergyCost(bool use);
    virtual void CastBegin(bool use);
    virtual void StartCooldown();
    /// Plays the spell on the targets.
    virtual void Cast(bool use);
    void Cast() { Cast(true); }
    void ManaCost(bool use);
    /// Does nothing, and nothing calls this function.
    virtual void RepeatCast() {}
    /// Ends the cast of this caster and of its sub casters, for example when the button is released.
    virtual void StopCast(Skill* user);
    /// Ends the cast when it is complete. Sub casters are not affected.
    virtual void FinishCast();
    virtual void CastEnd(bool use);

    virtual bool CanCast() const;
    /// Returns false if the caster cannot cast, or if a ChargeCaster controls the button of the skill group. Nothing
    /// calls this function.
    virtual bool CanRepeat() const;
    virtual bool IsCasting() const { return true; }
    /// Returns the caster's entry for its owner's action queue, or null if the caster does not wait for its turn.
    virtual SkillControlState* GetControlState() { return nullptr; }

    // The components that a cast uses. The getters return the skill's component, unless the caster or its spell has its
    // own. They may return null.

    Spell* GetSpell() const;
    /// Sets the spell to play instead of the skill's. Pass null to use the skill's spell again.
    void SetSpell(Spell* value);
    /// Return or set the function affix of this caster. If none has been set, GetFunctionAffix returns the skill's
    /// function affix. Nothing calls these two functions.
    FunctionAffix* GetFunctionAffix() const;
    void SetFunctionAffix(FunctionAffix* value);
    virtual Attacker* GetAttacker() const;
    /// Sets the attacker of the skill and of the spell. Nothing calls this function.
    virtual void SetAttacker(Attacker* value);
    Magic* GetMagic() const;
    /// Sets the Magic of the skill and of the spell. Nothing calls this function.
    void SetMagic(Magic* value);
    /// Returns the node where the spell is played: the caster's own node, unless SetSpellPivot has set another.
    Node& GetSpellPivot() const { return localSpellPivot ? *localSpellPivot : GetNode(); }
    void SetSpellPivot(Node* value) { localSpellPivot = value; }

    // Aiming. Casters that do not support a value ignore its setter. Nothing calls the two setters.

    virtual AimType GetAimType() const { return AimType::skill; }
    virtual void SetAimType(AimType value) {}
    /// Returns an angle in degrees. A bullet flies towards the target only if the angle between the owner's aim and the
    /// target is smaller.
    virtual float GetAimAngle() const { return 360; }
    virtual void SetAimAngle(float value) {}
    Skill* GetNextAimTarget() { return GetNextAimTargetByAimType(GetAimType()); }
    /// Returns the target for an aim type, or null. With AimType::all, each call returns the owner's next target.
    Skill* GetNextAimTargetByAimType(AimType aimType);

    // The skill or bullet that a ConditionCaster works for. Other casters return null and ignore the setters.

    virtual Skill* GetParent() const { return nullptr; }
    virtual void SetParent(Skill* value) {}
    virtual ProcedureNode* GetParentProcedure() const { return nullptr; }
    virtual void SetParentProcedure(ProcedureNode* value) {}
    /// Stores a spell that a bullet or area has received, but cannot trigger itself. Only BodyCollisonCaster plays the
    /// stored spells.
    virtual void AddProcedureSpell(Spell& spell);

    // Listeners. Nothing calls the first four functions or RemoveCastEndListener.

    virtual void AddCastBeginListener(CastEvent::Listener action, bool copyable = false);
    virtual void RemoveCastBeginListener(const CastEvent::Listener& action);
    virtual void AddPreCastListener(CastEvent::Listener action, bool copyable = false);
    virtual void RemovePreCastListener(const CastEvent::Listener& action);
    virtual void AddCastListener(CastEvent::Listener action);
    virtual void RemoveCastListener(const CastEvent::Listener& action);
    virtual void AddCastEndListener(CastEvent::Listener action);
    virtual void RemoveCastEndListener(const CastEvent::Listener& action);
    /// Stores a listener without registering it. MoveTempCastListeners registers it with another caster later.
    virtual void AddTempCastEndListener(CastEvent::Listener action);
    /// Removes a stored listener. Returns false if the listener has already moved to another caster.
    bool RemoveTempCastEndListener(const CastEvent::Listener& action) { return std::erase(tempOnCastEndList, action); }
    /// Registers the other caster's stored listeners here. They are called when this caster's cast ends.
    virtual void MoveTempCastListeners(Caster& other);

protected:
    std::vector<Ptr<Caster>> _subCasters; ///< Casters that start and stop together with this one.
    ProcedureSpellHandles procedureSpellList;

    /// Raises onCastBegin. If use is true, also raises onCastSkill of the owner's body.
    void AnnounceBegin(bool use);
    /// Raises onCastEnd. If use is true, also raises onCancelSkill of the owner's body.
    void AnnounceEnd(bool use);
    /// Plays the spell, if there is one, on the target, at the position and rotation of the given node.
    void AffectAt(Skill* target, const Node& place) const;
    /// Ends the effect that the caster's spell has on the target. Does nothing if the caster has no spell.
    void DefectSpell(Skill* target) const;
    void StartSubCasters(Skill* user) const;
    void StopSubCasters(Skill* user) const;
    /// Returns whether the preparation has begun, but not yet the cast itself.
    bool IsPreparing() const;
    /// Returns whether the hero who uses this caster is in a battle. If a servant uses the caster, checks the servant's
    /// master. Always returns true for monsters.
    bool IsInBattle() const;
    /// Returns the emitter that made the skill, if the skill is a bullet, area or buff. Otherwise returns null.
    Emitter* GetCreatingEmitter() const;
    /// Returns the table that holds this caster's stats, or null. For a bullet or area, this is the table of the skill
    /// that fired it.
    PropertyHandler* GetStatTable() const;
    /// Returns the control state stored in "held". The first call creates it.
    template<class State, class Held> State* MakeOnce(Ptr<Held>& held) {
        if (!held) {
            held = NewOwned<State>(this);
            held->Construct(*this);
        }
        ZORVAN_ASSERT(held->template Is<State>());
        return static_cast<State*>(held.Get());
    }

private:
    Ptr<Spell> _spell;                                   ///< The spell to play. If null, the skill's spell is played.
    std::vector<Ptr<CasterTargetCollector>> _collectors; ///< If empty, the collectors on this node are used.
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

/// A caster whose aim type and aim angle are set in content.
class AimCaster : public Caster {
    ZORVAN_CLASS(AimCaster, Caster)
public:
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }
    float GetAimAngle() const override { return _aimAngle; }
    void SetAimAngle(float value) override { _aimAngle = value; }

private:
    AimType _aim = AimType::skill;
    float _aimAngle = 180; ///< The largest angle between the owner's aim and the target, in degrees.
};

/// A caster's entry in its owner's action queue. The cast starts when this entry's turn comes.
class CasterControlState : public SkillControlState {
    ZORVAN_CLASS(CasterControlState, SkillControlState)
public:
    /// Seconds that a cast may wait in its owner's action queue before it is dropped.
    static constexpr float WaitDuration = 0.15f;

    Ptr<Caster> caster;

    virtual void Construct(Caster& newCaster) { caster = &newCaster; }
    bool CanExecute() const override { return caster && caster->CanCast(); }
    bool Execute() override;
    void Cast();
    /// Adds this entry to the owner's action queue.
    void PushToOwner();

protected:
    /// Returns whether a cast with this priority can start now. This is the case if no AnimationCaster is running, or
    /// if the running one has a lower priority.
    bool MayCutIn(int castPrior) const;
    bool IsChargeWaiting() const;
};

} // namespace Zorvan::Game::Earlier
