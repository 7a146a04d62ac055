#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "earlier/spells/ProcedureSpell.h"
#include "earlier/spells/SpellAffection.h"
#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

class AttackerOverrideSpell;
struct SpellSharedProperty;

/// What a skill does to its target: shoot, hurt, heal, dash. Casters and procedures apply it with Affect, and withdraw
/// a lasting effect with Defect. The base does neither; it knows which caster, attacker, magic and affixes serve the
/// spell. Those are its skill's, unless the spell lies on a node of its own that has such a component.
class Spell : public SkillComponent {
    ZORVAN_CLASS(Spell, SkillComponent)
public:
    SpellAffection affection;
    Ref<SpellPropertyHandler> spellProp; ///< Its own stats. Never null.
    Weak<HeroPropertyHandler> heroProp;  ///< Null unless a hero owns the skill.
    Ptr<Skill> parent;                   ///< The skill or procedure on whose behalf it is being played.
    Ptr<Caster> sharedCaster;            ///< A lent caster, which goes before the skill's.
    /// While this is set, the spell uses that spell's attacker.
    Ptr<AttackerOverrideSpell> attackerOverrideSpell;
    Ptr<ReferenceAttacker> referenceAttacker; ///< The attacker on its own node, if that is of this kind.
    bool isSubSpell = false;                  ///< InitSub has run.

    // While one of these is set, the spell uses its local component, even a null one, in place of the skill's.

    bool overrideCaster = false, overrideAttacker = false, overrideMagic = false;
    bool overridePropertyAffix = false, overrideFunctionAffix = false, overrideCompositeAffix = false;

    /// The chance in percent that a procedure plays it. For a hero's spell, Init combines it from the next two.
    Ref<PropertyNode> affectRateNode;
    Ref<FloatPropertyNode> affectRateValue;
    Ref<FloatPropertyNode> affectRateCriticalScale; ///< The percentage of the hero's critical rate that is added.
    Ref<IntPropertyNode> affectCountNode;

    Spell();
    ~Spell() override;

    void PreInit(Skill& newSkill) override;
    void Init() override;
    /// Takes the components on its own node as its local ones. Only the first call does anything.
    virtual void InitSub();
    /// Registers it, and the spells of its procedures, in the hero's inventory if they have names.
    void Attach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

    /// Applies it. The target may be null. A subclass whose callers use the shorter forms says "using Spell::Affect".
    virtual void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {}
    void Affect(Skill* target, Vec3 position, const Quat& rotation) { Affect(target, position, rotation, Vec3(1)); }
    /// Applies it where its own node is.
    void Affect(Skill* target);
    /// Withdraws what Affect has applied.
    virtual void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {}
    void Defect(Skill* target);
    /// A caster calls this once for each cast that is a use, before it affects the targets.
    virtual void Cast() {}

    /// Attaches an entry to the stat of a key in its own table, or else in that of its owner's body. A key that neither
    /// has is an error line, and returns false.
    virtual bool AddProperty(std::string_view key, Property& property);
    bool AddProperty(Property& property) { return AddProperty(property.key, property); }
    bool RemoveProperty(std::string_view key, Property& property);
    bool RemoveProperty(Property& property) { return RemoveProperty(property.key, property); }
    /// Replaces its own stats, unless the value is null.
    void SetPropertyHandler(SpellPropertyHandler* value);
    /// Puts the stats that it borrows from other spells into a table.
    void InitSharedProperties(PropertyHandler& propertyHandler);
    /// Stores one borrowed stat.
    virtual void AssignNode(PropertyHandler& propertyHandler, std::string_view key, PropertyNode& node);
    /// Returns whether its skill is an item that lists it among its spell parameters.
    bool IsSpellParameter() const;

    virtual float GetAffectRate() const { return affectRateNode->GetFloat(); }
    virtual int GetAffectCount() const { return affectCountNode->GetInt(); }
    Ref<ProcedureSpell> NewProcedureSpell();

    /// Returns the parent if that is a procedure.
    virtual ProcedureNode* GetParentProcedure() const;
    virtual void SetParentProcedure(ProcedureNode* value);

    // What only some kinds of spell have. The others return null, nothing or the neutral value, and ignore what is set.

    virtual SkillControlState* GetControlState() { return nullptr; }
    virtual ProcedureSpells* GetProcedureSpells() const { return nullptr; }
    virtual void SetProcedureSpells(ProcedureSpells* value) {}
    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    /// Returns the record of the hit that has set it off.
    virtual Damage* GetDamage() const { return nullptr; }
    virtual void SetDamage(Damage* value) {}
    virtual float GetDamageScale() const { return 100; }
    virtual void SetDamageScale(float value) {}
    /// Returns the procedures that it has emitted and that still exist, the oldest first.
    virtual std::vector<Ptr<ProcedureNode>> GetEmissions() { return {}; }
    virtual int GetEmissionCount() { return 0; }
    virtual std::vector<Ptr<Spell>> GetSubSpells() const { return {}; }

    // The components that serve it, each of which may be null. Setting one makes it the local one, and setting null
    // goes back to the skill's. With the setters named "Local", null means that the spell has none.

    Caster* GetCaster() const;
    /// Also makes this spell the caster's.
    void SetCaster(Caster* value);
    void SetLocalCaster(Caster* value) {
        _localCaster = value;
        overrideCaster = true;
    }
    Attacker* GetAttacker() const;
    void SetAttacker(Attacker* value) {
        _localAttacker = value;
        overrideAttacker = value != nullptr;
    }
    void SetLocalAttacker(Attacker* value) {
        _localAttacker = value;
        overrideAttacker = true;
    }
    Magic* GetMagic() const;
    void SetMagic(Magic* value) {
        _localMagic = value;
        overrideMagic = value != nullptr;
    }
    void SetLocalMagic(Magic* value) {
        _localMagic = value;
        overrideMagic = true;
    }
    PropertyAffix* GetPropertyAffix() const;
    void SetPropertyAffix(PropertyAffix* value) {
        _localPropertyAffix = value;
        overridePropertyAffix = value != nullptr;
    }
    void SetLocalPropertyAffix(PropertyAffix* value) {
        _localPropertyAffix = value;
        overridePropertyAffix = true;
    }
    FunctionAffix* GetFunctionAffix() const;
    void SetFunctionAffix(FunctionAffix* value) {
        _localFunctionAffix = value;
        overrideFunctionAffix = value != nullptr;
    }
    void SetLocalFunctionAffix(FunctionAffix* value) {
        _localFunctionAffix = value;
        overrideFunctionAffix = true;
    }
    CompositeAffix* GetCompositeAffix() const;
    void SetCompositeAffix(CompositeAffix* value) {
        _localCompositeAffix = value;
        overrideCompositeAffix = value != nullptr;
    }
    void SetLocalCompositeAffix(CompositeAffix* value) {
        _localCompositeAffix = value;
        overrideCompositeAffix = true;
    }
    CompositeAffix* GetLocalCompositeAffix() const { return _localCompositeAffix; }

protected:
    Ptr<Caster> _localCaster;
    Ptr<Attacker> _localAttacker;
    Ptr<Magic> _localMagic;
    Ptr<PropertyAffix> _localPropertyAffix;
    Ptr<FunctionAffix> _localFunctionAffix;
    Ptr<CompositeAffix> _localCompositeAffix;

private:
    std::vector<SpellSharedProperty> _sharedProperties;
    bool _useSkillMagic = false; ///< A sub spell has only the magic on its own node unless this is set.
};

} // namespace Zorvan::Game::Earlier
