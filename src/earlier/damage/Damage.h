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

/// How well a hit has landed. A direct one deals the top of its range.
enum class DamageState { usual = 0, direct = 100, critical = 200, directCritical = 300, dualAttack = 400 };
/// How the target has met a hit.
enum class DefenceState { usual = 0, block = 100, evade = 200, absorb = 300 };
/// How a hit hurts. Magical ones ignore armor; "dot" is damage over time.
enum class DamageFlag { physical = 100, magical = 200, dot = 300, explode = 400, control = 500 };

/// What a hit comes from.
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

/// The element of an item or a hit. A hit's number is shown in its color.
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

/// The record of a hit. An attacker fills in what the attack is, and the body that receives it what came of it. A
/// procedure keeps one record for all its hits. Rates, powers and scales are percentages.
class Damage : public Counted {
    ZORVAN_CLASS(Damage, Counted)
public:
    RandInt baseValue;
    RandInt baseConstantValue; ///< Added after scaling.
    float baseScale = 100;
    int armorCrack = 0;               ///< Armor that this hit ignores.
    int armorBreak = 0;               ///< Armor that the target loses.
    float hitStun = 0, breakStun = 0; ///< Seconds; the second is added when the hit breaks off a cast.
    float directRate = 0, criticalRate = 0, criticalPower = 0;
    float procedureRate = 0; ///< The chance that casters which listen for hits answer this one.
    float elitePower = 0;
    bool attackDead = false; ///< Lets it land on corpses too.
    SharedList<DamageCategory> categories;
    SharedList<DamageFlag> flags;
    SharedList<ElementType> elements;

    int value = 0;     ///< What the target loses.
    RandInt valuePlus; ///< What listeners have added to that.
    DamageState state = DamageState::usual;
    DefenceState defenceState = DefenceState::usual;

    Ptr<Skill> skill; ///< The skill that delivers it.
    Ptr<Skill> target, aimTarget;

    explicit Damage(int value = 0) : value(value) {}

    /// Returns the component that has built it, or null.
    SkillComponent* GetCreater() const { return _creater; }
    /// Also resets the record.
    void SetCreater(SkillComponent* creater);
    /// These return the attacking fighter and its body, or null.
    BattleCharacter* GetOwner() const;
    ProxySkill* GetProxy() const;
    /// Returns the slot of the skill that the hit goes back to.
    SkillGroupId GetGroupId() const;
    bool IsMagical() const { return flags.Contains(DamageFlag::magical); }
    bool IsDot() const { return flags.Contains(DamageFlag::dot); }

    /// Blanks what an attacker fills in, but for the constant value.
    void Reset();
    /// Clears the outcome, so that the record can hit again.
    void Finish();
    /// Adds the numbers of another attack.
    void Add(const Damage& other);
    /// Takes over the states and the kinds of another record.
    void Assign(const Damage& other);
    /// No entry changes a record.
    void Apply(const Property& property) {}
    /// Returns a blank record of the same creator and aim with this one added to it, so its scale is 100 higher. It has
    /// no skill and no target. For a plain copy there is MakeRef<Damage>(damage).
    Ref<Damage> Clone() const;

private:
    Ptr<SkillComponent> _creater;
};

using DamageEvent = TypeEvent<Damage*>;

/// Tells that one body has knocked another back.
struct KnockBackArg {
    Ptr<Skill> owner, target;
    Vec2 direction = Vec2(0);
    float force = 0;
};
using KnockBackEvent = TypeEvent<KnockBackArg>;

} // namespace Zorvan::Game::Earlier
