#pragma once

#include "game/emitters/BulletBarrel.h"

namespace Zorvan::Game {

class AmmoReplaceAffixLeaf;
class BattleBulletBarrelLeaf;
class BattleRoleBranch;
class BattleWandLeaf;
class ComboSourceBranch;
class EnemyDamageBuilderLeaf;
class FAmmoTargetProbeContext;
class FDungeonDamage;
class HeroWandLeafBase;

/// What one step of a combo does otherwise than its wand; each part may be none. Runes reach it as a port.
class BattleBarrelComboLeaf : public SkillLeaf, public IAttachmentPort {
    ZORVAN_CLASS(BattleBarrelComboLeaf, SkillLeaf)
public:
    Ptr<BulletAmmoChunk> ammoClass;
    FCommonBulletBarrelData* barrelDefine = nullptr;
    FFlipbookProcedure* onPlay = nullptr;
    FMuzzleData* muzzleDefine = nullptr;
    std::vector<Ptr<SkillBuilderLeaf>> builders;

    /// Takes builders: those for poses go to the hero's wand, all others fit out the bullets of this step.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    int index = 0;
    /// Also takes the barrel's object.
    void SetBarrel(BattleBulletBarrelLeaf* value);

private:
    BattleBulletBarrelLeaf* thisBarrel = nullptr;
};

/// The barrel of a weapon. The wand's behaviours and the step of its combo have their say in each bullet, and the
/// player's listeners hear of it.
class BattleBulletBarrelLeaf : public CommonBulletBarrelLeaf {
    ZORVAN_CLASS(BattleBulletBarrelLeaf, CommonBulletBarrelLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    void MuzzleEmit(float band, float width, FProbe* probe) override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    void EntityEmitted(SkillBranch* component, FProbe* probe) override;

    BattleWandLeaf* wandPointer = nullptr;
    /// To be set before the barrel is constructed.
    std::vector<Ptr<ComboSourceBranch>> comboSourceList;
    BattleRoleBranch* GetBattleRole() const;

private:
    std::vector<BattleBarrelComboLeaf*> comboList;
    /// The define that it was constructed with, to which steps without one come back.
    FCommonBulletBarrelData* wandBarrelDefine = nullptr;

    void ConstructCombo(ComboSourceBranch* source);
    /// That of the pose among the probes; with more clips than steps, the last step counts.
    BattleBarrelComboLeaf* FindStep(FProbe* probe) const;
};

/// Swaps a bullet for its variant of the element that the wand's group has.
class BarrelElementalBulletBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(BarrelElementalBulletBehaviorLeaf, SkillLeaf)
public:
    /// The class itself where there is no such variant.
    AmmoAbility* GetElementalBulletClass(AmmoAbility* bulletClass) const;
};

/// Its bullets are friendly. An affix may replace their class, and else the element of the wand's group.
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

/// The barrel of an enemy or a turret. Its bullets are hostile, and it deals their damage itself.
class EnemyBulletBarrelLeaf : public BattleBulletBarrelLeaf {
    ZORVAN_CLASS(EnemyBulletBarrelLeaf, BattleBulletBarrelLeaf)
public:
    EnemyBulletBarrelLeaf();
    ~EnemyBulletBarrelLeaf() override;

    void Construct() override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    /// Hurts the role that the context names.
    void Attack(FAmmoTargetProbeContext* target);
    /// Fills the barrel's one damage record for this hit, and hangs it on the context.
    void CalculateDamage(FAmmoTargetProbeContext* target);
    EnemyDamageBuilderLeaf* GetDamageBuilder() const { return damageBuilderLeaf; }

protected:
    /// All enemies share that of their director.
    void ConstructEffectPlayer() override;

private:
    EnemyDamageBuilderLeaf* damageBuilderLeaf;
    Ref<FDungeonDamage> damageProcedure;
};

} // namespace Zorvan::Game
