#pragma once

#include <array>
#include <limits>

#include "earlier/affixes/SourceTarget.h"
#include "earlier/stats/PropertyNode.h"
#include "earlier/triggers/ConditionCaster.h"
#include "earlier/triggers/DamageCondition.h"

namespace Zorvan::Game::Earlier {

/// Answers the hits of its owner or of one attacker: when a hit passes its filters, its spell affects the hit's target.
/// It pays no mana. Detach leaves it listening; only DetachAll ends that.
class AttackConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(AttackConditionCaster, ConditionCaster)
public:
    /// Which hits count. "procedure" is a roll against the hit's procedure rate.
    enum class CastCondition {
        all = 0,
        direct = 100,
        critical = 200,
        directOrCritical = 210,
        procedure = 300,
        dualAttack = 400
    };

    int repeatDamageType = 0; ///< So many hits in a row must count.
    RandFloat cooldown;       ///< Seconds; picked anew at each cast.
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

    void AttackCast(Damage* damage);
    /// The last test before a cast.
    virtual bool CanAttack() const { return !IsCooling(); }
    bool IsCooling() const { return castLastTime < cooldownNode->GetFloat(); }

protected:
    Ref<Damage> _damage; ///< The hit that it has heard of last.

    Skill* GetDamageTarget() const { return _damage ? _damage->target.Get() : nullptr; }

private:
    // What it listens to: the first of these that is set, or else the attacker of its parent.
    Ptr<Attacker> _attachAttacker;
    bool _attachOwner = false;
    SourceTarget _attach;

    bool _preAttack = false; ///< Listens before the hit is worked out, when it has no value and state yet.
    CastCondition _damageType = CastCondition::all;
    AimType _aim = AimType::all;
    // A hit needs one entry of each "request" list that has any, and none of an "ignore" list.
    std::vector<DamageCategory> _requestCategories, _ignoreCategories;
    std::vector<DamageFlag> _requestFlags, _ignoreFlags;
    std::vector<ElementType> _requestElements, _ignoreElements;
    int _minDamage = 1;
    DamageConditions _damageConditions; ///< Besides those on its node.
    std::vector<Ptr<PropertyAffix>> _propertyAffixes;

    int damageRepeatCount = 0;                              ///< Hits in a row that have counted.
    int affectDamageRepeatCount = 0;                        ///< Casts that the spell's own repeat has swallowed.
    float castLastTime = std::numeric_limits<float>::max(); ///< Seconds since the cooldown began.
    DamageConditions localDamageConditions;

    const DamageEvent* slotEvent = nullptr; ///< The event that it listens to because of _attach.

    /// Returns the event that it listens to from now on, or null.
    const DamageEvent* Listen(Attacker& attacker);
    const DamageEvent* ListenToSkill(Skill* source);
    /// Turns to the attacker that the selected slot has now.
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

/// Casts only when the target that the hit was aimed at carries certain buffs. It has no cooldown.
class BuffAttackConditionCaster : public AttackConditionCaster {
    ZORVAN_CLASS(BuffAttackConditionCaster, AttackConditionCaster)
public:
    int count = 0; ///< Above 0, so many buffs of any kind will do as well.

    bool CanAttack() const override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;

private:
    std::vector<Ptr<Buff>> _buffs; ///< Templates.
    std::vector<BuffCategory> _categories;
};

/// Casts only when the target's health or mana passes a test. It has no cooldown.
class StateAttackConditionCaster : public AttackConditionCaster {
    ZORVAN_CLASS(StateAttackConditionCaster, AttackConditionCaster)
public:
    bool CanAttack() const override { return _stateCompare.Compare(GetDamageTarget()); }

private:
    CharacterPercentCompare _stateCompare;
};

/// Casts only when the target is near, or with invert when it is not.
class DistanceAttackConditionCaster : public AttackConditionCaster {
    ZORVAN_CLASS(DistanceAttackConditionCaster, AttackConditionCaster)
public:
    bool CanAttack() const override;

private:
    float _distance = 0;
    bool _targetAround = false; ///< Measures from the enemy that is nearest to the target, instead of from the caster.
    bool _invert = false;
};

} // namespace Zorvan::Game::Earlier
