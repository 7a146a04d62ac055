#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan {
class AnimationClip;
}

namespace Zorvan::Game::Earlier {

class ProcedureAffector;

/// The base of spells whose target is a bullet, area or buff. If a hit has triggered the spell, the target is the
/// bullet, area or buff that made the hit. Otherwise the target is the bullet, area or buff that plays the spell.
class ProcedureTargetSpell : public Spell {
    ZORVAN_CLASS(ProcedureTargetSpell, Spell)
public:
    ProcedureTargetSpell();
    ~ProcedureTargetSpell() override;

    Damage* GetDamage() const override;
    void SetDamage(Damage* value) override;

protected:
    /// Returns the bullet, area or buff whose hit has triggered the spell, or null.
    ProcedureNode* GetDamageProcedure() const;

private:
    Ref<Damage> _damage;
};

/// Adds spells, affixes, casters and affectors to a bullet, area or buff for the rest of its life.
class ProcedureAttachSpell : public ProcedureTargetSpell {
    ZORVAN_CLASS(ProcedureAttachSpell, ProcedureTargetSpell)
public:
    void Init() override;
    using Spell::AddProperty;
    using Spell::Affect;
    /// Stores a property, which Affect then attaches to each bullet. The key is ignored. Returns false if the property
    /// was already stored.
    bool AddProperty(std::string_view key, Property& property) override;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    std::vector<Ptr<Spell>> _spells;
    /// Changes of the bullet's stats, in addition to those from the PropertyAffixes on this node.
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;
    std::vector<Ptr<FunctionAffix>> _functionAffixes;
    std::vector<Ptr<Caster>> _casters;
    /// Templates of the affectors that the spell adds. Each bullet gets its own copies.
    std::vector<Ptr<ProcedureAffector>> _affectorSources;
    Ptr<AnimationClip> _animation; ///< Replaces the clip of the bullet's AnimationEffect. May be null.
    bool _immediateCast = false;   ///< If true, the added spells are also played at once.
    /// Whom the added spells target if _immediateCast is true. With "all", the targets are all fighters whom the bullet
    /// affects. With "focus", the target is the fighter whom the bullet has hit. With any other value, the spells have
    /// no target.
    AimType _immediateCastAim = AimType::none;

    std::vector<Ptr<PropertyAffix>> localPropertyAffixList;
    std::vector<Ref<Property>> localPropertyList;

    void AttachToBuff(Buff& buff) const;
    void AttachSpell(ProcedureNode& procedure, Spell& spell) const;
    void AttachAffixes(ProcedureNode& procedure) const;
    void AttachAffector(ProcedureNode& procedure, const ProcedureAffector& source) const;
};

/// Makes a bullet, area or buff hit its target again.
class ProcedureHitSpell : public ProcedureTargetSpell {
    ZORVAN_CLASS(ProcedureHitSpell, ProcedureTargetSpell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
};

/// Makes a bullet of another skill hit the target, even from a distance. The same bullet can only hit again after a
/// cooldown.
class EmissionProcedureSpell : public Spell {
    ZORVAN_CLASS(EmissionProcedureSpell, Spell)
public:
    RandFloat cooldown; ///< The time in seconds before the same bullet may hit again.

    void Attach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    std::string GetAttributeName() const override { return "cooldown"; }
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    struct Emission {
        Ptr<ProcedureNode> procedure;
        float nextCooldown = 0;
        double affectTime = 0; ///< The game time of the bullet's last hit, in seconds.
    };

    /// If true, the bullet's hit also does damage. If false, it only plays the hit's spells and effects.
    bool _procedureAttack = false;
    Ptr<EffectHandler> _overrideHitEffect;

    Ptr<Spell> targetSpell;
    std::vector<Emission> targetEmissions;

    void TrackEmissions();
};

/// Extends the life of the last bullet, area or buff that another skill has emitted.
class LifeDurationSpell : public Spell {
    ZORVAN_CLASS(LifeDurationSpell, Spell)
public:
    void Attach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    float _duration = 0; ///< How many seconds longer the bullet, area or buff lasts.
    /// Bullets, areas and buffs with a duration of at least this many seconds aren't extended. 0 means no limit.
    float _maxDuration = 0;

    Ptr<ProcedureNode> targetProcedure;

    void NoteEmission(ProcedureNode* procedure) { targetProcedure = procedure; }
};

} // namespace Zorvan::Game::Earlier
