#pragma once

#include "game/emitters/BattleBarrel.h"

namespace Zorvan::Game {

class EnemyDamageBuilderLeaf;
class FAmmoTargetProbeContext;
class FDungeonDamage;

/// The barrel of an enemy or a turret. Its bullets hit the hero, and it deals their damage itself.
class EnemyBulletBarrelLeaf : public BattleBulletBarrelLeaf {
    ZORVAN_CLASS(EnemyBulletBarrelLeaf, BattleBulletBarrelLeaf)
public:
    EnemyBulletBarrelLeaf();
    ~EnemyBulletBarrelLeaf() override;

    void Construct() override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    /// Hurts the role that the context names.
    void Attack(FAmmoTargetProbeContext* target);
    /// Fills in the damage of a hit, and hands it to the context. The barrel has one record for all its hits.
    void CalculateDamage(FAmmoTargetProbeContext* target);
    EnemyDamageBuilderLeaf* GetDamageBuilder() const { return damageBuilderLeaf; }

protected:
    /// Takes the effect player of the enemies' director, which all enemies share.
    void ConstructEffectPlayer() override;

private:
    EnemyDamageBuilderLeaf* damageBuilderLeaf;
    Ref<FDungeonDamage> damageProcedure;
};

} // namespace Zorvan::Game
