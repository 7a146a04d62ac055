#pragma once

#include <vector>

#include "earlier/skills/SkillComponent.h"
#include "earlier/spells/ProcedureSpell.h"
#include "earlier/spells/SpellAffection.h"
#include "earlier/stats/PropertyHandler.h"

namespace Zorvan::Game::Earlier {

class AttackerOverrideSpell;
struct SpellSharedProperty;

/// The base of everything that a skill does to a target, such as shooting, hurting, healing or dashing. Affect applies
/// the spell, and Defect ends a lasting effect. A spell uses the caster, attacker, magic and affixes of its skill. If
/// the spell is on a node of its own, the components on that node are used first.
class Spell : public SkillComponent {
    ZORVAN_CLASS(Spell, SkillComponent)
public:
    SpellAffection affection;
    Ref<SpellPropertyHandler> spellProp; ///< The spell's own stats. Never null.
    Weak<HeroPropertyHandler> heroProp;  ///< The stats of the hero who owns the skill, or null.
    Ptr<Skill> parent;                   ///< The skill, bullet, area or buff that is playing the spell at the moment.
    Ptr<Caster> sharedCaster; ///< A borrowed caster. If set, the spell uses it instead of the skill's caster.
    /// If set, this spell uses the attacker of attackerOverrideSpell instead of its own.
    Ptr<AttackerOverrideSpell> attackerOverrideSpell;
    /// The attacker on this node if it is a ReferenceAttacker, and otherwise null. Written, but never read.
    Ptr<ReferenceAttacker> referenceAttacker;
    bool isSubSpell = false; ///< True once InitSub has been called.

    // If one of these flags is true, the spell uses its own component instead of the skill's, even if its own is null.

    bool overrideCaster = false, overrideAttacker = false, overrideMagic = false;
    bool overridePropertyAffix = false, overrideFunctionAffix = false, overrideCompositeAffix = false;

    /// The chance, in percent, that a bullet, area or buff plays the spell. For a hero's spell, Init calculates it from
    /// affectRateValue and affectRateCriticalScale.
    Ref<PropertyNode> affectRateNode;
    /// The chance that the spell is played, in percent, without the hero's bonuses.
    Ref<FloatPropertyNode> affectRateValue;
    /// How much of the hero's critical rate is added to the chance that the spell is played, in percent.
    Ref<FloatPropertyNode> affectRateCriticalScale;
    Ref<IntPropertyNode> affectCountNode; ///< How often one bullet, area or buff may play the spell. 0 means no limit.

    Spell();
    ~Spell() override;

    void PreInit(Skill& newSkill) override;
    void Init() override;
    /// Makes the spell use the components on its own node instead of the skill's. Only the first call has an effect.
    virtual void InitSub();
    /// Registers the spell in the hero's inventory if the spell has a name. Also registers all named spells that the
    /// bullets of this spell play.
    void Attach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

    /// Applies the spell to the target, which may be null. If callers need the shorter overloads, a subclass must say
    /// "using Spell::Affect".
    virtual void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {}
    void Affect(Skill* target, Vec3 position, const Quat& rotation) { Affect(target, position, rotation, Vec3(1)); }
    /// Applies the spell at the position of this node.
    void Affect(Skill* target);
    /// Ends the lasting effect that Affect has started.
    virtual void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {}
    void Defect(Skill* target);
    /// Called before Affect when the owner uses the skill. Not called for casts that a caster starts automatically.
    virtual void Cast() {}

    /// Attaches a property to the stat with the given key. Looks for the stat in this spell, and then in the owner's
    /// body. If neither has it, logs an error and returns false.
    virtual bool AddProperty(std::string_view key, Property& property);
    bool AddProperty(Property& property) { return AddProperty(property.key, property); }
    /// Detaches a property from the stat with the given key. Returns false if there is no such stat.
    bool RemoveProperty(std::string_view key, Property& property);
    bool RemoveProperty(Property& property) { return RemoveProperty(property.key, property); }
    /// Replaces the spell's stats. Does nothing if the value is null.
    void SetPropertyHandler(SpellPropertyHandler* value);
    /// Puts the stats that this spell shares with other spells into the given table.
    void InitSharedProperties(PropertyHandler& propertyHandler);
    /// Stores `node`, a stat of another spell or skill, under `key` in the given table. This spell then uses the same
    /// stat.
    virtual void AssignNode(PropertyHandler& propertyHandler, std::string_view key, PropertyNode& node);
    /// Returns whether the skill is an item that lists this spell in its spellParameters.
    bool IsSpellParameter() const;

    /// Returns the chance, in percent, that a bullet, area or buff plays the spell.
    virtual float GetAffectRate() const { return affectRateNode->GetFloat(); }
    /// Nothing calls this.
    virtual int GetAffectCount() const { return affectCountNode->GetInt(); }
    /// Creates the ProcedureSpell through which an emitter gives this spell to its bullets.
    Ref<ProcedureSpell> NewProcedureSpell();

    /// Returns the bullet, area or buff that is playing the spell, or null.
    virtual ProcedureNode* GetParentProcedure() const;
    virtual void SetParentProcedure(ProcedureNode* value);

    // The functions below do something only in some kinds of spell. The others return null, an empty list or a neutral
    // value, and ignore what is set.

    virtual SkillControlState* GetControlState() { return nullptr; }
    virtual ProcedureSpells* GetProcedureSpells() const { return nullptr; }
    virtual void SetProcedureSpells(ProcedureSpells* value) {}
    /// Nothing calls this.
    virtual int GetStack() const { return 0; }
    virtual void SetStack(int value) {}
    /// Returns the hit that has triggered the spell, or null.
    virtual Damage* GetDamage() const { return nullptr; }
    virtual void SetDamage(Damage* value) {}
    /// Returns the factor for the spell's damage, in percent.
    virtual float GetDamageScale() const { return 100; }
    /// Nothing calls this.
    virtual void SetDamageScale(float value) {}
    /// Returns the bullets, areas and buffs that the spell has emitted and that still exist, the oldest first.
    virtual std::vector<Ptr<ProcedureNode>> GetEmissions() { return {}; }
    virtual int GetEmissionCount() { return 0; }
    virtual std::vector<Ptr<Spell>> GetSubSpells() const { return {}; }

    // The components that the spell uses, each of which may be null. SetCaster(null) and the like make the spell use
    // the skill's component again. SetLocalCaster(null) and the like leave the spell without that component.

    Caster* GetCaster() const;
    /// Sets the spell's caster, which from then on casts this spell.
    void SetCaster(Caster* value);
    /// Nothing calls this.
    void SetLocalCaster(Caster* value) {
        _localCaster = value;
        overrideCaster = true;
    }
    Attacker* GetAttacker() const;
    void SetAttacker(Attacker* value) {
        _localAttacker = value;
        overrideAttacker = value != nullptr;
    }
    /// Nothing calls this.
    void SetLocalAttacker(Attacker* value) {
        _localAttacker = value;
        overrideAttacker = true;
    }
    Magic* GetMagic() const;
    void SetMagic(Magic* value) {
        _localMagic = value;
        overrideMagic = value != nullptr;
    }
    /// Nothing calls this.
    void SetLocalMagic(Magic* value) {
        _localMagic = value;
        overrideMagic = true;
    }
    PropertyAffix* GetPropertyAffix() const;
    void SetPropertyAffix(PropertyAffix* value) {
        _localPropertyAffix = value;
        overridePropertyAffix = value != nullptr;
    }
    /// Nothing calls this.
    void SetLocalPropertyAffix(PropertyAffix* value) {
        _localPropertyAffix = value;
        overridePropertyAffix = true;
    }
    /// Nothing calls this.
    FunctionAffix* GetFunctionAffix() const;
    void SetFunctionAffix(FunctionAffix* value) {
        _localFunctionAffix = value;
        overrideFunctionAffix = value != nullptr;
    }
    /// Nothing calls this.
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
    /// Only used if the spell is on a node of its own. If true, the spell uses the skill's Magic. If false, the spell
    /// uses the Magic on its own node, or no Magic if there is none.
    bool _useSkillMagic = false;
};

} // namespace Zorvan::Game::Earlier
