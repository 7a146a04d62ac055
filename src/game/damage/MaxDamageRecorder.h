#pragma once

#include "game/damage/DungeonDamage.h"
#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/spell/SkillListener.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CommonBulletBranch;
class IBattleRoleCollector;

/// An attribute of a bullet's formula. Stores the highest damage that a single hit has done to a role while the bullet
/// was touching this role.
class MaxDamageAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(MaxDamageAttributeLeaf, AttributeLeaf)
public:
    static constexpr const char* Symbol = "MaxDamageAttributeLeaf";

    /// Contains the roles that the bullet touches. If null, nothing is recorded.
    IBattleRoleCollector* roleCollector = nullptr;

    void Init(FProbe* probe = nullptr) override;
    float GetValue(FProbe* probe = nullptr) override { return maxValue; }
    std::string GetSymbol() const override { return Symbol; }
    void Record(float value) { maxValue = std::max(maxValue, value); }

    CommonBulletBranch* GetBulletObject() const;

private:
    float maxValue = 0;
};

/// How a MaxDamageRecorderLeaf hurts enemies: with which fraction of the recorded damage, and with which element.
struct FMaxDamageRecorderData {
    float attackPower = 0;
    EElemental elemental = EElemental::None;

    static void Describe(RecordBuilder<FMaxDamageRecorderData>& record);
};

/// Makes a bullet repeat a part of the damage of other ammo. While the bullet touches enemies, the spell records the
/// strongest hit of other ammo on any of them. The bullet then hurts each enemy that it touches for a fraction of the
/// recorded damage, but for at least 1. The spell must be in the hook of a HostileCollectorLeaf, which attaches the
/// spell to the bullet and plays it for each enemy that the bullet touches.
class MaxDamageRecorderLeaf : public SpellLeaf,
                              public ISkillListener,
                              public IAttachmentPort,
                              public IPropertyDescribable {
    ZORVAN_CLASS(MaxDamageRecorderLeaf, SpellLeaf)
public:
    FMaxDamageRecorderData damageData;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    void Attach(FProbe* probe) override;
    void Play(FProbe* probe) override;
    /// Called after each hit on an enemy, unless a DamageHitListenerLeaf has caused the hit. Records the damage for
    /// each bullet that has this spell and touches the enemy. Ignores hits by bullets that have such a spell
    /// themselves.
    void Receive(SkillBranch* component, FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    Ref<FDungeonDamage> damageContext = MakeRef<FDungeonDamage>();
    std::vector<Ptr<MaxDamageAttributeLeaf>> recorderList;
    /// The recorders of all bullets that have had this spell. They are reused when a bullet comes back from the pool.
    std::vector<Ptr<MaxDamageAttributeLeaf>> keptRecorders;
    AccumulateExpressLeaf* attackPowerAttributeLeaf = New<AccumulateExpressLeaf>();

    MaxDamageAttributeLeaf* GetRecorderFor(CommonBulletBranch& bullet);
};

/// Creates spells that hit an enemy for a fraction of the highest recorded damage.
class MaxDamageRecorderSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(MaxDamageRecorderSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FMaxDamageRecorderData damage;
};

} // namespace Zorvan::Game
