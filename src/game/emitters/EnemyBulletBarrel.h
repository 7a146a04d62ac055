#pragma once

#include "game/emitters/BattleBarrel.h"

namespace Zorvan::Game {

class EnemyDamageBuilderLeaf;
class FAmmoTargetProbeContext;
class FDungeonDamage;

/// The barrel of an enemy or a turret. Its bullets hit the hero, and the barrel calculates their damage.
class EnemyBulletBarrelLeaf : public BattleBulletBarrelLeaf {
    ZORVAN_CLASS(EnemyBulletBarrelLeaf, BattleBulletBarrelLeaf)
public:
    EnemyBulletBarrelLeaf();
    ~EnemyBulletBarrelLeaf() override;

    void Construct() override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    /// Calculates the damage of a hit and applies it to the role that `target` names.
    void Attack(FAmmoTargetProbeContext* target);
    /// Calculates the damage of a hit and stores it in `target`. The barrel's next hit overwrites the stored damage.
    void CalculateDamage(FAmmoTargetProbeContext* target);
    EnemyDamageBuilderLeaf* GetDamageBuilder() const { return damageBuilderLeaf; }

protected:
    /// Uses the effect player of the enemies' director, which all enemies share.
    void ConstructEffectPlayer() override;

private:
    EnemyDamageBuilderLeaf* damageBuilderLeaf;
    Ref<FDungeonDamage> damageProcedure;
};

} // namespace Zorvan::Game
