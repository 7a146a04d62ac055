#pragma once

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// How fast a weapon attacks, as content states it.
enum class WeaponAttackSpeedLevel { none = 0, verySlow = 1, slow = 2, medium = 3, fast = 4, veryFast = 5 };

/// Gives a weapon item its attack and its speed. The hero fights with the values of the main weapon.
class Weapon : public SkillComponent {
    ZORVAN_CLASS(Weapon, SkillComponent)
public:
    RandInt defaultAttack; ///< The attack without the bonus for the ware's rank. Named "attack" in content files.
    RandInt attack;        ///< The attack with the bonus for the rank of the WeaponWare that the item was made from.

    /// Sets `attack`, and makes the item share the hero's stats.
    void Init() override;
    void Attach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    std::string GetAttributeName() const override { return "attack"; }

    /// Returns the speed in percent. A medium weapon has 100.
    float GetAttackSpeed() const;
    /// Returns the same as GetAttackSpeed.
    float GetAttackSpeedScale() const { return GetAttackSpeed(); }

private:
    WeaponAttackSpeedLevel _attackSpeedLevel = WeaponAttackSpeedLevel::medium;

    /// Returns defaultAttack with the bonus for the ware's rank. There is no bonus if the ware is null or isn't a
    /// WeaponWare.
    RandInt GetRankedAttack(const Ware* ware) const;
};

} // namespace Zorvan::Game::Earlier
