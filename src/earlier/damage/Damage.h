#pragma once

#include <array>

#include "earlier/Forward.h"
#include "earlier/damage/SharedList.h"
#include "earlier/skills/SkillGroupId.h"
#include "engine/core/EnumName.h"
#include "engine/core/Math.h"
#include "framework/basics/RandRange.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Game::Earlier {

/// How well a hit has landed. A direct hit deals the upper end of its damage range.
enum class DamageState { usual = 0, direct = 100, critical = 200, directCritical = 300, dualAttack = 400 };
/// How the target has reacted to a hit.
enum class DefenceState { usual = 0, block = 100, evade = 200, absorb = 300 };
/// How a hit hurts. Magical hits ignore armor. "dot" is damage over time.
enum class DamageFlag { physical = 100, magical = 200, dot = 300, explode = 400, control = 500 };

/// The kind of weapon or skill that a hit comes from.
enum class DamageCategory {
    none = 0,
    melee = 10,
    ranged = 20,
    weapon = 30,
    treasure = 40,
    magic = 50,
    amulet = 60,
    charge = 70,
    rune = 80,
    vigor = 90,
    sword = 1000,
    fallSword = 1001,
    wave = 1100,
    flyWave = 1101,
};

constexpr std::array<Zorvan::Detail::EnumName<DamageCategory>, 14> NamesOf(DamageCategory) {
    using enum DamageCategory;
    return {{{"none", none},
             {"melee", melee},
             {"ranged", ranged},
             {"weapon", weapon},
             {"treasure", treasure},
             {"magic", magic},
             {"amulet", amulet},
             {"charge", charge},
             {"rune", rune},
             {"vigor", vigor},
             {"sword", sword},
             {"fallSword", fallSword},
             {"wave", wave},
             {"flyWave", flyWave}}};
}

/// The element of an item or a hit. It also decides the color of the floating damage number.
enum class ElementType {
    none = 0,
    all = 1,
    metal = 10,
    electric = 11,
    wood = 20,
    wind = 21,
    flower = 22,
    water = 30,
    ice = 31,
    poison = 32,
    fire = 40,
    solar = 41,
    earth = 50,
    voidance = 51,
    dark = 60,
    light = 70,
};

/// The record of a hit. The attacker fills in the values of the attack, and the body of the target adds the outcome. A
/// bullet or area reuses one record for all its hits. Rates, powers and scales are percentages.
class Damage : public Counted {
    ZORVAN_CLASS(Damage, Counted)
public:
    RandInt baseValue;
    RandInt baseConstantValue; ///< Extra damage that baseScale does not change.
    float baseScale = 100;     ///< The percentage by which baseValue is scaled.
    int armorCrack = 0;        ///< How much of the target's armor this hit ignores.
    int armorBreak = 0;        ///< How much armor the target loses.
    /// Seconds for which the target is stunned. breakStun is added if the hit interrupts a cast.
    float hitStun = 0, breakStun = 0;
    float directRate = 0, criticalRate = 0, criticalPower = 0;
    float procedureRate = 0; ///< The chance in percent that this hit triggers casters that react to hits.
    float elitePower = 0;
    bool attackDead = false; ///< If true, the hit also lands on corpses.
    SharedList<DamageCategory> categories;
    SharedList<DamageFlag> flags;
    SharedList<ElementType> elements;

    int value = 0;     ///< How much health the target loses.
    RandInt valuePlus; ///< Extra damage that spells add to `value`.
    DamageState state = DamageState::usual;
    DefenceState defenceState = DefenceState::usual;

    Ptr<Skill> skill; ///< The skill or bullet that delivers the hit.
    /// `target` is the body that is hit, and aimTarget is the body at which the attacker aimed.
    Ptr<Skill> target, aimTarget;

    explicit Damage(int value = 0) : value(value) {}

    /// Returns the attacker or spell that has filled this damage record, or null.
    SkillComponent* GetCreater() const { return _creater; }
    /// Stores which attacker or spell fills this damage record, and resets the record.
    void SetCreater(SkillComponent* creater);
    /// Returns the attacking fighter, or null.
    BattleCharacter* GetOwner() const;
    /// Returns the body of the attacking fighter, or null.
    ProxySkill* GetProxy() const;
    /// Returns the skill group that the hit comes from. For a bullet, this is the group of the skill that fired it.
    SkillGroupId GetGroupId() const;
    bool IsMagical() const { return flags.Contains(DamageFlag::magical); }
    bool IsDot() const { return flags.Contains(DamageFlag::dot); }

    /// Resets the values that the attacker has filled in, except baseConstantValue.
    void Reset();
    /// Clears the result of the hit, such as `value` and defenceState, so that the record can be used again.
    void Finish();
    /// Adds the attack values of `other`, such as baseValue and criticalRate, to the values of this record.
    void Add(const Damage& other);
    /// Copies the states, categories, flags and elements of `other` to this record.
    void Assign(const Damage& other);
    /// Does nothing, and nothing calls it.
    void Apply(const Property& property) {}
    /// Returns a new record with the same attack values, but without `skill` and `target`. In the new record, baseScale
    /// is 100 higher. For an exact copy, use MakeRef<Damage>(damage).
    Ref<Damage> Clone() const;

private:
    Ptr<SkillComponent> _creater;
};

using DamageEvent = TypeEvent<Damage*>;

/// The argument of KnockBackEvent: who has knocked back whom, in which direction and how hard.
struct KnockBackArg {
    Ptr<Skill> owner, target;
    Vec2 direction = Vec2(0);
    float force = 0;
};
using KnockBackEvent = TypeEvent<KnockBackArg>;

} // namespace Zorvan::Game::Earlier
