#pragma once

#include "game/stats/AttackPlusAffix.h"
#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Makes a bullet stronger. The spell must be played by the emit hook of the bullet. It adds damage to all hits of the
/// bullet until its current life ends.
class BulletDamagePlusSpellLeaf : public SpellLeaf, public IAttachmentPort, public IPropertyDescribable {
    ZORVAN_CLASS(BulletDamagePlusSpellLeaf, SpellLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    AttackPlusAffixLeaf* GetAttackPlusAffix() const { return attackPlusAffixLeaf; }

private:
    AttackPlusAffixLeaf* attackPlusAffixLeaf = New<AttackPlusAffixLeaf>();
};

/// Creates a spell that adds damage to the hits of a bullet.
class BulletDamagePlusSpellSourceBranch : public SpellSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(BulletDamagePlusSpellSourceBranch, SpellSourceBranch)
public:
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FAttackPlusAffixData plus;
};

} // namespace Zorvan::Game
