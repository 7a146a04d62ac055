#pragma once

#include <array>
#include <limits>

#include "earlier/affixes/SourceTarget.h"
#include "earlier/stats/PropertyNode.h"
#include "earlier/triggers/ConditionCaster.h"
#include "earlier/triggers/DamageCondition.h"

namespace Zorvan::Game::Earlier {

/// Casts its spell whenever its owner, or one chosen attacker, makes a hit that passes certain filters. The casts cost
/// no mana. Detach doesn't stop this caster from listening to hits; only DetachAll does.
class AttackConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(AttackConditionCaster, ConditionCaster)
public:
    /// Which hits can trigger a cast. With "procedure", every hit can trigger a cast by chance. The hit's procedureRate
    /// is this chance, in percent.
    enum class CastCondition {
        all = 0,
        direct = 100,
        critical = 200,
        directOrCritical = 210,
        procedure = 300,
        dualAttack = 400
    };

    int repeatDamageType = 0; ///< How many hits in a row must match _damageType before the spell is cast.
    /// The time that must pass between two casts, in seconds. Each cast picks a new number from this range.
    RandFloat cooldown;
    /// The cooldown that the last cast has started, in seconds.
    Ref<FloatPropertyNode> cooldownNode = MakeRef<FloatPropertyNode>();

    void Init() override;
    void Attach(Skill* parent) override;
    void Reset() override;
    void OnFrame() override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    AimType GetAimType() const override { return _aim; }
    void SetAimType(AimType value) override { _aim = value; }
    void StartCooldown() override;
    using ConditionCaster::Cast;
    void Cast(bool use) override;

    /// Called for each hit of the attacker that this caster listens to.
    void AttackCast(Damage* damage);
    /// Returns whether the hit in _damage may trigger a cast. Called after the hit has passed all filters. Subclasses
    /// override this function to add a condition.
    virtual bool CanAttack() const { return !IsCooling(); }
    bool IsCooling() const { return castLastTime < cooldownNode->GetFloat(); }

protected:
    Ref<Damage> _damage; ///< The last hit of the attacker that this caster listens to.

    Skill* GetDamageTarget() const { return _damage ? _damage->target.Get() : nullptr; }

private:
    // The next three fields choose the attacker whose hits trigger casts. The first field that is set decides. If none
    // is set, it is the attacker of the skill to which this caster is attached.
    Ptr<Attacker> _attachAttacker;
    bool _attachOwner = false; ///< If true, every hit of this caster's owner can trigger a cast.
    SourceTarget _attach;

    /// If true, the caster reacts to a hit before its damage is calculated. The hit then has no value yet, and isn't
    /// marked as critical or direct yet.
    bool _preAttack = false;
    CastCondition _damageType = CastCondition::all;
    AimType _aim = AimType::all;
    // A hit triggers a cast only if it has at least one entry of each "_request" list that isn't empty, and no entry of
    // the "_ignore" lists.
    std::vector<DamageCategory> _requestCategories, _ignoreCategories;
    std::vector<DamageFlag> _requestFlags, _ignoreFlags;
    std::vector<ElementType> _requestElements, _ignoreElements;
    int _minDamage = 1;
    /// Conditions that a hit must meet to trigger a cast. The DamageConditions on this caster's node must be met as
    /// well.
    DamageConditions _damageConditions;
    std::vector<Ptr<PropertyAffix>> _propertyAffixes; ///< Affixes that change this caster's own skill.

    int damageRepeatCount = 0; ///< How many hits in a row have matched _damageType.
    /// How many casts were skipped since the last one that played the spell. The spell's affection.repeat says how many
    /// to skip.
    int affectDamageRepeatCount = 0;
    /// Seconds since the last cast. The caster stops counting when the cooldown is over.
    float castLastTime = std::numeric_limits<float>::max();
    DamageConditions localDamageConditions;

    /// The event of the attacker that _attach names. This caster listens to the event. Null if _attach names no
    /// attacker.
    const DamageEvent* slotEvent = nullptr;

    /// Starts to listen to the hits of an attacker. Returns the attacker's event, or null if the attacker has no such
    /// event.
    const DamageEvent* Listen(Attacker& attacker);
    const DamageEvent* ListenToSkill(Skill* source);
    /// Called when the hero's skills have changed. Stops listening to the old attacker, and listens to the attacker
    /// that _attach names now.
    void ListenToSlot();
    bool Counts(const Damage& damage) const;
    bool PassesFilters(const Damage& damage) const;
    void TryCast(Damage& damage);
    void AffectHit(Spell& spell);
};

constexpr std::array<Zorvan::Detail::EnumName<AttackConditionCaster::CastCondition>, 6> NamesOf(
    AttackConditionCaster::CastCondition) {
    using enum AttackConditionCaster::CastCondition;
    return {{{"all", all},
             {"direct", direct},
             {"critical", critical},
             {"directOrCritical", directOrCritical},
             {"procedure", procedure},
             {"dualAttack", dualAttack}}};
}

/// Casts its spell when its owner hits a target that has certain buffs. Has no cooldown.
class BuffAttackConditionCaster : public AttackConditionCaster {
    ZORVAN_CLASS(BuffAttackConditionCaster, AttackConditionCaster)
public:
    /// A hit triggers a cast if its target has at least this many buffs of any kind. 0 turns this rule off.
    int count = 0;

    bool CanAttack() const override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    std::vector<Ptr<Buff>> _buffs; ///< Templates of buffs. A hit triggers a cast if its target has one of these buffs.
    /// Categories of buffs. A hit triggers a cast if its target has a buff of one of these categories.
    std::vector<BuffCategory> _categories;
};

/// Casts its spell when its owner hits a target whose health or mana meets a condition. Has no cooldown.
class StateAttackConditionCaster : public AttackConditionCaster {
    ZORVAN_CLASS(StateAttackConditionCaster, AttackConditionCaster)
public:
    bool CanAttack() const override { return _stateCompare.Compare(GetDamageTarget()); }

private:
    CharacterPercentCompare _stateCompare;
};

/// Casts its spell when its owner hits a target that is near this caster. If _invert is true, the target must not be
/// near.
class DistanceAttackConditionCaster : public AttackConditionCaster {
    ZORVAN_CLASS(DistanceAttackConditionCaster, AttackConditionCaster)
public:
    bool CanAttack() const override;

private:
    float _distance = 0; ///< A target closer than this distance, in units, counts as near.
    /// If true, a target counts as near if another enemy is close to the target. The distance to this caster doesn't
    /// matter then.
    bool _targetAround = false;
    bool _invert = false;
};

} // namespace Zorvan::Game::Earlier
