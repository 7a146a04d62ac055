/*
 * Adds an attack bonus to the damage of a single bullet. The source component hands its settings
 * to the affix of a new spell, and when the spell is played, that affix is added to the damage
 * attributes of the bullet in the probe. Attached elements and description texts go through the
 * same affix.
 */
#include "game/damage/BulletDamagePlus.h"

#include "engine/core/Describe.h"
#include "game/ammo/CommonBullet.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(BulletDamagePlusSpellSourceBranch) {
    ZORVAN_OPTIONAL(plus);
    type.Main("plus");
}

void BulletDamagePlusSpellLeaf::Construct() {
    SpellLeaf::Construct();
    ConstructLeaf(attackPlusAffixLeaf);
}

void BulletDamagePlusSpellLeaf::Init(FProbe* probe) {
    SpellLeaf::Init(probe);
    attackPlusAffixLeaf->AttachFormula(nullptr, probe);
}

void BulletDamagePlusSpellLeaf::Play(FProbe* probe) {
    SpellLeaf::Play(probe);
    // Without a bullet in an ammo probe there is nothing to strengthen, so only the base class's
    // Play has run.
    const auto* bullet = Cast<FAmmoProbeContext>(probe) ? Cast<CommonBulletBranch>(probe->GetObject()) : nullptr;
    if (!bullet) return;
    attackPlusAffixLeaf->AttachFormula(nullptr, probe); // again, because Init can run before there is a hero
    const RandAccumulateExpressLeaf* plus = bullet->GetLeaf()->GetDamagePlusAttribute();
    // The same affix goes to both ends of the range. With only one of them, the bonus would change
    // the spread of the damage instead of raising all of it.
    plus->GetLowAttribute()->AddAttribute(attackPlusAffixLeaf, probe);
    plus->GetHighAttribute()->AddAttribute(attackPlusAffixLeaf, probe);
}

void BulletDamagePlusSpellLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    attackPlusAffixLeaf->AddPortElement(element, probe);
}

std::string BulletDamagePlusSpellLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                        FProbe* probe) {
    return attackPlusAffixLeaf->DescribeProperty(propertyName, className, probe);
}

SpellLeaf* BulletDamagePlusSpellSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<BulletDamagePlusSpellLeaf>(asking);
    // The affix needs its settings before Construct, because that call also constructs the affix.
    leaf->GetAttackPlusAffix()->plusData = plus;
    leaf->Construct();
    return leaf;
}

std::string BulletDamagePlusSpellSourceBranch::DescribeProperty(const std::string& propertyName,
                                                                const std::string& className, FProbe* probe) {
    // Reads the settings directly, so a description needs no spell to be created.
    return FAttackPlusAffixLibrary::DescribeProperty(plus, propertyName, className, probe);
}

} // namespace Zorvan::Game
