#pragma once

#include "game/damage/DungeonDamage.h"
#include "tree/base/Describable.h"
#include "tree/item/ItemRoute.h"
#include "tree/spell/SkillListener.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

class CommonBulletBranch;
class IBattleRoleCollector;

/// Remembers the hardest hit on any of the roles that a bullet touches. It lives in the bullet's formula.
class MaxDamageAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(MaxDamageAttributeLeaf, AttributeLeaf)
public:
    static constexpr const char* Symbol = "MaxDamageAttributeLeaf";

    /// Knows the roles that the bullet touches. Nothing is recorded while this is null.
    IBattleRoleCollector* roleCollector = nullptr;

    void Init(FProbe* probe = nullptr) override;
    float GetValue(FProbe* probe = nullptr) override { return maxValue; }
    std::string GetSymbol() const override { return Symbol; }
    void Record(float value) { maxValue = std::max(maxValue, value); }

    CommonBulletBranch* GetBulletObject() const;

private:
    float maxValue = 0;
};

/// Says which share of the hardest hit a bullet repeats, and with which element.
struct FMaxDamageRecorderData {
    float attackPower = 0;
    EElemental elemental = EElemental::None;

    static void Describe(RecordBuilder<FMaxDamageRecorderData>& record);
};

/// Lets a bullet repeat the hardest hit that others have dealt to the enemies around it. The hook of a hostile
/// collector attaches the spell to the bullet, and a hit of the bullet plays it. It then does the share of the recorded
/// damage, but at least 1.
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
    /// Records a hit. The enemies' hurts are reported here.
    void Receive(SkillBranch* component, FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    Ref<FDungeonDamage> damageContext = MakeRef<FDungeonDamage>();
    std::vector<Ptr<MaxDamageAttributeLeaf>> recorderList;
    /// The recorders of all bullets that had the spell once, for when the pool brings them back.
    std::vector<Ptr<MaxDamageAttributeLeaf>> keptRecorders;
    AccumulateExpressLeaf* attackPowerAttributeLeaf = New<AccumulateExpressLeaf>();

    MaxDamageAttributeLeaf* GetRecorderFor(CommonBulletBranch& bullet);
};

/// Creates a spell that repeats the hardest hit.
class MaxDamageRecorderSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(MaxDamageRecorderSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FMaxDamageRecorderData damage;
};

} // namespace Zorvan::Game
