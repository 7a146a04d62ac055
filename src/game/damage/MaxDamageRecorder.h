#pragma once

#include "game/damage/DungeonDamage.h"
#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/spell/SkillListener.h"

namespace Zorvan::Game {

class CommonBulletBranch;
class IBattleRoleCollector;

/// Lives with a bullet, in its formula, and remembers the hardest hit on any of the roles that the bullet touches.
class MaxDamageAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(MaxDamageAttributeLeaf, AttributeLeaf)
public:
    static constexpr const char* Symbol = "MaxDamageAttributeLeaf";

    void Init(FProbe* probe = nullptr) override;
    float GetValue(FProbe* probe = nullptr) override { return maxValue; }
    std::string GetSymbol() const override { return Symbol; }
    void Record(float value) { maxValue = std::max(maxValue, value); }

    CommonBulletBranch* GetBulletObject() const;
    /// Without one it records nothing.
    IBattleRoleCollector* roleCollector = nullptr;

private:
    float maxValue = 0;
};

/// Which share of the hardest hit comes back, and with which element.
struct FMaxDamageRecorderData {
    float attackPower = 0;
    EElemental elemental = EElemental::None;

    static void Describe(RecordBuilder<FMaxDamageRecorderData>& record);
};

/// Lets a bullet echo the hardest hit that others have dealt to the enemies around it. It is attached through the hook
/// of a hostile collector, and played by a hit of that bullet, which then does the share, or at least 1.
class MaxDamageRecorderLeaf : public SpellLeaf,
                              public ISkillListener,
                              public IAttachmentPort,
                              public IPropertyDescribable {
    ZORVAN_CLASS(MaxDamageRecorderLeaf, SpellLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    void Attach(FProbe* probe) override;
    void Play(FProbe* probe) override;
    /// Hears every hurt of an enemy.
    void Receive(SkillBranch* component, FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FMaxDamageRecorderData damageData;

private:
    Ref<FDungeonDamage> damageContext = MakeRef<FDungeonDamage>();
    std::vector<Ptr<MaxDamageAttributeLeaf>> recorderList;
    /// One for each pooled bullet that it was ever attached to.
    std::vector<Ptr<MaxDamageAttributeLeaf>> keptRecorders;
    AccumulateExpressLeaf* attackPowerAttributeLeaf = New<AccumulateExpressLeaf>();

    MaxDamageAttributeLeaf* GetRecorderFor(CommonBulletBranch& bullet);
};

/// Makes echoes of the hardest hit.
class MaxDamageRecorderSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(MaxDamageRecorderSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FMaxDamageRecorderData damage;
};

} // namespace Zorvan::Game
