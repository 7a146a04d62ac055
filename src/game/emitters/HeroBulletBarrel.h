#pragma once

#include "game/emitters/BattleBarrel.h"

namespace Zorvan::Game {

class AmmoReplaceAffixLeaf;
class HeroWandLeafBase;

/// Finds the variant of a bullet for the element of the hero's wand.
class BarrelElementalBulletBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(BarrelElementalBulletBehaviorLeaf, SkillLeaf)
public:
    /// Returns the variant of `bulletClass` for the element of the hero's wand. If there is none, returns `bulletClass`
    /// itself.
    AmmoAbility* GetElementalBulletClass(AmmoAbility* bulletClass) const;
};

/// The barrel of the hero's wands. Its bullets hit enemies. If an AmmoReplaceAffixLeaf was added to the barrel, this
/// affix chooses the bullets. Otherwise, if the barrel's bullet has a variant for the element of the wand's group, the
/// barrel fires this variant.
class HeroBulletBarrelLeaf : public BattleBulletBarrelLeaf {
    ZORVAN_CLASS(HeroBulletBarrelLeaf, BattleBulletBarrelLeaf)
public:
    void Construct() override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    AmmoAbility* GetAmmoClass() const override;
    void SetAmmoClass(AmmoAbility* value) override {}
    HeroWandLeafBase* GetHeroWandLeaf() const;

protected:
    void ConstructEffectPlayer() override { ConstructOwnEffectPlayer(); }

private:
    BarrelElementalBulletBehaviorLeaf* elementalBulletBehaviorLeaf = New<BarrelElementalBulletBehaviorLeaf>();
    Ptr<AmmoReplaceAffixLeaf> ammoReplaceAffixPtr;
};

} // namespace Zorvan::Game
