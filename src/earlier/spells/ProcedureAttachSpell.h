#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game::Earlier {

class ProcedureAffector;

/// Works on a procedure instead of a fighter: on the one whose hit has set it off, or else on the one that
/// plays it.
class ProcedureTargetSpell : public Spell {
    ZORVAN_CLASS(ProcedureTargetSpell, Spell)
public:
    ProcedureTargetSpell();
    ~ProcedureTargetSpell() override;

    Damage* GetDamage() const override;
    void SetDamage(Damage* value) override;

protected:
    /// Returns the procedure that has delivered its damage record, or null.
    ProcedureNode* GetDamageProcedure() const;

private:
    Ref<Damage> _damage;
};

/// Hangs further spells, affixes, casters and affectors on a procedure, for the rest of its life.
class ProcedureAttachSpell : public ProcedureTargetSpell {
    ZORVAN_CLASS(ProcedureAttachSpell, ProcedureTargetSpell)
public:
    void Init() override;
    using Spell::AddProperty;
    using Spell::Affect;
    /// Keeps the entry for all later procedures, whatever the key. Returns whether it was new.
    bool AddProperty(std::string_view key, Property& property) override;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    std::vector<Ptr<Spell>> _spells;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes; ///< Besides those on its node.
    std::vector<Ptr<FunctionAffix>> _functionAffixes;
    std::vector<Ptr<Caster>> _casters;
    std::vector<Ptr<ProcedureAffector>> _affectorSources; ///< Templates, of which each procedure gets copies.
    Ptr<AnimationClip> _animation;                        ///< Replaces the clip of the procedure's effect.
    bool _immediateCast = false;                          ///< The procedure also plays the spells at once.
    /// With "all" it plays them on all whom it affects, with "focus" on whom it has hit, and else on nobody.
    AimType _immediateCastAim = AimType::none;

    std::vector<Ptr<PropertyAffix>> localPropertyAffixList;
    std::vector<Ref<Property>> localPropertyList;

    void AttachToBuff(Buff& buff) const;
    void AttachSpell(ProcedureNode& procedure, Spell& spell) const;
    void AttachAffixes(ProcedureNode& procedure) const;
    void AttachAffector(ProcedureNode& procedure, const ProcedureAffector& source) const;
};

/// Lets a procedure hit its target once more.
class ProcedureHitSpell : public ProcedureTargetSpell {
    ZORVAN_CLASS(ProcedureHitSpell, ProcedureTargetSpell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
};

/// Lets the procedures of another skill's main spell hit a target, wherever they are: one of them each time, and each
/// with a cooldown of its own.
class EmissionProcedureSpell : public Spell {
    ZORVAN_CLASS(EmissionProcedureSpell, Spell)
public:
    RandFloat cooldown; ///< Seconds.

    void Attach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    std::string GetAttributeName() const override { return "cooldown"; }
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    struct Emission {
        Ptr<ProcedureNode> procedure;
        float nextCooldown = 0;
        double affectTime = 0; ///< The game time of its last hit.
    };

    bool _procedureAttack = false; ///< The hit also deals the procedure's damage.
    Ptr<EffectHandler> _overrideHitEffect;

    Ptr<Spell> targetSpell;
    std::vector<Emission> targetEmissions;

    void TrackEmissions();
};

/// Lengthens the life of the procedure that another skill's main spell has emitted last.
class LifeDurationSpell : public Spell {
    ZORVAN_CLASS(LifeDurationSpell, Spell)
public:
    void Attach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    float _duration = 0;    ///< Seconds that it adds.
    float _maxDuration = 0; ///< It leaves a life of so many seconds alone; 0 is no limit.

    Ptr<ProcedureNode> targetProcedure;

    void NoteEmission(ProcedureNode* procedure) { targetProcedure = procedure; }
};

} // namespace Zorvan::Game::Earlier
