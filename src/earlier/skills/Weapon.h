#pragma once

#include "earlier/skills/SkillComponent.h"

namespace Zorvan::Game::Earlier {

/// The steps in which content rates how fast a weapon attacks.
enum class WeaponAttackSpeedLevel { none = 0, verySlow = 1, slow = 2, medium = 3, fast = 4, veryFast = 5 };

/// Gives a weapon item its attack and its speed. The hero takes both from the main weapon, and skills scale them.
class Weapon : public SkillComponent {
    ZORVAN_CLASS(Weapon, SkillComponent)
public:
    RandInt defaultAttack; ///< Content calls it "attack".
    RandInt attack;        ///< With the rank of the ware behind the item.

    /// Makes the hero's stats those of the item.
    void Init() override;
    void Attach(Skill* parent) override;
    std::string GetAttribute(DescriptionStream* stream, std::string_view name, int index, ItemQuality quality) override;
    std::string GetAttributeName() const override { return "attack"; }

    /// Both return a percentage, which is 100 for a medium weapon.
    float GetAttackSpeed() const;
    float GetAttackSpeedScale() const { return GetAttackSpeed(); }

private:
    WeaponAttackSpeedLevel _attackSpeedLevel = WeaponAttackSpeedLevel::medium;

    /// The ware may be null or no weapon.
    RandInt GetRankedAttack(const Ware* ware) const;
};

} // namespace Zorvan::Game::Earlier
